namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Makes a band of triangles along points. Its edges fade out within a pixel, so they look smooth.</summary>
sealed class LineMesh
{
    /// <summary>Corners across the band: clear edge, full, full, clear edge.</summary>
    const int Across = 4;

    /// <summary>How far sharp corners may stick out, in line widths.</summary>
    const float LongestCorner = 2;

    /// <summary>The corners of the triangles, equal for all lines. A longer line makes a new array, so one in use never changes.</summary>
    static ushort[] triangles = [];

    readonly List<(Vector2 Point, float Width, uint Color)> points = [];

    public void Clear() => points.Clear();

    /// <summary>Points that lie on each other count once: they would have no direction.</summary>
    public void Add(Vector2 point, float width, Color color)
    {
        if (points.Count == 0 || !points[^1].Point.IsNear(point))
            points.Add((point, width, SpriteBatch.Premultiply(color)));
    }

    public void Draw(SpriteBatch batch, in Affine place, Effects effects, bool isClosed)
    {
        if (isClosed && points.Count > 2 && points[0].Point.IsNear(points[^1].Point))
            points.RemoveAt(points.Count - 1);
        if (points.Count < 2)
            return;
        isClosed &= points.Count > 2;
        int rows = isClosed ? points.Count + 1 : points.Count;
        float scale = MathF.Sqrt(MathF.Abs(place.XX * place.YY - place.XY * place.YX));
        float pixel = scale == 0 ? 0 : batch.PixelSize / scale;
        var corners = batch.Take(batch.White, rows * Across, Triangles(rows - 1));
        for (int i = 0; i < rows; i++)
            WriteRow(corners.Slice(i * Across, Across), i % points.Count, isClosed, pixel, place, effects);
    }

    void WriteRow(Span<Vertex> row, int index, bool isClosed, float pixel, in Affine place, Effects effects)
    {
        var (point, width, color) = points[index];
        var side = SideAt(index, isClosed);
        // A line thinner than a pixel is drawn as one, but clearer.
        float fullness = pixel > 0 ? MathF.Min(1, width / pixel) : 1;
        float outer = (MathF.Max(width, pixel) + pixel) / 2, inner = MathF.Max(0, outer - pixel);
        ReadOnlySpan<float> distances = [outer, inner, -inner, -outer], shares = [0, fullness, fullness, 0];
        for (int i = 0; i < Across; i++)
            row[i] = new() { Position = place.Apply(point + side * distances[i]), Color = Fade(color, shares[i]), Effects = effects };
    }

    /// <summary>Points to the left of the line's way, longer at corners so that the band keeps its width.</summary>
    Vector2 SideAt(int index, bool isClosed)
    {
        int count = points.Count;
        var here = points[index].Point;
        bool hasBefore = isClosed || index > 0, hasAfter = isClosed || index < count - 1;
        var before = hasBefore ? (here - points[(index + count - 1) % count].Point).Normalized() : default;
        var after = hasAfter ? (points[(index + 1) % count].Point - here).Normalized() : before;
        if (!hasBefore)
            before = after;
        var middle = (before + after).Normalized();
        if (middle == default)
            middle = after;
        float shrink = MathF.Max(1 / LongestCorner, Vector2.Dot(middle, after));
        return new Vector2(-middle.Y, middle.X) / shrink;
    }

    static ReadOnlySpan<ushort> Triangles(int segments)
    {
        const int each = (Across - 1) * 6;
        var known = triangles;
        if (known.Length < segments * each)
            triangles = known = MakeTriangles(Math.Max(segments, known.Length / each * 2));
        return known.AsSpan(0, segments * each);
    }

    static ushort[] MakeTriangles(int segments)
    {
        var made = new List<ushort>();
        for (int i = 0; i < segments; i++)
            for (int band = 0; band < Across - 1; band++)
            {
                int a = i * Across + band, b = a + Across;
                made.AddRange([(ushort)a, (ushort)b, (ushort)(b + 1), (ushort)(b + 1), (ushort)(a + 1), (ushort)a]);
            }
        return [.. made];
    }

    static uint Fade(uint color, float share)
    {
        uint part = (uint)(share * 256);
        return (color & 0xFF00FF) * part >> 8 & 0xFF00FF | (color >> 8 & 0xFF00FF) * part & 0xFF00FF00;
    }
}
