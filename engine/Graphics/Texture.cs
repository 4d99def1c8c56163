namespace Tessaron.Engine;

/// <summary>A picture on the graphics device, or just its size where there is none. The device gets it back when nobody holds it any more.</summary>
public sealed class Texture(uint id, int width, int height, Action<uint>? free = null) : IAsset, IDisposable
{
    Action<uint>? free = free;

    /// <summary>The device's own number; 0 without a device. An atlas gets another one when it grows.</summary>
    public uint Id { get; internal set; } = id;

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Those that the device has room for: of an atlas no more than are needed so far.</summary>
    internal int Rows { get; set; } = height;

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
