/*
 * Takes the place of a graphics device so that tests can look at what would have been drawn. Draw
 * adds to the lists and counts and nothing here clears them, so they cover all frames since the
 * device was made. Textures carry only a size, and their pixels are dropped.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>Draws nothing and remembers what it was asked to draw.</summary>
sealed class RecordingDevice : IGraphicsDevice
{
    public List<DrawCall> Calls { get; } = [];
    public List<Vertex[]> Triangles { get; } = [];
    public int Quads { get; private set; }
    public int Layers { get; private set; }
    public int LongestSide => 4096;

    public bool IsResting { get; set; }

    public Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false) => new(0, width, height);

    public Texture CreateTexture(PackedImage image) => new(0, image.Width, image.Height);

    public void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void BeginFrame(Color background) { }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls)
    {
        Calls.AddRange(calls);
        // Counts four vertices to a quad, so 8 vertices add 2.
        Quads += vertices.Length / 4;
        // Three indices make one triangle, stored with its vertices looked up, as the spans can't
        // be kept after the call.
        for (int i = 0; i < indices.Length; i += 3)
            Triangles.Add([vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]]);
    }

    public void BeginLayer(Rect area) => Layers++;

    public Texture EndLayer() => new(0, 1, 1);

    public byte[] ReadWindow(out int width, out int height) => throw new NotSupportedException();
}
