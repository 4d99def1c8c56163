namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Gathers triangles and hands them to the device all at once, in as few calls as their textures allow.</summary>
public sealed class SpriteBatch(IGraphicsDevice device)
{
    internal const int MostVertices = ushort.MaxValue, MostIndices = MostVertices * 3;

    readonly Vertex[] vertices = new Vertex[MostVertices];
    readonly ushort[] indices = new ushort[MostIndices];
    readonly DrawCall[] calls = new DrawCall[1024];
    int vertexCount, indexCount, callCount, callVertices, callIndices;
    Texture? texture;
    Affine view = Affine.Identity;
    Clip clip = Clip.None;
    Rect seen = Clip.None.Area;
    bool isInLayer, isLayerOpen;
    Vector2 layerMin, layerMax;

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
            FindSeen();
        }
    }

    /// <summary>What is drawn next is seen only in here. Whoever narrows it puts the old one back.</summary>
    public Clip Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            EndCall();
            clip = value;
            FindSeen();
        }
    }

    /// <summary>How large a pixel of the window is in the measure of what is drawn.</summary>
    public float PixelSize => 2 / (MathF.Sqrt(view.YX * view.YX + view.YY * view.YY) * MathF.Max(1, GameLoop.Host.WindowSize.Y));

    /// <summary>The part that can be seen, in the measure of what is drawn.</summary>
    public Rect Seen => seen;

    public void Draw(in Sprite sprite, in Affine place, Color tint, Effects effects = default) =>
        Draw(sprite.Texture, sprite.Part, sprite.Bounds, place, tint, effects);

    /// <param name="part">In pixels from the upper left corner of the texture.</param>
    /// <param name="shape">Where it goes in the measure of the place, y upwards.</param>
    public void Draw(Texture from, Rect part, Rect shape, in Affine place, Color tint, Effects effects = default)
    {
        var quad = new MeshQuad(shape, new(part.X / from.Width, part.Y / from.Height, part.Width / from.Width, part.Height / from.Height));
        if (from.Art is not { } art)
        {
            Draw(from, quad, place, tint, effects);
            return;
        }
        // Beyond its edges the picture begins anew.
        for (float y = MathF.Floor(quad.Part.Y); y < quad.Part.Top; y++)
            for (float x = MathF.Floor(quad.Part.X); x < quad.Part.Right; x++)
                foreach (var seen in art)
                    if (quad.To(seen with { X = x + seen.X, Y = y + seen.Y }) is { Part: { Width: > 0, Height: > 0 } } piece)
                        Draw(from, piece, place, tint, effects);
    }

    void Draw(Texture from, in MeshQuad piece, in Affine place, Color tint, Effects effects)
    {
        var (shape, part) = piece;
        var lowerLeft = place.Apply(shape.Min);
        var right = new Vector2(place.XX, place.XY) * shape.Width;
        var up = new Vector2(place.YX, place.YY) * shape.Height;
        if (!IsSeen(lowerLeft, right, up))
            return;
        uint color = Premultiply(tint);
        var quad = TakeQuad(from);
        Write(ref quad[0], lowerLeft + up, part.Min);
        Write(ref quad[1], lowerLeft + up + right, new(part.Right, part.Y));
        Write(ref quad[2], lowerLeft + right, part.Max);
        Write(ref quad[3], lowerLeft, new(part.X, part.Top));

        void Write(ref Vertex corner, Vector2 position, Vector2 texturePlace)
        {
            corner.Position = position;
            corner.TexturePlace = texturePlace;
            corner.Color = color;
            corner.Effects = effects;
        }
    }

    /// <summary>Room for a mesh of the caller's own; its triangles count the corners from 0. Fill all of it at once.</summary>
    public Span<Vertex> Take(Texture from, int corners, ReadOnlySpan<ushort> triangles)
    {
        Prepare(from, corners, triangles.Length);
        var to = indices.AsSpan(indexCount, triangles.Length);
        for (int i = 0; i < triangles.Length; i++)
            to[i] = (ushort)(vertexCount + triangles[i]);
        indexCount += triangles.Length;
        vertexCount += corners;
        return vertices.AsSpan(vertexCount - corners, corners);
    }

    /// <summary>Room for four corners round a shape.</summary>
    public Span<Vertex> TakeQuad(Texture from)
    {
        Prepare(from, 4, 6);
        int first = vertexCount;
        var to = indices.AsSpan(indexCount, 6);
        to[5] = to[0] = (ushort)first;
        to[1] = (ushort)(first + 1);
        to[3] = to[2] = (ushort)(first + 2);
        to[4] = (ushort)(first + 3);
        indexCount += 6;
        vertexCount += 4;
        return vertices.AsSpan(first, 4);
    }

    /// <summary>Something opaque comes next. If it fills the window from side to side and down to its foot, nothing that was gathered is drawn under it.</summary>
    /// <param name="area">From -1 to 1 on both axes.</param>
    public void Cover(Rect area)
    {
        const float rounding = 1e-4f;
        if (clip != Clip.None || area.X > -1 + rounding || area.Right < 1 - rounding || area.Y > -1 + rounding)
            return;
        EndCall();
        foreach (ref var call in calls.AsSpan(0, callCount))
        {
            var seen = call.Clip.Area;
            float foot = Math.Clamp(area.Top, seen.Y, seen.Top);
            call = call with { Clip = call.Clip with { Area = seen with { Y = foot, Height = seen.Top - foot } } };
        }
    }

    /// <summary>What is drawn from here to <see cref="EndLayer"/> turns transparent as one: nothing shows through it that lies under it.</summary>
    public void BeginLayer()
    {
        Flush();
        (isInLayer, layerMin, layerMax) = (true, Vector2.One, -Vector2.One);
    }

    public void EndLayer(float alpha)
    {
        EndCall();
        var area = Rect.FromCorners(layerMin, layerMax).Intersect(Clip.None.Area);
        if (callCount > 0 && !isLayerOpen)
            OpenLayer(area);
        Flush();
        bool wasOpen = isLayerOpen;
        isInLayer = isLayerOpen = false;
        if (!wasOpen)
            return;
        var layer = device.EndLayer();
        var (oldView, oldClip) = (view, clip);
        (View, Clip) = (Affine.Identity, new() { Area = clip.Area.Intersect(area) });
        // Its rows count from the bottom, as places in the window do.
        Draw(layer, new(0, layer.Height, layer.Width, -layer.Height), Clip.None.Area, Affine.Identity, Color.White.WithAlpha(alpha));
        (View, Clip) = (oldView, oldClip);
    }

    /// <summary>Hands all that was gathered to the device.</summary>
    public void Flush()
    {
        EndCall();
        if (callCount == 0)
            return;
        // A layer that goes on after this may still grow.
        if (isInLayer && !isLayerOpen)
            OpenLayer(Clip.None.Area);
        device.Draw(vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), calls.AsSpan(0, callCount));
        (vertexCount, indexCount, callCount, callVertices, callIndices) = (0, 0, 0, 0, 0);
    }

    /// <summary>The form in which vertices carry colours.</summary>
    public static uint Premultiply(Color color)
    {
        float alpha = Math.Clamp(color.A, 0, 1);
        return Byte(color.R * alpha) | Byte(color.G * alpha) << 8 | Byte(color.B * alpha) << 16 | Byte(alpha) << 24;

        static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }

    void Prepare(Texture from, int corners, int triangleCorners)
    {
        if (vertexCount + corners > vertices.Length || indexCount + triangleCorners > indices.Length)
            Flush();
        if (from == texture)
            return;
        EndCall();
        texture = from;
    }

    void EndCall()
    {
        if (indexCount == callIndices)
            return;
        if (isInLayer)
            GrowLayer();
        calls[callCount++] = new(texture!, view, clip, HasEffects(callVertices), callIndices, indexCount - callIndices);
        (callVertices, callIndices) = (vertexCount, indexCount);
        if (callCount == calls.Length)
            Flush();
    }

    void OpenLayer(Rect area)
    {
        device.BeginLayer(area);
        isLayerOpen = true;
    }

    /// <summary>Clearing and showing a layer as large as the window costs much more than a figure in it.</summary>
    void GrowLayer()
    {
        foreach (ref readonly var vertex in vertices.AsSpan(callVertices, vertexCount - callVertices))
        {
            var place = view.Apply(vertex.Position);
            (layerMin, layerMax) = (Vector2.Min(layerMin, place), Vector2.Max(layerMax, place));
        }
    }

    bool HasEffects(int from)
    {
        foreach (ref readonly var vertex in vertices.AsSpan(from, vertexCount - from))
            if (vertex.Effects != default)
                return true;
        return false;
    }

    void FindSeen() => seen = clip.Area is { Width: > 0, Height: > 0 } area
        ? view.Inverse().Cover(area)
        : new(float.PositiveInfinity, float.PositiveInfinity, 0, 0);

    /// <summary>Compares the box round a quad with what is seen.</summary>
    bool IsSeen(Vector2 corner, Vector2 right, Vector2 up)
    {
        var min = corner + Vector2.Min(right, Vector2.Zero) + Vector2.Min(up, Vector2.Zero);
        var max = corner + Vector2.Max(right, Vector2.Zero) + Vector2.Max(up, Vector2.Zero);
        return min.X < seen.Right && max.X > seen.X && min.Y < seen.Top && max.Y > seen.Y;
    }
}
