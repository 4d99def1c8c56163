namespace Tessaron.Engine;

/// <summary>One texture with many images on it.</summary>
sealed class AtlasPage
{
    /// <summary>Enough for a fight; what menus need beyond that lies on further pages.</summary>
    const int UsualWidth = 2048, UsualHeight = 1024;

    /// <summary>Keeps a pattern, whose border isn't clear, away from the edges of its neighbours.</summary>
    const int Gap = 1;

    readonly IGraphicsDevice device;
    readonly Skyline skyline;

    /// <param name="leastWidth">Enough for the largest images.</param>
    public AtlasPage(IGraphicsDevice device, int leastWidth, int leastHeight)
    {
        this.device = device;
        int width = Math.Min(Math.Max(UsualWidth, leastWidth), device.LongestSide);
        int height = Math.Min(Math.Max(UsualHeight, leastHeight), device.LongestSide);
        Texture = device.CreateTexture(width, height, []);
        // The last image may do without its gap.
        skyline = new(width + Gap, height + Gap);
    }

    public Texture Texture { get; }

    /// <summary>Null when it is full.</summary>
    public AtlasPart? TryAdd(PixelImage image)
    {
        if (skyline.Take(image.Width + Gap, image.Height + Gap) is not var (x, y))
            return null;
        // The page itself is clear where nothing lies.
        if (!image.IsBlank)
            device.UpdateTexture(Texture, x, y, image.Width, image.Height, image.Pixels);
        const int border = AtlasPart.Border;
        return new(Texture, x + border, y + border, image.Width - 2 * border, image.Height - 2 * border);
    }
}
