namespace Tessaron.Engine;

using SkiaSharp;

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

    readonly Dictionary<(Picture, int, int), AtlasPart> tiles = [];
    readonly Dictionary<(Picture, int, int), AtlasPart> stretched = [];

    CanvasAtlas(IGraphicsDevice device)
    {
        this.device = device;
        White = device.CreateTexture(1, 1, [255, 255, 255, 255]);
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

    /// <summary>One white pixel.</summary>
    public Texture White { get; }

    /// <summary>The picture drawn into so many pixels; drawn at the first request.</summary>
    public AtlasPart Get(Picture picture, int width, int height)
    {
        if (!pictures.TryGetValue((picture, width, height), out var part))
            pictures[(picture, width, height)] = part = Add(picture.Rasterise(width, height, AtlasPart.Border));
        return part;
    }

    /// <summary>The picture at its own size, for patterns: it goes on beyond its edges.</summary>
    public AtlasPart GetTile(Picture picture, float pixelsPerUnit)
    {
        int width = Math.Max(1, (int)(picture.View.Width * pixelsPerUnit + 0.5f)), height = Math.Max(1, (int)(picture.View.Height * pixelsPerUnit + 0.5f));
        if (tiles.TryGetValue((picture, width, height), out var part))
            return part;
        var image = picture.Rasterise(width, height, AtlasPart.Border);
        image.WrapBorder();
        return tiles[(picture, width, height)] = Add(image);
    }

    /// <summary>The picture drawn into so many pixels, then stretched between its ends to the last two.</summary>
    public AtlasPart GetStretched(Picture picture, int fromWidth, int fromHeight, int endX, int endY, int width, int height)
    {
        if (stretched.TryGetValue((picture, width, height), out var part))
            return part;
        const int border = AtlasPart.Border;
        var middle = new SKRectI(endX + border, endY + border, fromWidth - endX + border, fromHeight - endY + border);
        var image = picture.Rasterise(fromWidth, fromHeight, border).Stretch(width + 2 * border, height + 2 * border, middle);
        return stretched[(picture, width, height)] = Add(image);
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
