/*
 * Holds a vertex array with one vertex and one index buffer, both with room for the largest batch.
 * The constructor describes the layout of Vertex once; Fill overwrites both buffers from their
 * start and leaves them bound for the drawing that follows.
 */
namespace Tessaron.Engine;

using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

/// <summary>One set is filled while the device may still draw from the others.</summary>
sealed unsafe class VertexBuffers
{
    readonly GL gl;
    readonly uint array, vertices;

    public VertexBuffers(GL gl)
    {
        this.gl = gl;
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        // Must be bound before Describe, which ties each attribute to the vertex buffer bound at
        // that moment.
        vertices = Make(BufferTargetARB.ArrayBuffer, SpriteBatch.MostVertices * sizeof(Vertex));
        Describe(0, 2, VertexAttribPointerType.Float, nameof(Vertex.Position));
        Describe(1, 2, VertexAttribPointerType.Float, nameof(Vertex.TexturePlace));
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Color));
        Describe(3, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Effects));
        // An attribute holds at most four components, so the second four bytes of Effects need
        // their own.
        Describe(4, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Effects), 4);
        // Its number isn't kept: the array, still bound here, remembers it.
        Make(BufferTargetARB.ElementArrayBuffer, SpriteBatch.MostIndices * sizeof(ushort));
    }

    /// <summary>Drawing goes on with these.</summary>
    public void Fill(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices)
    {
        // The array remembers its indices, but not where vertices are written to.
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, newVertices);
        gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, 0, newIndices);
    }

    uint Make(BufferTargetARB kind, int size)
    {
        uint buffer = gl.GenBuffer();
        gl.BindBuffer(kind, buffer);
        gl.BufferData(kind, (nuint)size, null, BufferUsageARB.DynamicDraw);
        return buffer;
    }

    void Describe(uint attribute, int count, VertexAttribPointerType type, string field, int shift = 0)
    {
        nint offset = Marshal.OffsetOf<Vertex>(field) + shift;
        // Bytes reach the shader as fractions of 255, so 51 becomes 0.2; floats pass unchanged.
        gl.VertexAttribPointer(attribute, count, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(Vertex), offset);
        gl.EnableVertexAttribArray(attribute);
    }
}
