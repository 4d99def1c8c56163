namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Any polygon that doesn't cross itself.</summary>
public class PolygonCollider : BodyCollider
{
    Vector2[] points = [];
    int count;

    /// <summary>Its corners in the object's own measure, in either order.</summary>
    public ReadOnlySpan<Vector2> Points => points.AsSpan(0, count);

    /// <summary>May be called in every step.</summary>
    public void SetPoints(ReadOnlySpan<Vector2> corners)
    {
        if (points.Length < corners.Length)
            points = new Vector2[corners.Length];
        corners.CopyTo(points);
        count = corners.Length;
        Reshape();
    }

    private protected override void Reshape()
    {
        Span<Vector2> shifted = stackalloc Vector2[count];
        for (int i = 0; i < count; i++)
            shifted[i] = points[i] + Offset;
        Shape.SetPolygon(shifted);
    }
}
