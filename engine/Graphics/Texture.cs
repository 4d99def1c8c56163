namespace Tessaron.Engine;

/// <summary>A picture on the graphics device, or just its size where there is none.</summary>
public sealed class Texture(uint id, int width, int height, Action<uint>? free = null) : IDisposable
{
    Action<uint>? free = free;

    /// <summary>The device's own number; 0 without a device.</summary>
    public uint Id { get; } = id;

    public int Width { get; } = width;
    public int Height { get; } = height;

    internal bool HasMipmaps { get; init; }

    public void Dispose()
    {
        free?.Invoke(Id);
        free = null;
    }
}
