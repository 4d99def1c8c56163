/*
 * Keeps copies of the vertices, indices and calls of one drawing, so that IsSame can compare the
 * next with them and Remember can replace them. The arrays are reused and never shrink; the counts
 * tell which part of them is valid.
 */
namespace Tessaron.Engine;

using System.Runtime.InteropServices;

/// <summary>What was drawn into the window last: the same once more needn't be drawn again.</summary>
sealed class ShownFrame
{
    Vertex[] vertices = [];
    ushort[] indices = [];
    DrawCall[] calls = [];
    int vertexCount, indexCount, callCount;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<DrawCall> Calls => calls.AsSpan(0, callCount);

    /// <summary>
    /// Vertices are compared as bytes, so 0 and -0 count as different, which costs no more than a
    /// needless drawing.
    /// </summary>
    public bool IsSame(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices, ReadOnlySpan<DrawCall> newCalls) =>
        Calls.SequenceEqual(newCalls) && Indices.SequenceEqual(newIndices) && MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(newVertices));

    public void Remember(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices, ReadOnlySpan<DrawCall> newCalls)
    {
        // Old calls would keep their textures.
        Array.Clear(calls, 0, callCount);
        Copy(newVertices, ref vertices, ref vertexCount);
        Copy(newIndices, ref indices, ref indexCount);
        Copy(newCalls, ref calls, ref callCount);
    }

    static void Copy<T>(ReadOnlySpan<T> from, ref T[] to, ref int count)
    {
        // Room for 100 grows to 200 when 120 are needed, and to 300 for 300. The old content is
        // overwritten anyway, so it isn't carried over.
        if (to.Length < from.Length)
            to = new T[Math.Max(from.Length, 2 * to.Length)];
        from.CopyTo(to);
        count = from.Length;
    }
}
