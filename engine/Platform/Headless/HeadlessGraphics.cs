/*
 * Fulfils the graphics interface without a picture: the drawing methods have empty bodies, and
 * textures are made from their size alone.
 */
namespace Tessaron.Engine;

/// <summary>Draws nothing; textures have a size and no picture.</summary>
sealed class HeadlessGraphics : IGraphicsDevice
{
    readonly Texture layer = new(0, 1, 1);

    /// <summary>That of many graphics chips; others take less.</summary>
    public int LongestSide { get; set; } = 16384;

    public bool IsResting { get; set; }
    public bool IsUnseen { get; init; }

    /// <summary>
    /// The longer side decides: with the default limit, 16384 × 1 passes and 16385 × 1 throws. The
    /// pixels are never read, so the overload below can hand over none.
    /// </summary>
    public Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false) =>
        Math.Max(width, height) <= LongestSide ? new(0, width, height) : throw new ArgumentException($"A texture of {width} × {height} pixels is too large for this device.");

    public Texture CreateTexture(PackedImage image) => CreateTexture(image.Width, image.Height, []);

    public void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void BeginFrame(Color background) { }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls) { }

    public void BeginLayer(Rect area) { }

    /// <summary>
    /// Returns the same texture of 1 × 1 each time, whatever area the layer was begun with.
    /// </summary>
    public Texture EndLayer() => layer;

    public byte[] ReadWindow(out int width, out int height)
    {
        (width, height) = (0, 0);
        return [];
    }
}
