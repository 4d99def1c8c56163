namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A running game with a canvas of 1136 × 640 units, a pixel each, and a finger to touch it.</summary>
public sealed class TestCanvas : IDisposable
{
    readonly RunningGame game = new();

    public TestCanvas()
    {
        new SceneObject("Camera").Add<Camera>();
        Root = new("Canvas");
        Root.Add<Canvas>();
        Run();
    }

    public SceneObject Root { get; }

    public double FrameSeconds { set => game.Host.FrameSeconds = value; }

    /// <summary>An object that stops taps; its lower left corner stands at a place seen from that of its parent.</summary>
    public SceneObject AddBox(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent ?? Root);
        var rect = box.Add<CanvasRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (default, default, default);
        (rect.Offset, rect.SizeDelta) = (new(x, y), new(width, height));
        box.Add<Image>();
        return box;
    }

    public void Run(int frames = 1) => game.Run(frames);

    public void Press(float x, float y, int finger = 0)
    {
        InputFeed.Touch(finger, new(x, y));
        Run();
    }

    public void Move(float x, float y, int finger = 0)
    {
        InputFeed.MoveTouch(finger, new(x, y));
        Run();
    }

    public void Release(float x, float y, int finger = 0)
    {
        InputFeed.EndTouch(finger, new(x, y));
        Run();
    }

    public void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    /// <summary>Presses at one place and moves to another within so many frames, without letting go.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 5)
    {
        Press(from.X, from.Y);
        for (int i = 1; i <= frames; i++)
        {
            var at = from + (to - from) * i / frames;
            Move(at.X, at.Y);
        }
    }

    public void Dispose() => game.Dispose();
}
