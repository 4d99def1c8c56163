namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>The triangles of one widget, each part with its own texture.</summary>
public sealed class CanvasMesh
{
    /// <summary>Of one part: its triangles count them with 16 bits, and effects make half as many again.</summary>
    const int MostVertices = 40_000;

    static readonly List<MeshCorner> changing = [];

    readonly List<Vertex> vertices = [];
    readonly List<ushort> indices = [];
    readonly List<CanvasMeshPart> parts = [];

    int faceStart;

    /// <summary>Pixels of the window for each canvas unit, for meshes that want to end on whole pixels.</summary>
    public float PixelsPerUnit { get; internal set; }

    /// <summary>Of the atlas from which its pictures come.</summary>
    internal int Generation { get; set; }

    /// <summary>What a finished mesh covers.</summary>
    internal Rect Bounds { get; private set; }

    public int VertexCount => vertices.Count;

    /// <summary>What follows is drawn with this texture; null for plain white.</summary>
    public void Use(Texture? texture)
    {
        texture ??= CanvasAtlas.Current.White;
        if (parts.Count > 0 && parts[^1].Texture == texture && vertices.Count - parts[^1].FirstVertex < MostVertices)
            return;
        EndPart();
        parts.Add(new(texture, vertices.Count, indices.Count));
    }

    /// <summary>What follows is drawn with this picture, painted as finely as it is seen.</summary>
    /// <param name="scale">How large it is shown.</param>
    /// <returns>Its place on the texture, in shares. Null while it is being painted: then the mesh is built once more.</returns>
    public Rect? Use(Picture picture, float scale)
    {
        var size = picture.View.Size * (PixelsPerUnit * scale) + new Vector2(0.5f);
        if (CanvasAtlas.Current.Find(picture, Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y)) is not { } part)
            return null;
        Use(part.Texture);
        return part.Shares;
    }

    public void Add(Vertex vertex) => vertices.Add(vertex);

    /// <param name="position">In canvas units, seen from the object's position.</param>
    /// <param name="texturePlace">From 0, 0 (upper left) to 1, 1.</param>
    public void Add(Vector2 position, Vector2 texturePlace, Color color) =>
        vertices.Add(new() { Position = position, TexturePlace = texturePlace, Color = SpriteBatch.Premultiply(color) });

    /// <summary>Corners count from 0 within the whole mesh.</summary>
    public void AddTriangle(int a, int b, int c)
    {
        int first = parts.Count > 0 ? parts[^1].FirstVertex : 0;
        indices.Add((ushort)(a - first));
        indices.Add((ushort)(b - first));
        indices.Add((ushort)(c - first));
    }

    /// <param name="shape">In canvas units, y upwards.</param>
    /// <param name="part">Of the texture, in shares of its size from the upper left corner.</param>
    /// <param name="color">Premultiplied, as <see cref="SpriteBatch.Premultiply"/> makes it.</param>
    public void AddQuad(Rect shape, Rect part, uint color) => AddQuad(shape, part, color, color);

    public void AddQuad(Rect shape, Rect part, uint upper, uint lower)
    {
        int first = vertices.Count;
        Corner(shape.X, shape.Top, part.X, part.Y, upper);
        Corner(shape.Right, shape.Top, part.Right, part.Y, upper);
        Corner(shape.Right, shape.Y, part.Right, part.Top, lower);
        Corner(shape.X, shape.Y, part.X, part.Top, lower);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);

        void Corner(float x, float y, float u, float v, uint color) =>
            vertices.Add(new() { Position = new(x, y), TexturePlace = new(u, v), Color = color });
    }

    /// <summary>Makes the quad that was added last transparent towards one side.</summary>
    internal void FadeQuad(float left, float right)
    {
        var corners = CollectionsMarshal.AsSpan(vertices)[^4..];
        uint leftTint = SpriteBatch.Premultiply(Color.White.WithAlpha(left)), rightTint = SpriteBatch.Premultiply(Color.White.WithAlpha(right));
        for (int i = 0; i < 4; i++)
            corners[i].Color = Multiply(corners[i].Color, i is 0 or 3 ? leftTint : rightTint);
    }

    /// <summary>What follows is the picture itself, which effects may change; shadows and outlines come before it.</summary>
    public void BeginFace()
    {
        EndPart();
        faceStart = parts.Count;
        if (parts.Count > 0)
            parts.Add(new(parts[^1].Texture, vertices.Count, indices.Count));
    }

    public void Clear()
    {
        faceStart = 0;
        vertices.Clear();
        indices.Clear();
        parts.Clear();
    }

    internal void CollectTextures(HashSet<Texture> into)
    {
        foreach (var part in parts)
            into.Add(part.Texture);
    }

    /// <summary>Nothing is added from here on.</summary>
    internal void Finish()
    {
        EndPart();
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(vertices))
        {
            min = Vector2.Min(min, vertex.Position);
            max = Vector2.Max(max, vertex.Position);
        }
        Bounds = vertices.Count > 0 ? Rect.FromCorners(min, max) : default;
    }

    /// <summary>Hands the triangles of the picture itself to an effect, as corners that nobody shares.</summary>
    internal void Change(MeshEffect effect)
    {
        EndPart();
        if (faceStart >= parts.Count)
            return;
        int firstIndex = parts[faceStart].FirstIndex, firstVertex = parts[faceStart].FirstVertex;
        CollectionsMarshal.SetCount(changing, indices.Count - firstIndex);
        var corners = CollectionsMarshal.AsSpan(changing);
        int count = 0;
        for (int i = faceStart; i < parts.Count; i++)
        {
            var part = parts[i];
            foreach (ushort index in CollectionsMarshal.AsSpan(indices).Slice(part.FirstIndex, part.Indices))
            {
                var vertex = vertices[part.FirstVertex + index];
                corners[count++] = new() { Position = vertex.Position, TexturePlace = vertex.TexturePlace, Color = ByteColor.Unpremultiply(vertex.Color) };
            }
            parts[i] = part with { FirstVertex = firstVertex + part.FirstIndex - firstIndex, Vertices = part.Indices };
        }
        effect.Change(corners);
        CollectionsMarshal.SetCount(vertices, firstVertex);
        foreach (var corner in corners)
            vertices.Add(new() { Position = corner.Position, TexturePlace = corner.TexturePlace, Color = corner.Color.Premultiply() });
        for (int i = faceStart; i < parts.Count; i++)
            for (int j = 0; j < parts[i].Indices; j++)
                indices[parts[i].FirstIndex + j] = (ushort)j;
    }

    /// <param name="tint">Premultiplied; all ones for the mesh's own colours.</param>
    internal void Draw(SpriteBatch batch, in Affine place, uint tint, Effects effects)
    {
        var corners = CollectionsMarshal.AsSpan(vertices);
        var triangles = CollectionsMarshal.AsSpan(indices);
        foreach (var part in parts)
        {
            var from = corners.Slice(part.FirstVertex, part.Vertices);
            var to = batch.Take(part.Texture, part.Vertices, triangles.Slice(part.FirstIndex, part.Indices));
            from.CopyTo(to);
            for (int i = 0; i < to.Length; i++)
                to[i].Position = place.Apply(to[i].Position);
            if (tint != uint.MaxValue || effects != default)
                Change(to, tint, effects);
        }
    }

    static void Change(Span<Vertex> corners, uint tint, Effects effects)
    {
        foreach (ref var corner in corners)
        {
            corner.Color = Multiply(corner.Color, tint);
            if (effects != default)
                corner.Effects = effects;
        }
    }

    void EndPart()
    {
        if (parts.Count == 0)
            return;
        var last = parts[^1];
        parts[^1] = last with { Vertices = vertices.Count - last.FirstVertex, Indices = indices.Count - last.FirstIndex };
    }

    static uint Multiply(uint a, uint b)
    {
        uint product = 0;
        for (int bit = 0; bit < 32; bit += 8)
            product |= ((a >> bit & 0xFF) * (b >> bit & 0xFF) + 127) / 255 << bit;
        return product;
    }
}
