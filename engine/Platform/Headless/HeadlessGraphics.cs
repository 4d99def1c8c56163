namespace Tessaron.Engine;

/// <summary>Draws nothing; textures have a size and no picture.</summary>
sealed class HeadlessGraphics : IGraphicsDevice
{
    readonly Texture layer = new(0, 1, 1);

    public Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false) =>
        new(0, width, height);

    public void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void BeginFrame(Color background) { }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls) { }

    public void BeginLayer(Rect area) { }

    public Texture EndLayer() => layer;

    public byte[] ReadWindow(out int width, out int height)
    {
        (width, height) = (0, 0);
        return [];
    }
}
