/*
 * Draws the same 10,000 turned sprites through the engine's batch and through SDL's renderer. Both
 * have a window and an OpenGL context, of which only one is current at a time. DrawOurs expects
 * the game's to be current, and so DrawBare ends by giving it back.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using Silk.NET.OpenGL;
using Tessaron.Engine;
using static SDL.SDL3;
using Color = Tessaron.Engine.Color;
using Texture = Tessaron.Engine.Texture;

/// <summary>Drawing thousands of small turned sprites, so that the machine's fill rate plays no part.</summary>
sealed class DrawingBench : IDisposable
{
    const int Count = 10_000, Side = 4, Width = 1136, Height = 640;

    readonly WindowHost host = new("Measuring", Width, Height);
    readonly GL gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    readonly BareWindow bare;
    readonly SpriteBatch batch;
    readonly Texture texture;
    readonly Affine[] places = new Affine[Count];
    Color background;

    public DrawingBench()
    {
        GameLoop.Start(host);
        // Without this, showing a frame could wait for the display, and that wait would be
        // measured.
        SDL_GL_SetSwapInterval(0);
        // Turns pixels into the range from -1 to 1: x = 1136 becomes 2 - 1 = 1.
        batch = new(host.Graphics) { View = new(2f / Width, 0, 0, 2f / Height, -1, -1) };
        texture = host.Graphics.CreateTexture(Side, Side, new byte[Side * Side * 4]);
        for (int i = 0; i < Count; i++)
            places[i] = Affine.From(PositionOf(i), i, Vector2.One);
        // It notes the context that is current now, so the game's must come first.
        bare = new(Width, Height, Side);
    }

    public IEnumerable<Measurement> Measurements => [new("draw 10,000 sprites", DrawOurs, DrawBare)];

    public void Dispose()
    {
        bare.Dispose();
        GameLoop.Stop();
    }

    /// <summary>
    /// Sprite 1136 starts again at x = 0, with y = 7952 % 640 = 272.
    /// </summary>
    static Vector2 PositionOf(int sprite) => new(sprite % Width, sprite * 7 % Height);

    /// <summary>Waits for the driver, or the other side would pay for this frame.</summary>
    void DrawOurs()
    {
        // The same picture wouldn't be drawn twice.
        background = background == Color.Black ? Color.White : Color.Black;
        host.Graphics.BeginFrame(background);
        for (int i = 0; i < Count; i++)
            batch.Draw(texture, new(0, 0, Side, Side), new(0, 0, Side, Side), places[i], Color.White);
        batch.Flush();
        host.EndFrame();
        gl.Finish();
    }

    void DrawBare()
    {
        bare.BeginFrame();
        for (int i = 0; i < Count; i++)
            bare.Draw(PositionOf(i), i);
        bare.EndFrame();
        // Waits on the current context, so it has to come before GiveBack.
        gl.Finish();
        bare.GiveBack();
    }
}
