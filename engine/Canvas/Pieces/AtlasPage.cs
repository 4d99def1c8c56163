namespace Tessaron.Engine;

/// <summary>One texture with many images on it.</summary>
sealed class AtlasPage
{
    const int UsualSize = 4096;

    /// <summary>Keeps a pattern, whose border isn't clear, away from the edges of its neighbours.</summary>
    const int Gap = 1;

    readonly IGraphicsDevice device;
    readonly Skyline skyline;

    public AtlasPage(IGraphicsDevice device, int least)
    {
        this.device = device;
        int side = Math.Min(Math.Max(UsualSize, least), device.LongestSide);
        Texture = device.CreateAtlas(side);
        // The last image may do without its gap.
        skyline = new(side + Gap, side + Gap);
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
