/*
 * Draws a ring as a triangle mesh whose inner and outer rims fade to clear instead of ending in a
 * hard edge. BuildMesh lays four vertices along each spoke and joins neighbouring spokes with
 * three bands of triangles.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>A circle that can grow without its line growing along.</summary>
public sealed class Ripple : Widget
{
    const int Segments = 40;

    /// <summary>Of a canvas unit: the line fades out over it on both sides.</summary>
    const float Softness = 0.75f;

    float radius = 20, width = 3;

    public float Radius { get => radius; set => Set(ref radius, value); }
    public float Width { get => width; set => Set(ref width, value); }

    protected override void BuildMesh(CanvasMesh mesh)
    {
        mesh.Use(null);
        var clear = Color.WithAlpha(0);
        float half = width / 2;
        // One spoke more than there are segments: the last lies at 360 degrees, on top of the
        // first, and closes the ring without wrapping the indices.
        for (int i = 0; i <= Segments; i++)
        {
            var direction = BattleUtility.GetVector(360f * i / Segments);
            // With radius 20 and width 3 the four rims lie at 17.75, 18.5, 21.5 and 22.25.
            mesh.Add(direction * (radius - half - Softness), default, clear);
            mesh.Add(direction * (radius - half), default, Color);
            mesh.Add(direction * (radius + half), default, Color);
            mesh.Add(direction * (radius + half + Softness), default, clear);
        }
        for (int i = 0; i < Segments; i++)
            for (int band = 0; band < 3; band++)
            {
                // Adding 4 reaches the same rim on the next spoke: segment 1, band 2 gives corner
                // 6 and the triangles 6, 7, 11 and 6, 11, 10.
                int corner = 4 * i + band;
                mesh.AddTriangle(corner, corner + 1, corner + 5);
                mesh.AddTriangle(corner, corner + 5, corner + 4);
            }
    }
}
