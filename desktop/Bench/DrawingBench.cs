namespace Tessaron.Desktop;

using System.Numerics;
using Raylib_cs;
using Tessaron.Engine;
using Color = Tessaron.Engine.Color;

/// <summary>Drawing thousands of small turned sprites, so that the machine's fill rate plays no part.</summary>
sealed class DrawingBench : IDisposable
{
    const int Count = 10_000, Side = 4;

    readonly WindowHost host = new("Measuring", 1136, 640);
    readonly SpriteBatch batch;
    readonly Texture texture;
    readonly Affine[] places = new Affine[Count];

    public DrawingBench()
    {
        GameLoop.Start(host);
        SDL.SDL3.SDL_GL_SetSwapInterval(0);
        batch = new(host.Graphics) { View = new(2f / 1136, 0, 0, 2f / 640, -1, -1) };
        texture = host.Graphics.CreateTexture(Side, Side, new byte[Side * Side * 4]);
        for (int i = 0; i < Count; i++)
            places[i] = Affine.From(PositionOf(i), i, Vector2.One);
    }

    public IEnumerable<Measurement> Measurements => [new("draw 10,000 sprites", DrawOurs, DrawBare)];

    public void Dispose() => GameLoop.Stop();

    static Vector2 PositionOf(int sprite) => new(sprite % 1136, sprite * 7 % 640);

    void DrawOurs()
    {
        host.Graphics.BeginFrame(Color.Black);
        for (int i = 0; i < Count; i++)
            batch.Draw(texture, new(0, 0, Side, Side), new(0, 0, Side, Side), places[i], Color.White);
        batch.Flush();
        host.EndFrame();
    }

    void DrawBare()
    {
        host.Graphics.BeginFrame(Color.Black);
        var picture = new Texture2D { Id = texture.Id, Width = Side, Height = Side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(Matrix4x4.CreateOrthographicOffCenter(0, 1136, 640, 0, -1, 1)));
        for (int i = 0; i < Count; i++)
        {
            var at = PositionOf(i);
            Raylib.DrawTexturePro(picture, new(0, 0, Side, Side), new(at.X, at.Y, Side, Side), Vector2.Zero, i, Raylib_cs.Color.White);
        }
        Rlgl.DrawRenderBatchActive();
        host.EndFrame();
    }
}
