namespace Tessaron.Engine;

using Silk.NET.OpenGL;

/// <summary>What an upright window shows above and below the picture: its reflection, as soft as mist and darker with distance.</summary>
sealed class WindowStrips(GL gl, WindowGraphics device)
{
    /// <summary>Halvings of the picture: by then no letter can be read any more, but sky and ground are still there.</summary>
    const float Softness = 4.5f;

    static readonly Color near = new(0.52f, 0.52f, 0.52f), far = new(0.1f, 0.1f, 0.1f);
    static readonly ushort[] indices = [0, 1, 2, 2, 1, 3];

    readonly Vertex[] vertices = new Vertex[4];
    readonly DrawCall[] calls = new DrawCall[1];
    Texture? picture;

    /// <summary>Takes the finished picture out of the window.</summary>
    public void Read(int width, int height, int bottom)
    {
        if (picture == null || picture.Width != width || picture.Height != height)
        {
            picture?.Dispose();
            picture = device.CreateTexture(width, height, [], mipmaps: true);
            calls[0] = new(picture, Affine.Identity, Clip.None, false, 0, indices.Length);
        }
        gl.BindTexture(TextureTarget.Texture2D, picture.Id);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, Softness);
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, bottom, (uint)width, (uint)height);
        gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>Upside down, in the place of a whole picture that would lie above or below the real one.</summary>
    public void Draw(bool isAbove)
    {
        var (lower, upper) = isAbove ? (near, far) : (far, near);
        for (int i = 0; i < vertices.Length; i++)
        {
            int x = i % 2, y = i / 2;
            vertices[i] = new() { Position = new(2 * x - 1, 2 * y - 1), TexturePlace = new(x, 1 - y), Color = SpriteBatch.Premultiply(y == 0 ? lower : upper) };
        }
        device.DrawNow(vertices, indices, calls);
    }
}
