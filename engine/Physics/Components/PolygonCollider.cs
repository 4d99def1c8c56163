namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Any polygon that doesn't cross itself.</summary>
public class PolygonCollider : BodyCollider
{
    Vector2[] points = [];

    /// <summary>Its corners in the object's own measure, in either order. A change counts when they are set.</summary>
    public Vector2[] Points { get => points; set => SetPoints(value); }

    /// <summary>Copies the corners, so that code can bend the polygon in every step without a new array.</summary>
    public void SetPoints(ReadOnlySpan<Vector2> corners)
    {
        if (points.Length != corners.Length)
            points = new Vector2[corners.Length];
        corners.CopyTo(points);
        Reshape();
    }

    private protected override void Reshape()
    {
        Span<Vector2> shifted = stackalloc Vector2[points.Length];
        for (int i = 0; i < points.Length; i++)
            shifted[i] = points[i] + Offset;
        Shape.SetPolygon(shifted);
    }
}
