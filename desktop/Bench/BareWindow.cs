/*
 * Opens a second SDL window with an OpenGL renderer of its own and draws one blank square picture
 * into it at given places and angles. A frame runs from BeginFrame through the calls of Draw to
 * EndFrame, and GiveBack then makes the game's context current again. The constructor and Dispose
 * give it back themselves.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using SDL;
using static SDL.SDL3;

/// <summary>A second window, in which SDL's own renderer draws one small picture many times.</summary>
sealed unsafe class BareWindow : IDisposable
{
    readonly int side;
    /// <summary>
    /// Noted before the constructor's body runs, because the new renderer makes its own context
    /// current.
    /// </summary>
    readonly SDL_Window* window, gameWindow = SDL_GL_GetCurrentWindow();
    readonly SDL_GLContextState* gameContext = SDL_GL_GetCurrentContext();
    readonly SDL_Renderer* renderer;
    readonly SDL_Texture* picture;

    /// <summary>The game's window must be open.</summary>
    public BareWindow(int width, int height, int side)
    {
        this.side = side;
        window = SDL_CreateWindow("Bare", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        renderer = SDL_CreateRenderer(window, "opengl");
        if (renderer == null)
            throw new IOException($"SDL can't draw: {SDL_GetError()}");
        picture = SDL_CreateTexture(renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, side, side);
        // Four zero bytes for each pixel, so all is transparent; with a side of 4 a row takes 16
        // bytes.
        fixed (byte* clear = new byte[side * side * 4])
            SDL_UpdateTexture(picture, null, (nint)clear, side * 4);
        SDL_SetTextureBlendMode(picture, (SDL_BlendMode)SDL_BLENDMODE_BLEND_PREMULTIPLIED);
        GiveBack();
    }

    public void BeginFrame()
    {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
    }

    public void Draw(Vector2 corner, float degrees)
    {
        var place = new SDL_FRect { x = corner.X, y = corner.Y, w = side, h = side };
        SDL_RenderTextureRotated(renderer, picture, null, &place, degrees, null, SDL_FlipMode.SDL_FLIP_NONE);
    }

    public void EndFrame() => SDL_RenderPresent(renderer);

    /// <summary>The renderer draws in a context of its own; the game expects its own.</summary>
    public void GiveBack() => SDL_GL_MakeCurrent(gameWindow, gameContext);

    public void Dispose()
    {
        // This frees the renderer's textures too, so the picture needs no call of its own.
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
        GiveBack();
    }
}
