namespace Tessaron.Engine;

/// <summary>The triangles of one widget, each part with its own texture.</summary>
public sealed class CanvasMesh
{
    readonly List<Vertex> vertices = [];
    readonly List<ushort> indices = [];
    readonly List<(Texture Texture, int FirstIndex)> parts = [];

    public int VertexCount => vertices.Count;

    /// <summary>What follows is drawn with this texture.</summary>
    public void Use(Texture texture)
    {
        if (parts.Count == 0 || parts[^1].Texture != texture)
            parts.Add((texture, indices.Count));
    }

    public void Add(Vertex vertex) => vertices.Add(vertex);

    public void AddTriangle(int a, int b, int c)
    {
        indices.Add((ushort)a);
        indices.Add((ushort)b);
        indices.Add((ushort)c);
    }

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
        parts.Clear();
    }
}
