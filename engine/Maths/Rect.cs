namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A rectangle by its least corner and its size; which way y points is up to the user.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(X + Width, Y + Height);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width * 0.5f, Y + Height * 0.5f);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    /// <summary>Upper bounds are outside.</summary>
    public readonly bool Contains(Vector2 point) =>
        point.X >= X && point.X < X + Width && point.Y >= Y && point.Y < Y + Height;

    public readonly bool Overlaps(Rect other) =>
        X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    /// <summary>The largest rectangle of this shape that fits into the middle.</summary>
    public readonly Rect Fit(Vector2 shape)
    {
        if (!(shape.X > 0 && shape.Y > 0))
            return this;
        var size = shape * MathF.Min(Width / shape.X, Height / shape.Y);
        return new(X + (Width - size.X) * 0.5f, Y + (Height - size.Y) * 0.5f, size.X, size.Y);
    }

    /// <summary>The common part; its size is 0 where there is none.</summary>
    public readonly Rect Intersect(Rect other)
    {
        float x = MathF.Max(X, other.X), y = MathF.Max(Y, other.Y);
        return new(x, y, MathF.Max(0, MathF.Min(Right, other.Right) - x), MathF.Max(0, MathF.Min(Top, other.Top) - y));
    }
}
