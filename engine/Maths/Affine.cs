namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// A place in the plane: turn, scale and shear, then a shift.
/// Its sums are written out because <see cref="Matrix3x2"/> gives other bits on processors with fused multiply-add.
/// </summary>
public readonly record struct Affine(float XX, float XY, float YX, float YY, float X, float Y)
{
    public static readonly Affine Identity = new(1, 0, 0, 1, 0, 0);

    public Vector2 Origin => new(X, Y);

    /// <summary>Turned anti-clockwise by degrees after scaling, then shifted.</summary>
    public static Affine From(Vector2 position, float degrees, Vector2 scale)
    {
        if (degrees == 0)
            return new(scale.X, 0, 0, scale.Y, position.X, position.Y);
        float radians = degrees * (MathF.PI / 180);
        float sin = Trigonometry.Sin(radians), cos = Trigonometry.Cos(radians);
        return new(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y);
    }

    public static Affine Shift(Vector2 by) => new(1, 0, 0, 1, by.X, by.Y);

    /// <summary>Where a point of this place's own measure lies outside.</summary>
    public Vector2 Apply(Vector2 point) =>
        new(XX * point.X + YX * point.Y + X, XY * point.X + YY * point.Y + Y);

    /// <summary>Like <see cref="Apply"/> for directions, which have no position.</summary>
    public Vector2 ApplyDirection(Vector2 direction) =>
        new(XX * direction.X + YX * direction.Y, XY * direction.X + YY * direction.Y);

    /// <summary>The upright rectangle outside that holds a rectangle of this place.</summary>
    public Rect Cover(Rect shape)
    {
        var corner = Apply(shape.Min);
        float rightX = XX * shape.Width, rightY = XY * shape.Width, upX = YX * shape.Height, upY = YY * shape.Height;
        return new(
            corner.X + MathF.Min(rightX, 0) + MathF.Min(upX, 0),
            corner.Y + MathF.Min(rightY, 0) + MathF.Min(upY, 0),
            MathF.Abs(rightX) + MathF.Abs(upX),
            MathF.Abs(rightY) + MathF.Abs(upY));
    }

    /// <summary>First the inner place, then the outer one.</summary>
    public static Affine operator *(in Affine outer, in Affine inner) => new(
        outer.XX * inner.XX + outer.YX * inner.XY,
        outer.XY * inner.XX + outer.YY * inner.XY,
        outer.XX * inner.YX + outer.YX * inner.YY,
        outer.XY * inner.YX + outer.YY * inner.YY,
        outer.XX * inner.X + outer.YX * inner.Y + outer.X,
        outer.XY * inner.X + outer.YY * inner.Y + outer.Y);

    /// <summary>The way back; a place squeezed flat has none and gives the origin.</summary>
    public Affine Inverse()
    {
        float size = XX * YY - XY * YX;
        if (size == 0)
            return default;
        float xx = YY / size, xy = -XY / size, yx = -YX / size, yy = XX / size;
        return new(xx, xy, yx, yy, -(xx * X + yx * Y), -(xy * X + yy * Y));
    }
}
