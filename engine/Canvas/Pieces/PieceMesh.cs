namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Stretches a piece over a rectangle: its cut ends keep their shape, what lies between them gives way.</summary>
static class PieceMesh
{
    /// <summary>Adds the parts of the stretched piece and tells their texture.</summary>
    public static Texture Add(List<MeshQuad> quads, Piece piece, Rect shape, float pixels)
    {
        int width = Pixels(shape.Width * pixels), height = Pixels(shape.Height * pixels);
        if (width == 0 || height == 0)
            return CanvasAtlas.Current.White;
        var view = piece.Picture.View.Size;
        float scale = ScaleOf(piece, new(width, height), pixels);
        var found = CanvasAtlas.Current.Find(piece.Picture,
            piece.CutX > 0 ? Pixels(view.X * scale) : width, piece.CutY > 0 ? Pixels(view.Y * scale) : height);
        if (found is not { } part)
            return CanvasAtlas.Current.White;
        Span<Band> columns = stackalloc Band[3], rows = stackalloc Band[3];
        columns = columns[..Cut(columns, part.Width, width, piece.CutX * scale)];
        rows = rows[..Cut(rows, part.Height, height, piece.CutY * scale)];
        var texture = new Vector2(part.Texture.Width, part.Texture.Height);
        foreach (var row in rows)
            foreach (var column in columns)
                quads.Add(new(
                    new(shape.X + column.To / pixels, shape.Y + (height - row.To - row.ToLength) / pixels, column.ToLength / pixels, row.ToLength / pixels),
                    new((part.X + column.From) / texture.X, (part.Y + row.From) / texture.Y, column.FromLength / texture.X, row.FromLength / texture.Y)));
        return part.Texture;
    }

    /// <summary>The stretched piece as one picture, for masks.</summary>
    public static AtlasPart Stretch(Piece piece, Vector2 size, float pixels)
    {
        int width = Math.Max(1, Pixels(size.X * pixels)), height = Math.Max(1, Pixels(size.Y * pixels));
        var view = piece.Picture.View.Size;
        float scale = ScaleOf(piece, new(width, height), pixels);
        int x = Math.Min(Pixels(piece.CutX * scale), width / 2), y = Math.Min(Pixels(piece.CutY * scale), height / 2);
        int fromWidth = x > 0 ? Pixels(view.X * scale) : width, fromHeight = y > 0 ? Pixels(view.Y * scale) : height;
        return CanvasAtlas.Current.GetStretched(piece.Picture, fromWidth, fromHeight, x, y, width, height);
    }

    /// <summary>Pixels for each unit of the picture: a direction without cuts decides, or both ends must fit in.</summary>
    static float ScaleOf(Piece piece, Vector2 size, float pixels)
    {
        var view = piece.Picture.View.Size;
        if (piece.CutY == 0)
            return size.Y / view.Y;
        if (piece.CutX == 0)
            return size.X / view.X;
        return MathF.Min(pixels, MathF.Min(size.X / piece.CutX, size.Y / piece.CutY) / 2);
    }

    /// <summary>Divides one direction. The outer bands reach into the clear border, so that turned edges are smooth.</summary>
    static int Cut(Span<Band> bands, int from, int to, float cut)
    {
        const int border = AtlasPart.Border;
        int end = Math.Min(Pixels(cut), Math.Min(from, to) / 2);
        if (end == 0)
        {
            bands[0] = new(-border, from + 2 * border, -border, to + 2 * border);
            return 1;
        }
        bands[0] = new(-border, end + border, -border, end + border);
        bands[1] = new(end, from - 2 * end, end, to - 2 * end);
        bands[2] = new(from - end, end + border, to - end, end + border);
        return 3;
    }

    static int Pixels(float length) => Math.Max(0, (int)MathF.Floor(length + 0.5f));

    /// <summary>A stretch of the picture and the stretch that it fills, both in pixels.</summary>
    readonly record struct Band(int From, int FromLength, int To, int ToLength);
}
