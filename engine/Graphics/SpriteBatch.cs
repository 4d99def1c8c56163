namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Gathers triangles and hands them to the device in as few calls as their textures allow.</summary>
public sealed class SpriteBatch(IGraphicsDevice device)
{
    internal const int MostVertices = ushort.MaxValue, MostIndices = MostVertices * 3;

    readonly Vertex[] vertices = new Vertex[MostVertices];
    readonly ushort[] indices = new ushort[MostIndices];
    readonly DrawCall[] calls = new DrawCall[1024];
    int vertexCount, indexCount, callCount, callStart;
    Texture? texture;
    Affine view = Affine.Identity;

    /// <summary>A white pixel, for plain shapes.</summary>
    public Texture White { get; } = device.CreateTexture(1, 1, [255, 255, 255, 255]);

    /// <summary>Leads from the measure of what is drawn next to -1..1 on both axes.</summary>
    public Affine View
    {
        get => view;
        set
        {
            if (view == value)
                return;
            EndCall();
            view = value;
        }
    }

    public void Draw(in Sprite sprite, in Affine place, Color tint, Effects effects = default) =>
        Draw(sprite.Texture, sprite.Part, sprite.Bounds, place, tint, effects);

    /// <param name="part">In pixels from the upper left corner of the texture.</param>
    /// <param name="shape">Where it goes in the measure of the place, y upwards.</param>
    public void Draw(Texture from, Rect part, Rect shape, in Affine place, Color tint, Effects effects = default)
    {
        var quad = Take(from, 4, [0, 1, 2, 2, 3, 0]);
        uint color = Premultiply(tint);
        float left = part.X / from.Width, right = part.Right / from.Width;
        float top = part.Y / from.Height, bottom = part.Top / from.Height;
        quad[0] = Corner(shape.X, shape.Top, left, top, place);
        quad[1] = Corner(shape.Right, shape.Top, right, top, place);
        quad[2] = Corner(shape.Right, shape.Y, right, bottom, place);
        quad[3] = Corner(shape.X, shape.Y, left, bottom, place);

        Vertex Corner(float x, float y, float u, float v, in Affine at) =>
            new() { Position = at.Apply(new(x, y)), TexturePlace = new(u, v), Color = color, Effects = effects };
    }

    /// <summary>Room for a mesh of the caller's own; its triangles count the corners from 0. Fill all of it at once.</summary>
    public Span<Vertex> Take(Texture from, int corners, ReadOnlySpan<ushort> triangles)
    {
        if (vertexCount + corners > vertices.Length || indexCount + triangles.Length > indices.Length)
            Flush();
        if (from != texture)
            EndCall();
        texture = from;
        for (int i = 0; i < triangles.Length; i++)
            indices[indexCount + i] = (ushort)(vertexCount + triangles[i]);
        indexCount += triangles.Length;
        vertexCount += corners;
        return vertices.AsSpan(vertexCount - corners, corners);
    }

    /// <summary>Hands all that was gathered to the device.</summary>
    public void Flush()
    {
        EndCall();
        if (callCount > 0)
            device.Draw(vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), calls.AsSpan(0, callCount));
        (vertexCount, indexCount, callCount, callStart) = (0, 0, 0, 0);
    }

    void EndCall()
    {
        if (indexCount == callStart)
            return;
        calls[callCount++] = new(texture!, view, callStart, indexCount - callStart);
        callStart = indexCount;
        if (callCount == calls.Length)
            Flush();
    }

    /// <summary>The form in which vertices carry colours.</summary>
    public static uint Premultiply(Color color)
    {
        float alpha = Math.Clamp(color.A, 0, 1);
        return Byte(color.R * alpha) | Byte(color.G * alpha) << 8 | Byte(color.B * alpha) << 16 | Byte(alpha) << 24;

        static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }
}
