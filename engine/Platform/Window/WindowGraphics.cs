namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

/// <summary>Draws into the window through vertex buffers and one shader.</summary>
sealed unsafe class WindowGraphics : IGraphicsDevice
{
    const int Vec2Uniform = 1;

    readonly WindowHost host;
    readonly VertexBuffers[] buffers = new VertexBuffers[4];
    readonly uint shader;
    readonly int viewX, viewY, viewOrigin;
    int nextBuffers;
    bool isClosed;

    /// <summary>The window must be open.</summary>
    public WindowGraphics(WindowHost host)
    {
        this.host = host;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Rlgl.LoadExtensions((delegate* unmanaged[Cdecl]<byte*, nint>)&FindFunction);
        Rlgl.GlInit(1, 1);
        shader = LoadShader("sprite");
        (viewX, viewY, viewOrigin) = (Uniform("viewX"), Uniform("viewY"), Uniform("viewOrigin"));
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
        Rlgl.EnableShader(shader);
        Rlgl.ActiveTextureSlot(0);
        buffers[nextBuffers].Fill(vertices, indices);
        nextBuffers = (nextBuffers + 1) % buffers.Length;
        foreach (ref readonly var call in calls)
        {
            SetView(call.View);
            Rlgl.EnableTexture(call.Texture.Id);
            Rlgl.DrawVertexArrayElements(call.FirstIndex, call.IndexCount, null);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    public byte[] ReadWindow(out int width, out int height)
    {
        (width, height) = ((int)host.WindowSize.X, (int)host.WindowSize.Y);
        byte* pixels = (byte*)Rlgl.ReadScreenPixels(width, height);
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

    void SetView(in Affine view)
    {
        Vector2 x = new(view.XX, view.XY), y = new(view.YX, view.YY), origin = view.Origin;
        Rlgl.SetUniform(viewX, &x, Vec2Uniform, 1);
        Rlgl.SetUniform(viewY, &y, Vec2Uniform, 1);
        Rlgl.SetUniform(viewOrigin, &origin, Vec2Uniform, 1);
    }

    static void MakeMipmaps(uint texture, int width, int height)
    {
        int levels;
        Rlgl.GenTextureMipmaps(texture, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
    }

    int Uniform(string name)
    {
        using var text = name.ToUtf8Buffer();
        return Rlgl.GetLocationUniform(shader, text.AsPointer());
    }

    static uint LoadShader(string name)
    {
        using var vertex = ReadResource(name + ".vert").ToUtf8Buffer();
        using var fragment = ReadResource(name + ".frag").ToUtf8Buffer();
        return Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint FindFunction(byte* name) => SDL.SDL3.SDL_GL_GetProcAddress(name);

    static string ReadResource(string name)
    {
        using var reader = new StreamReader(typeof(WindowGraphics).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    /// <summary>One set is filled while the device may still draw from the others.</summary>
    sealed class VertexBuffers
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
}
