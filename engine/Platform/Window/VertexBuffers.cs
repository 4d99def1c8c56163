namespace Tessaron.Engine;

using System.Runtime.InteropServices;
using Raylib_cs;

/// <summary>One set is filled while the device may still draw from the others.</summary>
sealed unsafe class VertexBuffers
{
    readonly uint array = Rlgl.LoadVertexArray();
    readonly uint vertices, indices;

    public VertexBuffers()
    {
        Rlgl.EnableVertexArray(array);
        vertices = Rlgl.LoadVertexBuffer(null, SpriteBatch.MostVertices * sizeof(Vertex), true);
        Describe(0, 2, Rlgl.FLOAT, nameof(Vertex.Position));
        Describe(1, 2, Rlgl.FLOAT, nameof(Vertex.TexturePlace));
        Describe(2, 4, Rlgl.UNSIGNED_BYTE, nameof(Vertex.Color));
        Describe(3, 4, Rlgl.UNSIGNED_BYTE, nameof(Vertex.Effects));
        Describe(4, 4, Rlgl.UNSIGNED_BYTE, nameof(Vertex.Effects), 4);
        indices = Rlgl.LoadVertexBufferElement(null, SpriteBatch.MostIndices * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
    }

    public void Fill(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices)
    {
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* first = newVertices)
            Rlgl.UpdateVertexBuffer(vertices, first, newVertices.Length * sizeof(Vertex), 0);
        fixed (ushort* first = newIndices)
            Rlgl.UpdateVertexBufferElements(indices, first, newIndices.Length * sizeof(ushort), 0);
    }

    static void Describe(uint attribute, int count, int type, string field, int shift = 0)
    {
        int offset = (int)Marshal.OffsetOf<Vertex>(field) + shift;
        Rlgl.SetVertexAttribute(attribute, count, type, type == Rlgl.UNSIGNED_BYTE, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(attribute);
    }
}
