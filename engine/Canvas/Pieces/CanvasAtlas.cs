namespace Tessaron.Engine;

/// <summary>
/// The large textures on which pieces and letters lie side by side, drawn for the window's real size,
/// so that a whole screen takes few calls of the graphics device.
/// </summary>
sealed class CanvasAtlas
{
    static CanvasAtlas? current;

    readonly IGraphicsDevice device;
    readonly List<AtlasPage> pages = [];
    readonly Dictionary<(Picture, int, int), AtlasPart> pictures = [];

    CanvasAtlas(IGraphicsDevice device)
    {
        this.device = device;
        Glyphs = new(this);
    }

    public static CanvasAtlas Current
    {
        get
        {
            if (current == null || current.device != GameLoop.Host.Graphics)
                current = new(GameLoop.Host.Graphics);
            return current;
        }
    }

    public GlyphPainter Glyphs { get; }

    /// <summary>The picture drawn into so many pixels; drawn at the first request.</summary>
    public AtlasPart Get(Picture picture, int width, int height)
    {
        if (!pictures.TryGetValue((picture, width, height), out var part))
            pictures[(picture, width, height)] = part = Add(picture.Rasterise(width, height, AtlasPart.Border));
        return part;
    }

    /// <summary>The image needs <see cref="AtlasPart.Border"/> clear pixels all round.</summary>
    public AtlasPart Add(PixelImage image)
    {
        foreach (var page in pages)
            if (page.TryAdd(image) is { } part)
                return part;
        var fresh = new AtlasPage(device, Math.Max(image.Width, image.Height));
        pages.Add(fresh);
        return fresh.TryAdd(image)!.Value;
    }
}
