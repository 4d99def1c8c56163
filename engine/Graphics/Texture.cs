namespace Tessaron.Engine;

/// <summary>A picture on the graphics device, or just its size where there is none. The device gets it back when nobody holds it any more.</summary>
public sealed class Texture(uint id, int width, int height, Action<uint>? free = null) : IAsset, IDisposable
{
    Action<uint>? free = free;

    /// <summary>The device's own number; 0 without a device.</summary>
    public uint Id { get; } = id;

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Where it isn't clear, in shares from the upper left corner: only these parts are drawn. Null for all of it.</summary>
    internal Rect[]? Art { get; set; }

    /// <summary>What it shows, if that is a drawing: it may have more pixels than its drawing has units.</summary>
    public Picture? Drawing { get; internal set; }

    ~Texture()
    {
        // Devices are for the main thread only.
        if (free != null)
            MainThread.Post(Dispose);
    }

    public void Dispose()
    {
        free?.Invoke(Id);
        free = null;
        GC.SuppressFinalize(this);
    }
}
