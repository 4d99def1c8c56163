namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

/// <summary>Draws into the window through vertex buffers and one shader.</summary>
sealed unsafe class WindowGraphics : IGraphicsDevice
{
    /// <summary>In hundredths of a level: pictures drawn smaller keep crisp outlines, and don't flicker yet.</summary>
    const int SharperMipmaps = -50;

    readonly WindowHost host;
    readonly VertexBuffers[] buffers = new VertexBuffers[4];
    readonly SpriteShader plain, colouring, masked;
    readonly WindowLayer layer = new();
    int nextBuffers;
    bool isClosed;

    /// <summary>The window must be open.</summary>
    public WindowGraphics(WindowHost host)
    {
        this.host = host;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Rlgl.LoadExtensions((delegate* unmanaged[Cdecl]<byte*, nint>)&FindFunction);
        Rlgl.GlInit(1, 1);
        (plain, colouring, masked) = (new(false, false), new(true, false), new(true, true));
        for (int i = 0; i < buffers.Length; i++)
            buffers[i] = new();
    }

    public Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false)
    {
        uint id;
        fixed (byte* first = pixels)
            id = Rlgl.LoadTexture(first, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        int edge = wraps ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, edge);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, mipmaps ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
        if (mipmaps)
            MakeMipmaps(id, width, height);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, SharperMipmaps);
        return new(id, width, height, Free) { HasMipmaps = mipmaps };
    }

    public void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture(texture.Id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, first);
        if (texture.HasMipmaps)
            MakeMipmaps(texture.Id, texture.Width, texture.Height);
    }

    public void BeginFrame(Color background)
    {
        var bytes = SpriteBatch.Premultiply(background.WithAlpha(1));
        var size = host.WindowSize;
        Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), 255);
        Rlgl.ClearScreenBuffers();
    }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableScissorTest();
        buffers[nextBuffers].Fill(vertices, indices);
        nextBuffers = (nextBuffers + 1) % buffers.Length;
        DrawCall last = default;
        foreach (ref readonly var call in calls)
        {
            if (call.Clip.Area is not { Width: > 0, Height: > 0 })
                continue;
            Follow(call, last);
            Rlgl.DrawVertexArrayElements(call.FirstIndex, call.IndexCount, null);
            last = call;
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    public void BeginLayer(Rect area)
    {
        Rlgl.EnableScissorTest();
        ShowOnly(area);
        layer.Begin((int)host.WindowSize.X, (int)host.WindowSize.Y);
    }

    public Texture EndLayer() => layer.End();

    public byte[] ReadWindow(out int width, out int height)
    {
        (width, height) = ((int)host.WindowSize.X, (int)host.WindowSize.Y);
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        byte[] copy = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        Raylib.MemFree(pixels);
        return copy;
    }

    /// <summary>The window takes all textures with it; those that are disposed later must not free foreign ones.</summary>
    public void Close() => isClosed = true;

    void Free(uint texture)
    {
        if (!isClosed)
            Rlgl.UnloadTexture(texture);
    }

    /// <summary>Changes only what is different from the last call: each change costs the driver time.</summary>
    void Follow(in DrawCall call, in DrawCall last)
    {
        var shader = ShaderFor(call);
        bool isFirst = last.Texture == null;
        bool isOtherShader = isFirst || shader != ShaderFor(last);
        if (isOtherShader)
            shader.Use();
        if (isOtherShader || call.View != last.View)
            shader.SetView(call.View);
        if (isFirst || call.Clip != last.Clip)
            SetClip(call.Clip);
        if (call.Texture == last.Texture)
            return;
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(call.Texture.Id);
    }

    SpriteShader ShaderFor(in DrawCall call) => call.Clip.Mask != null ? masked : call.HasEffects ? colouring : plain;

    void SetClip(in Clip clip)
    {
        ShowOnly(clip.Area);
        if (clip.Mask is not { } mask)
            return;
        masked.SetMask(clip);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(mask.Id);
        Rlgl.ActiveTextureSlot(0);
    }

    /// <param name="area">From -1 to 1 on both axes.</param>
    void ShowOnly(Rect area)
    {
        var half = host.WindowSize / 2;
        var min = (area.Min + Vector2.One) * half;
        var max = (area.Max + Vector2.One) * half;
        int left = (int)MathF.Round(min.X), bottom = (int)MathF.Round(min.Y);
        Rlgl.Scissor(left, bottom, (int)MathF.Round(max.X) - left, (int)MathF.Round(max.Y) - bottom);
    }

    static void MakeMipmaps(uint texture, int width, int height)
    {
        int levels;
        Rlgl.GenTextureMipmaps(texture, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint FindFunction(byte* name) => SDL.SDL3.SDL_GL_GetProcAddress(name);
}
