namespace Tessaron.Engine;

/// <summary>The least that drawing needs. The host without a window has one that does nothing.</summary>
public interface IGraphicsDevice
{
    /// <summary>From premultiplied RGBA bytes, rows from the top.</summary>
    Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false);

    /// <summary>Replaces a part of a texture, for atlases that grow.</summary>
    void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    /// <summary>Clears the window.</summary>
    void BeginFrame(Color background);

    /// <summary>Draws triangles; the view leads from their measure to -1..1 on both axes.</summary>
    void Draw(Texture texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Affine view);

    /// <summary>What stands in the window now, as RGBA bytes, rows from the top.</summary>
    byte[] ReadWindow(out int width, out int height);
}
