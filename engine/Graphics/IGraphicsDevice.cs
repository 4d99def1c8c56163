namespace Tessaron.Engine;

/// <summary>The least that drawing needs. The host without a window has one that does nothing.</summary>
public interface IGraphicsDevice
{
    /// <summary>So many pixels wide and high a texture can be at most.</summary>
    int LongestSide { get; }

    /// <summary>From premultiplied RGBA bytes, rows from the top; clear without any.</summary>
    /// <param name="mipmaps">For pictures that are also drawn smaller than they are.</param>
    /// <param name="wraps">Beyond its edges the picture begins anew.</param>
    Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false);

    /// <summary>From an image that was kept small until now, for pictures that are also drawn smaller than they are.</summary>
    Texture CreateTexture(PackedImage image);

    /// <summary>Replaces a part of a texture.</summary>
    void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    /// <summary>Takes frames without drawing them, while only single ones are wanted: <see cref="Drawing.Capture"/>.</summary>
    bool IsResting { get; set; }

    /// <summary>Nobody will ever look: nothing is drawn, and widgets only take their places, for taps.</summary>
    bool IsUnseen => false;

    /// <summary>Clears the window.</summary>
    void BeginFrame(Color background);

    void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls);

    /// <summary>What is drawn next goes onto a clear picture as large as the window and not into it. There is one at a time.</summary>
    /// <param name="area">All that will be drawn there, from -1 to 1 on both axes.</param>
    void BeginLayer(Rect area);

    /// <summary>That picture, rows from the bottom; valid until the next one begins.</summary>
    Texture EndLayer();

    /// <summary>What stands in the window now, as RGBA bytes, rows from the top.</summary>
    byte[] ReadWindow(out int width, out int height);
}
