/*
 * Builds the band as a ring of steps, each a short row of vertices from the inside outwards.
 * BuildMesh walks round the four corners and lets AddStep place a row for each direction, with the
 * share of the way covered so far as the picture's horizontal coordinate. Connect then joins
 * neighbouring rows by triangles and relies on the order and number of vertices that AddStep adds.
 */
namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A band round a rounded rectangle, along which a picture runs; its lower edge lies inside.</summary>
public sealed class UIOutlineGlow : Widget
{
    /// <summary>Canvas units in which it fades out, so that its edges are smooth.</summary>
    const float Fringe = 1.5f;

    /// <summary>Plain white without one.</summary>
    [Field] Texture? texture;

    [Field] float outlineWidth = 100, cornerRadius = 50;

    /// <summary>The pieces of which each corner is made.</summary>
    [Field] int cornerSegments = 1;

    /// <summary>Where in the band the picture isn't stretched: 0 inside, 1 outside.</summary>
    [Field] float mappingBias = 0.5f;

    [Field] bool fillCenter;

    protected override void BuildMesh(CanvasMesh mesh)
    {
        mesh.Use(texture);
        var area = Rect.Rect;
        // At most half the shorter side, so that the corner centres don't cross: an area of 200 by
        // 60 turns a radius of 50 into 30.
        float radius = MathF.Min(cornerRadius, MathF.Min(area.Width, area.Height) / 2);
        float outer = radius + outlineWidth;
        int segments = Math.Max(1, cornerSegments);
        // A quarter circle at the radius where the picture keeps its proportions. Radius 50, width
        // 100 and bias 0.5 give a circle of radius 100 and an arc of about 157.
        float arc = 2 * MathF.PI * (radius + Math.Clamp(mappingBias, 0, 1) * outlineWidth) / 4;
        Vector2 least = area.Min + new Vector2(radius), most = area.Max - new Vector2(radius);
        // Each centre comes with the length of the straight side that leads to the next one.
        ReadOnlySpan<(Vector2 Center, float Side)> corners =
        [
            (least, most.Y - least.Y), (new(least.X, most.Y), most.X - least.X), (most, most.Y - least.Y), (new(most.X, least.Y), most.X - least.X),
        ];
        float around = 4 * arc + 2 * (most.X - least.X) + 2 * (most.Y - least.Y);
        float way = 0;
        for (int i = 0; i < corners.Length; i++)
            for (int j = 0; j <= segments; j++)
            {
                // Going back three quarter turns per corner equals going on by one, so each corner
                // starts in the direction where the last ended. The first runs from (0, -1) to
                // (-1, 0), the second from there to (0, 1).
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (1 + (float)j / segments - 3 * i));
                AddStep(mesh, corners[i].Center, new(cos, -sin), radius, outer, way / around);
                way += j < segments ? arc / segments : corners[i].Side;
            }
        // Repeats the first place with share 1 instead of 0, so that the last side ends at the
        // picture's edge and closes the ring.
        AddStep(mesh, corners[0].Center, new(0, -1), radius, outer, 1);
        Connect(mesh);
    }

    void AddStep(CanvasMesh mesh, Vector2 center, Vector2 direction, float inner, float outer, float share)
    {
        // With a filled centre there is no inner edge to soften, so this vertex falls on the next
        // one and the inner fringe has no width.
        mesh.Add(center + direction * (fillCenter ? inner : inner - Fringe), new(share, 1), Color.WithAlpha(0));
        mesh.Add(center + direction * inner, new(share, 1), Color);
        mesh.Add(center + direction * outer, new(share, 0), Color);
        mesh.Add(center + direction * (outer + Fringe), new(share, 0), Color.WithAlpha(0));
        if (fillCenter)
            mesh.Add(Rect.Rect.Center, new(share, 1), Color);
    }

    void Connect(CanvasMesh mesh)
    {
        // Must match the number of vertices that AddStep adds, the fifth being the centre.
        int size = fillCenter ? 5 : 4;
        for (int step = 0; step + 2 * size <= mesh.VertexCount; step += size)
        {
            // Three strips between two steps: inner fringe, band and outer fringe, each of two
            // triangles.
            for (int line = step; line < step + 3; line++)
            {
                mesh.AddTriangle(line, line + 1, line + size + 1);
                mesh.AddTriangle(line, line + size + 1, line + size);
            }
            if (fillCenter)
                mesh.AddTriangle(step + 4, step + 1, step + size + 1);
        }
    }
}
