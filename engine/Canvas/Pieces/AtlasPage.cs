namespace Tessaron.Engine;

/// <summary>One texture, filled row by row; a row takes images of about its own height.</summary>
sealed class AtlasPage
{
    const int UsualSize = 4096;

    /// <summary>Keeps a pattern, whose border isn't clear, away from the edges of its neighbours.</summary>
    const int Gap = 1;

    readonly IGraphicsDevice device;
    readonly List<Row> rows = [];
    int end;

    public AtlasPage(IGraphicsDevice device, int least)
    {
        this.device = device;
        Texture = device.CreateAtlas(Math.Min(Math.Max(UsualSize, least), device.LongestSide));
    }

    public Texture Texture { get; }

    /// <summary>Null when it is full.</summary>
    public AtlasPart? TryAdd(PixelImage image)
    {
        if (FindRow(image.Width, image.Height) is not { } row)
            return null;
        var (x, y) = (row.End, row.Y);
        row.End += image.Width + Gap;
        // The page itself is clear where nothing lies.
        if (!image.IsBlank)
            device.UpdateTexture(Texture, x, y, image.Width, image.Height, image.Pixels);
        const int border = AtlasPart.Border;
        return new(Texture, x + border, y + border, image.Width - 2 * border, image.Height - 2 * border);
    }

    /// <summary>The lowest row that is high enough, unless it would waste more than a quarter.</summary>
    Row? FindRow(int width, int height)
    {
        Row? best = null;
        foreach (var row in rows)
            if (row.Height >= height && row.End + width <= Texture.Width && (best == null || row.Height < best.Height))
                best = row;
        if (best != null && best.Height <= height * 5 / 4 + 4)
            return best;
        if (end + height > Texture.Height || width > Texture.Width)
            return best;
        var fresh = new Row { Y = end, Height = height };
        rows.Add(fresh);
        end += height + Gap;
        return fresh;
    }

    sealed class Row
    {
        public int Y, Height, End;
    }
}
