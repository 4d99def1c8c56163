/*
 * Holds an upright box as its lowest and highest corner and tests it against points and other
 * boxes. Nothing checks that Min lies below Max; Nowhere relies on that, as its swapped infinities
 * make Overlaps fail for any finite box.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The upright box around a collider. Its edges belong to it.</summary>
public readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    /// <summary>Overlaps nothing.</summary>
    internal static readonly Bounds Nowhere = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public Vector2 Center => new((Min.X + Max.X) * 0.5f, (Min.Y + Max.Y) * 0.5f);
    public Vector2 Size => Max - Min;

    public static Bounds Around(ReadOnlySpan<Vector2> points)
    {
        // No points give the default box, a single point at the origin, which unlike Nowhere can
        // still overlap others.
        if (points.IsEmpty)
            return default;
        Vector2 min = points[0], max = points[0];
        foreach (var point in points)
        {
            min = new(MathF.Min(min.X, point.X), MathF.Min(min.Y, point.Y));
            max = new(MathF.Max(max.X, point.X), MathF.Max(max.Y, point.Y));
        }
        return new(min, max);
    }

    public bool Contains(Vector2 point) =>
        point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    /// <summary>
    /// On one axis, 0 to 1 and 1 to 2 count as overlapping; both axes must agree.
    /// </summary>
    public bool Overlaps(in Bounds other) =>
        Min.X <= other.Max.X && other.Min.X <= Max.X && Min.Y <= other.Max.Y && other.Min.Y <= Max.Y;

    /// <summary>A box that is larger by a margin on all sides.</summary>
    public Bounds Grown(float margin) =>
        new(new(Min.X - margin, Min.Y - margin), new(Max.X + margin, Max.Y + margin));

    public Bounds Moved(Vector2 by) => new(Min + by, Max + by);
}
