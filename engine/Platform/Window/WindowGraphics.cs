namespace Tessaron.Engine;

using System.Numerics;
using Silk.NET.OpenGL;
using static SDL.SDL3;

/// <summary>Draws into the window through vertex buffers and one shader.</summary>
sealed unsafe class WindowGraphics : IGraphicsDevice
{
    /// <summary>In levels: pictures drawn smaller keep crisp outlines, and don't flicker yet.</summary>
    const float SharperMipmaps = -0.5f;

    readonly WindowHost host;
    readonly GL gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    readonly VertexBuffers[] buffers = new VertexBuffers[4];
    readonly SpriteShader plain, colouring, masked;
    readonly WindowLayer layer;
    readonly WindowStrips strips;
    readonly ShownFrame shown = new();
    int nextBuffers, draws;
    Color background;

    /// <summary>The next frame looks different, even if the same is drawn.</summary>
    bool isStale;

    /// <summary>The window has been cleared for this frame.</summary>
    bool isBegun;

    /// <summary>So far this frame is the one that the window shows, and nothing was drawn.</summary>
    bool isHeldBack;

    /// <summary>Where the picture begins in what is drawn onto now, in pixels above its lower edge.</summary>
    int bottom;

    bool isClosed;

    public int LongestSide { get; }
    public bool IsResting { get; set; }

    /// <summary>The window must be open.</summary>
    public WindowGraphics(WindowHost host)
    {
        this.host = host;
        LongestSide = gl.GetInteger(GetPName.MaxTextureSize);
        (plain, colouring, masked) = (new(gl, false, false), new(gl, true, false), new(gl, true, true));
        for (int i = 0; i < buffers.Length; i++)
            buffers[i] = new(gl);
        layer = new(gl, this);
        strips = new(gl, this);
        gl.Enable(EnableCap.ScissorTest);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public Texture CreateTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false)
    {
        // Without pixels most drivers leave in it what their memory held before.
        uint id = MakeTexture(width, height, pixels.IsEmpty ? new byte[width * height * 4] : pixels, mipmaps, wraps);
        if (mipmaps)
            gl.GenerateMipmap(TextureTarget.Texture2D);
        return new(id, width, height, Free);
    }

    public Texture CreateTexture(PackedImage image)
    {
        uint id = MakeTexture(image.Width, image.Height, [], mipmaps: true);
        image.Unpack((top, height, pixels) => Fill(0, top, image.Width, height, pixels));
        gl.GenerateMipmap(TextureTarget.Texture2D);
        return new(id, image.Width, image.Height, Free);
    }

    public void UpdateTexture(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        isStale = true;
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        Fill(x, y, width, height, pixels);
    }

    public void BeginFrame(Color background)
    {
        // Only frames that are drawn at one go are compared.
        isStale |= draws != 1 || background != this.background;
        (this.background, draws, isBegun, isHeldBack) = (background, 0, false, false);
    }

    /// <summary>The window has lost its picture, or has another size.</summary>
    public void Renew() => isStale = true;

    /// <summary>False if the window shows this frame already.</summary>
    public bool EndFrame()
    {
        if (IsResting)
        {
            // The driver would keep all textures that are filled or freed meanwhile.
            gl.Flush();
            return false;
        }
        if (isHeldBack)
            return false;
        Begin();
        FillStrips();
        return true;
    }

    /// <summary>Leaves it bound, and its smaller levels to whoever fills it.</summary>
    uint MakeTexture(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool wraps = false)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        // Before the pixels, or the driver makes room for smaller levels that never come.
        var edge = wraps ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        Set(TextureParameterName.TextureWrapS, (int)edge);
        Set(TextureParameterName.TextureWrapT, (int)edge);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(TextureParameterName.TextureMinFilter, (int)(mipmaps ? TextureMinFilter.LinearMipmapLinear : TextureMinFilter.Linear));
        if (mipmaps)
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, SharperMipmaps);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return id;

        void Set(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2D, name, value);
    }

    /// <summary>Of the bound texture.</summary>
    void Fill(int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);

    /// <summary>Clears the window, and draws what was held back.</summary>
    void Begin()
    {
        if (isBegun)
            return;
        isBegun = true;
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
        BeginAt(host.StripHeight);
        ShowOnly(Clip.None.Area);
        gl.ClearColor(background.R, background.G, background.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (isHeldBack)
            DrawNow(shown.Vertices, shown.Indices, shown.Calls);
        isHeldBack = false;
    }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls)
    {
        if (IsResting)
            return;
        if (draws++ == 0 && !isBegun)
        {
            isHeldBack = !isStale && shown.IsSame(vertices, indices, calls);
            isStale = false;
            if (isHeldBack)
                return;
            shown.Remember(vertices, indices, calls);
        }
        Begin();
        DrawNow(vertices, indices, calls);
    }

    internal void DrawNow(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<DrawCall> calls)
    {
        buffers[nextBuffers].Fill(vertices, indices);
        nextBuffers = (nextBuffers + 1) % buffers.Length;
        DrawCall last = default;
        foreach (ref readonly var call in calls)
        {
            if (call.Clip.Area is not { Width: > 0, Height: > 0 })
                continue;
            Follow(call, last);
            gl.DrawElements(PrimitiveType.Triangles, (uint)call.IndexCount, DrawElementsType.UnsignedShort, (void*)(call.FirstIndex * sizeof(ushort)));
            last = call;
        }
    }

    public void BeginLayer(Rect area)
    {
        if (!IsResting)
            Begin();
        draws++;
        BeginAt(0);
        ShowOnly(area);
        layer.Begin((int)host.WindowSize.X, (int)host.WindowSize.Y);
    }

    public Texture EndLayer()
    {
        BeginAt(host.StripHeight);
        return layer.End();
    }

    public byte[] ReadWindow(out int width, out int height)
    {
        Begin();
        (width, height) = ((int)host.WindowSize.X, (int)host.WindowSize.Y);
        int row = width * 4;
        byte[] upward = new byte[row * height], pixels = new byte[row * height];
        gl.ReadPixels(0, host.StripHeight, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, upward.AsSpan());
        for (int start = 0; start < pixels.Length; start += row)
            upward.AsSpan(pixels.Length - row - start, row).CopyTo(pixels.AsSpan(start));
        return pixels;
    }

    /// <summary>Goes on with the finished picture where an upright window is higher.</summary>
    void FillStrips()
    {
        if (host.StripHeight == 0)
            return;
        var (width, height) = ((int)host.WindowSize.X, (int)host.WindowSize.Y);
        strips.Read(width, height, host.StripHeight);
        BeginAt(host.StripHeight + height);
        strips.Draw(isAbove: true);
        BeginAt(host.StripHeight - height);
        strips.Draw(isAbove: false);
    }

    /// <summary>The window takes all textures with it; those that are disposed later must not free foreign ones.</summary>
    public void Close() => isClosed = true;

    void Free(uint texture)
    {
        if (!isClosed)
            gl.DeleteTexture(texture);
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
        if (call.Texture != last.Texture)
            gl.BindTexture(TextureTarget.Texture2D, call.Texture.Id);
    }

    SpriteShader ShaderFor(in DrawCall call) => call.Clip.Mask != null ? masked : call.HasEffects ? colouring : plain;

    void SetClip(in Clip clip)
    {
        ShowOnly(clip.Area);
        if (clip.Mask is not { } mask)
            return;
        masked.SetMask(clip);
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.Texture2D, mask.Id);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    void BeginAt(int bottom)
    {
        this.bottom = bottom;
        gl.Viewport(0, bottom, (uint)host.WindowSize.X, (uint)host.WindowSize.Y);
    }

    /// <param name="area">From -1 to 1 on both axes.</param>
    void ShowOnly(Rect area)
    {
        var half = host.WindowSize / 2;
        var min = (area.Min + Vector2.One) * half;
        var max = (area.Max + Vector2.One) * half;
        int left = (int)MathF.Round(min.X), lower = (int)MathF.Round(min.Y);
        gl.Scissor(left, bottom + lower, (uint)((int)MathF.Round(max.X) - left), (uint)((int)MathF.Round(max.Y) - lower));
    }
}
