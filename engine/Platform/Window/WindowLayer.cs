/*
 * Redirects drawing into a transparent texture between Begin and End, reusing one framebuffer and
 * replacing the texture only when the requested size changes.
 */
namespace Tessaron.Engine;

using Silk.NET.OpenGL;

/// <summary>A clear picture as large as the window, drawn onto in its place.</summary>
sealed class WindowLayer(GL gl, IGraphicsDevice device)
{
    readonly uint frame = gl.GenFramebuffer();
    Texture? picture;

    public void Begin(int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        // Make attaches the texture to the bound framebuffer, so the binding must come first.
        if (picture == null || picture.Width != width || picture.Height != height)
            Make(width, height);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>
    /// Null without an earlier Begin; the next Begin clears this same texture, or disposes it if
    /// the size differs.
    /// </summary>
    public Texture End()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        return picture!;
    }

    void Make(int width, int height)
    {
        picture?.Dispose();
        picture = device.CreateTexture(width, height, []);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, picture.Id, 0);
    }
}
