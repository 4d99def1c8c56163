namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>
/// The large textures on which pieces and letters lie side by side, drawn for the window's real size,
/// so that a whole screen takes few calls of the graphics device.
/// </summary>
sealed class CanvasAtlas
{
    /// <summary>Of pages; when more are needed, what is seen is drawn anew on empty ones.</summary>
    const int MostPages = 16;

    /// <summary>Pictures from this size on have a texture each, which goes when nobody shows it any more: a few of them fill more than all the others.</summary>
    const int LargePixels = 512 * 512;

    /// <summary>After so many new large pictures it is time to look which ones have gone from sight: a window that is dragged wider wants another background with each frame.</summary>
    const int MostNewLarge = 16;

    /// <summary>Pages that fill up faster are all needed by one screen.</summary>
    const int FewestFrames = 60;

    /// <summary>Images that are worth waking the other processors.</summary>
    const int FewestForAll = 4;

    static CanvasAtlas? current;

    readonly IGraphicsDevice device;
    readonly List<AtlasPage> pages = [];
    readonly HashSet<Texture> large = [];
    readonly List<(Func<PixelImage> Paint, Action<PixelImage> Take)> wanted = [];
    readonly Dictionary<(Picture Picture, int Width, int Height, Pattern Pattern), AtlasPart?> pictures = [];
    readonly Dictionary<(Picture, int, int), AtlasPart> stretched = [];
    float pixelsPerUnit;
    long frame = -1, clearedInFrame;
    int mostPages = MostPages, newLarge;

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

    /// <summary>Without a window only the sizes of pictures count.</summary>
    public bool IsSeen => device is not HeadlessGraphics;

    /// <summary>One white pixel.</summary>
    public Texture White { get; }

    /// <summary>Counts how often everything was thrown away; older meshes show nonsense.</summary>
    public int Generation { get; private set; } = 1;

    /// <summary>Counts the requests that couldn't be answered yet: whoever made one asks again after <see cref="PaintWanted"/>.</summary>
    public int Misses { get; private set; }

    /// <summary>Starts afresh when the window has another scale, or when too much has gathered over many screens.</summary>
    public void BeginFrame(float newPixelsPerUnit)
    {
        if (frame == Time.FrameNumber)
            return;
        frame = Time.FrameNumber;
        if (newLarge >= MostNewLarge)
            ReleaseUnused();
        if (pages.Count > mostPages && frame - clearedInFrame < FewestFrames)
            mostPages = pages.Count;
        if (pixelsPerUnit == newPixelsPerUnit && pages.Count <= mostPages)
            return;
        clearedInFrame = frame;
        pixelsPerUnit = newPixelsPerUnit;
        Generation++;
        foreach (var texture in pages.Select(page => page.Texture).Concat(large))
            texture.Dispose();
        pages.Clear();
        large.Clear();
        pictures.Clear();
        stretched.Clear();
        Glyphs.Clear();
    }

    /// <summary>Gives back the large pictures that no widget of the loaded scenes shows, or has shown before it was switched off.</summary>
    public void ReleaseUnused()
    {
        newLarge = 0;
        var used = new HashSet<Texture>();
        foreach (var widget in Scene.FindAll<Widget>())
            widget.Mesh.CollectTextures(used);
        foreach (var (key, part) in pictures)
            if (part is { Texture: var texture } && !used.Contains(texture) && large.Remove(texture))
            {
                pictures.Remove(key);
                texture.Dispose();
            }
    }

    /// <summary>The picture drawn into so many pixels. Null when it is wanted for the first time.</summary>
    /// <param name="pattern">Where it goes on.</param>
    public AtlasPart? Find(Picture picture, int width, int height, Pattern pattern = Pattern.Nowhere)
    {
        var key = (picture, Limit(width), Limit(height), pattern);
        if (!pictures.TryGetValue(key, out var part))
            Want(key);
        if (part == null)
            Misses++;
        return part;
    }

    /// <summary>The picture drawn into so many pixels, then stretched between its ends to the last two.</summary>
    public AtlasPart GetStretched(Picture picture, int fromWidth, int fromHeight, int endX, int endY, int width, int height)
    {
        (width, height) = (Limit(width), Limit(height));
        if (stretched.TryGetValue((picture, width, height), out var part))
            return part;
        const int border = AtlasPart.Border;
        var middle = new SKRectI(endX + border, endY + border, fromWidth - endX + border, fromHeight - endY + border);
        var image = picture.Rasterise(fromWidth, fromHeight, border).Stretch(width + 2 * border, height + 2 * border, middle);
        return stretched[(picture, width, height)] = Add(image);
    }

    /// <summary>Has an image painted together with others on all processors.</summary>
    /// <param name="take">Gets it on the main thread.</param>
    public void Want(Func<PixelImage> paint, Action<PixelImage> take) => wanted.Add((paint, take));

    public void Miss() => Misses++;

    public void PaintWanted()
    {
        if (wanted.Count == 0)
            return;
        var images = PaintAll();
        for (int i = 0; i < images.Length; i++)
            wanted[i].Take(images[i]);
        wanted.Clear();
    }

    /// <summary>The image needs <see cref="AtlasPart.Border"/> clear pixels all round.</summary>
    public AtlasPart Add(PixelImage image)
    {
        // Letters and pictures that came together lie together, so that a screen takes few calls.
        for (int i = pages.Count - 1; i >= 0; i--)
            if (pages[i].TryAdd(image) is { } part)
                return part;
        // Others as wide as the window will follow.
        int window = (int)GameLoop.Host.WindowSize.X + 2 * AtlasPart.Border;
        var fresh = new AtlasPage(device, Math.Max(image.Width, window), image.Height);
        pages.Add(fresh);
        return fresh.TryAdd(image)!.Value;
    }

    /// <param name="isBackground">Only these are never turned, which would show where their parts meet.</param>
    AtlasPart AddLarge(PixelImage image, bool isBackground)
    {
        const int border = AtlasPart.Border;
        var texture = device.CreateTexture(image.Width, image.Height, image.IsBlank ? [] : image.Pixels);
        texture.Art = isBackground && !image.IsBlank ? image.FindArt() : null;
        large.Add(texture);
        newLarge++;
        return new(texture, border, border, image.Width - 2 * border, image.Height - 2 * border);
    }

    /// <summary>What is larger than the device's textures is drawn coarser.</summary>
    int Limit(int pixels) => Math.Min(pixels, device.LongestSide - 2 * AtlasPart.Border);

    void Want((Picture Picture, int Width, int Height, Pattern Pattern) key)
    {
        pictures[key] = null;
        Want(() => Paint(key.Picture, key.Width, key.Height, key.Pattern), image => pictures[key] = image.Width * image.Height < LargePixels ? Add(image) : AddLarge(image, key.Pattern != Pattern.Nowhere));
    }

    PixelImage Paint(Picture picture, int width, int height, Pattern pattern)
    {
        const int border = AtlasPart.Border;
        if (!IsSeen)
            return new(width + 2 * border, height + 2 * border);
        var image = picture.Rasterise(width, height, border);
        if (pattern != Pattern.Nowhere)
            image.WrapBorder(pattern);
        return image;
    }

    PixelImage[] PaintAll()
    {
        var images = new PixelImage[wanted.Count];
        if (images.Length < FewestForAll)
            for (int i = 0; i < images.Length; i++)
                images[i] = wanted[i].Paint();
        else
            Parallel.For(0, images.Length, i => images[i] = wanted[i].Paint());
        return images;
    }
}
