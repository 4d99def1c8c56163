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

    readonly Texture texture;
    readonly Dictionary<string, Sprite> sprites = [];

    /// <param name="pictures">By the names under which the tiles are asked for.</param>
    /// <param name="tilePixels">The width of a tile; best a little more than on the screen.</param>
    public TileSheet(IReadOnlyDictionary<string, Picture> pictures, int tilePixels)
        : this(pictures.ToDictionary(picture => picture.Key, picture => picture.Value.Rasterise(tilePixels, tilePixels, border: 0)), tilePixels) { }

    internal TileSheet(IReadOnlyDictionary<string, PixelImage> pictures, int tilePixels)
    {
        var sizes = new (int, int)[pictures.Count];
        Array.Fill(sizes, (tilePixels, tilePixels));
        var (corners, width, height) = AtlasPacker.Pack(sizes, 2 * Border);
        var pixels = new byte[width * height * 4];
        foreach (var (picture, corner) in pictures.Values.Zip(corners))
            Copy(picture, pixels, width, corner.X, corner.Y);
        texture = GameLoop.Host.Graphics.CreateTexture(width, height, pixels, mipmaps: true);
        foreach (var (name, corner) in pictures.Keys.Zip(corners))
            sprites[name] = new(texture, new(corner.X, corner.Y, tilePixels, tilePixels), new Vector2(0.5f));
    }

    public Sprite this[string name] => sprites[name];

    public void Dispose() => texture.Dispose();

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
