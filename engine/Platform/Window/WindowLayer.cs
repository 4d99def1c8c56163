namespace Tessaron.Engine;

using Raylib_cs;

/// <summary>A clear picture as large as the window, drawn onto in its place.</summary>
sealed unsafe class WindowLayer
{
    uint frame;
    Texture? picture;

    public void Begin(int width, int height)
    {
        if (picture == null || picture.Width != width || picture.Height != height)
            Make(width, height);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    public Texture End()
    {
        Rlgl.DisableFramebuffer();
        return picture!;
    }

    void Make(int width, int height)
    {
        if (picture != null)
            Rlgl.UnloadFramebuffer(frame);
        picture?.Dispose();
        uint id = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        picture = new(id, width, height, Rlgl.UnloadTexture);
        frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }
}
