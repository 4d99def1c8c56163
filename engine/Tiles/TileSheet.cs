namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Pictures of tiles in one texture, so that a map is drawn in one call. The edge of each is continued beyond it:
/// no neighbour and no background glimmers through, whatever the zoom.
/// </summary>
public sealed class TileSheet : IDisposable
{
    /// <summary>Enough for drawing at an eighth of the size.</summary>
    const int Border = 8;

    /// <summary>A cell in the measure of its drawing: the square from its origin. What the drawing shows beyond it reaches over other cells.</summary>
    const float CellUnits = 64;

    readonly Texture texture;
    readonly Dictionary<string, Tile> tiles = [];

    /// <param name="pictures">By the names under which the tiles are asked for.</param>
    /// <param name="tilePixels">The width of a cell; best a little more than on the screen.</param>
    public TileSheet(IReadOnlyDictionary<string, Picture> pictures, int tilePixels)
        : this(pictures.ToDictionary(picture => picture.Key, picture => Prepare(picture.Value, tilePixels))) { }

    internal TileSheet(IReadOnlyDictionary<string, (PixelImage Image, Rect Frame)> pictures)
    {
        var (corners, width, height) = AtlasPacker.Pack([.. pictures.Values.Select(picture => (picture.Image.Width, picture.Image.Height))], 2 * Border);
        var pixels = new byte[width * height * 4];
        foreach (var (picture, corner) in pictures.Values.Zip(corners))
            Copy(picture.Image, pixels, width, corner.X, corner.Y);
        texture = GameLoop.Host.Graphics.CreateTexture(width, height, pixels, mipmaps: true);
        foreach (var ((name, (image, frame)), corner) in pictures.Zip(corners))
            tiles[name] = new(name, new Sprite(texture, new(corner.X, corner.Y, image.Width, image.Height), new Vector2(0.5f)), TileShape.Full) { Frame = frame };
    }

    /// <summary>Solid all over.</summary>
    public Tile this[string name] => tiles[name];

    public void Dispose() => texture.Dispose();

    /// <summary>The width of a cell at which all these pictures fit into a texture of the device: at most the wanted one, and less by whole steps.</summary>
    internal static int FitPixels(IEnumerable<Picture> pictures, int tilePixels, int step)
    {
        while (tilePixels > step && !Fits())
            tilePixels -= step;
        return tilePixels;

        bool Fits()
        {
            var (_, width, height) = AtlasPacker.Pack([.. pictures.Select(picture => PixelsOf(picture, tilePixels))], 2 * Border);
            return Math.Max(width, height) <= GameLoop.LongestTextureSide;
        }
    }

    /// <summary>The long part of the work; may run on any thread.</summary>
    internal static (PixelImage Image, Rect Frame) Prepare(Picture picture, int tilePixels)
    {
        var view = picture.View;
        var size = view.Size / CellUnits;
        var (width, height) = PixelsOf(picture, tilePixels);
        return (picture.Rasterise(width, height, border: 0), new(view.X / CellUnits, 1 - view.Top / CellUnits, size.X, size.Y));
    }

    static (int Width, int Height) PixelsOf(Picture picture, int tilePixels)
    {
        var size = picture.View.Size / CellUnits * tilePixels;
        return ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    static void Copy(PixelImage image, byte[] to, int width, int left, int top)
    {
        for (int y = -Border; y < image.Height + Border; y++)
        {
            var row = image.Pixels.AsSpan(Math.Clamp(y, 0, image.Height - 1) * image.Width * 4, image.Width * 4);
            int start = ((top + y) * width + left) * 4;
            row.CopyTo(to.AsSpan(start));
            for (int x = 1; x <= Border; x++)
            {
                row[..4].CopyTo(to.AsSpan(start - x * 4));
                row[^4..].CopyTo(to.AsSpan(start + row.Length + (x - 1) * 4));
            }
        }
    }
}
