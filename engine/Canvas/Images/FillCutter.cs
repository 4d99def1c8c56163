/*
 * Clips textured quads against straight lines through or beside the middle of a shape, so that
 * just the filled share reaches the mesh. The constructor turns direction and amount into one or
 * two pairs of lines; Add then cuts each quad by a pair and writes the rest as triangles. The
 * caller must have chosen the texture on the mesh before.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Cuts images to the part that is filled.</summary>
readonly ref struct FillCutter
{
    readonly CanvasMesh mesh;
    readonly uint color;
    /// <summary>
    /// Lines are measured from the middle of the whole shape, not of each quad, so cuts in
    /// neighbouring quads meet.
    /// </summary>
    readonly Vector2 center;

    // What is filled lies before both lines, or before both second ones.
    readonly Line first, second, otherFirst, otherSecond;
    readonly bool hasOther;

    /// <param name="amount">From 0 to 1.</param>
    public FillCutter(CanvasMesh mesh, uint color, Rect shape, Fill fill, float amount)
    {
        (this.mesh, this.color, center) = (mesh, color, shape.Center);
        amount = Math.Clamp(amount, 0, 1);
        // At a width of 100 and an amount of 0.25, Right keeps x up to 25 left of the middle: the
        // left quarter.
        first = second = fill switch
        {
            Fill.Right => new(-Vector2.UnitX, shape.Width * (amount - 0.5f)),
            Fill.Left => new(Vector2.UnitX, shape.Width * (amount - 0.5f)),
            Fill.Up => new(-Vector2.UnitY, shape.Height * (amount - 0.5f)),
            _ => new(Vector2.UnitY, shape.Height * (amount - 0.5f)),
        };
        // Relies on both round fills standing last in the enum.
        if (fill < Fill.Clockwise)
            return;
        var (sin, cos) = MathF.SinCos(amount * MathF.Tau);
        float side = fill == Fill.Clockwise ? 1 : -1;
        Line half = new(new(side, 0)), end = new(new(-side * cos, sin)), otherHalf = new(new(-side, 0));
        // Two lines can't enclose more than a half turn. At 0.75 the first half stays whole, and
        // the end line cuts the other.
        hasOther = amount > 0.5f;
        (first, second) = hasOther ? (half, half) : (half, end);
        (otherFirst, otherSecond) = (otherHalf, end);
    }

    public void Add(in MeshQuad quad)
    {
        Add(quad, first, second);
        if (hasOther)
            Add(quad, otherFirst, otherSecond);
    }

    void Add(in MeshQuad quad, Line line, Line next)
    {
        var (shape, part) = quad;
        // Corners go round the quad; the upper edge takes the smaller texture Y.
        Span<Corner> corners = [
            new(new(shape.X, shape.Top), part.Min), new(new(shape.Right, shape.Top), new(part.Right, part.Y)),
            new(new(shape.Right, shape.Y), part.Max), new(new(shape.X, shape.Y), new(part.X, part.Top))];
        // Each cut of a convex outline adds at most one corner: four become five, then six.
        Span<Corner> once = stackalloc Corner[8], twice = stackalloc Corner[8];
        once = once[..Cut(corners, once, line)];
        twice = twice[..Cut(once, twice, next)];
        int start = mesh.VertexCount;
        foreach (var (position, texturePlace) in twice)
            mesh.Add(new() { Position = position, TexturePlace = texturePlace, Color = color });
        // A fan suffices as the outline stays convex; under three corners give no triangle.
        for (int i = 2; i < twice.Length; i++)
            mesh.AddTriangle(start, start + i - 1, start + i);
    }

    /// <summary>Keeps what lies before the line; tells how many corners are left.</summary>
    int Cut(ReadOnlySpan<Corner> from, Span<Corner> to, Line line)
    {
        int count = 0;
        for (int i = 0; i < from.Length; i++)
        {
            var (corner, next) = (from[i], from[(i + 1) % from.Length]);
            float here = line.Before(corner.Position - center), there = line.Before(next.Position - center);
            if (here >= 0)
                to[count++] = corner;
            // Signs differ here, so the divisor is never zero: 3 and -1 cross at 0.75.
            if (here >= 0 != there >= 0)
                to[count++] = Corner.Between(corner, next, here / (here - there));
        }
        return count;
    }

    readonly record struct Line(Vector2 Ahead, float Shift = 0)
    {
        public float Before(Vector2 point) => Vector2.Dot(Ahead, point) + Shift;
    }

    readonly record struct Corner(Vector2 Position, Vector2 TexturePlace)
    {
        public static Corner Between(Corner a, Corner b, float share) =>
            new(Vector2.Lerp(a.Position, b.Position, share), Vector2.Lerp(a.TexturePlace, b.TexturePlace, share));
    }
}
