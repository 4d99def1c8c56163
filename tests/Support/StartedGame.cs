namespace Tessaron.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>The game with its root object, before any of its scenes: just a camera and a canvas to put things on.</summary>
public sealed class StartedGame : IDisposable
{
    /// <param name="isKnown">Whether the player has been in the menu before, which saves the time of a first login.</param>
    public StartedGame(bool isKnown = false)
    {
        Files = new(isKnown);
        Canvas = new();
        GameStart.Prepare(Files.Path);
        Log.Enabled = true;
        Web.Use(new InsideServers(Files.Path));
        Run();
    }

    /// <summary>Whether fingers are kept off while something moves.</summary>
    public static bool IsCovered => Director.I.Overlay.IsCovered;

    public PlayerFiles Files { get; }
    public TestCanvas Canvas { get; }

    public void Run(int frames = 1) => Canvas.Run(frames);

    /// <summary>Runs until something has happened.</summary>
    /// <param name="awaited">Names it, should it never happen.</param>
    public void RunUntil(Func<bool> condition, int mostFrames = 500, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        for (int frame = 0; !condition(); frame++)
            if (frame < mostFrames)
                Run();
            else
                throw new TimeoutException($"{mostFrames} frames never came to this: {awaited}\n{LoggedErrors.All}");
    }

    /// <summary>At one place, whatever the first click brings there.</summary>
    /// <param name="pause">Frames after each click.</param>
    public void DoubleClick(Vector2 place, int pause = 15)
    {
        for (int click = 0; click < 2; click++)
        {
            Canvas.Tap(place.X, place.Y);
            Run(pause);
        }
    }

    public void PressBack() => Press(Key.Escape);

    public void Press(Key key)
    {
        InputFeed.Press(key, true);
        Run();
        InputFeed.Press(key, false);
        Run();
    }

    public void Dispose()
    {
        Canvas.Dispose();
        // Not before: a call of the last frame would still go out to the network, and its fault would be told during the next test.
        Web.UseNetwork();
        Files.Dispose();
    }
}
