namespace Tessaron.Desktop;

using System.Runtime.CompilerServices;
using Tessaron.Engine;

/// <summary>Ways through the game as a player taps them.</summary>
static class Trip
{
    /// <summary>After so many frames both fades and what came with them are over.</summary>
    const int ChangeFrames = 60;

    /// <summary>Of a fling: so many pushes, so far apart, in canvas units a second.</summary>
    const int Pushes = 10, PushFrames = 15;
    const float Push = 6_000;

    public static IEnumerable<string> Tell(string way, (double Seconds, double Slowest) taken, double most) =>
        [Frames.Tell(way, taken.Seconds, "s", most), Frames.Tell("  its slowest frame", taken.Slowest, "ms", 8)];

    /// <returns>What happens until the other thing can be tapped.</returns>
    public static (double Seconds, double Slowest) Go(string tapped, string awaited) => Go(tapped, () => ScriptTarget.Find(awaited) != null, awaited);

    public static (double Seconds, double Slowest) Go(string tapped, Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string awaited = "")
    {
        Frames.WaitFor(() => ScriptTarget.Find(tapped) != null, tapped);
        // The screen still fades in.
        Frames.Slowest(ChangeFrames);
        Tap(tapped);
        Frames.Slowest(1);
        return Frames.Watch(isThere, awaited);
    }

    /// <summary>The slowest frame while a list is thrown from end to end and back.</summary>
    public static double Fling(SceneObject screen)
    {
        Frames.Slowest(ChangeFrames);
        var view = screen.GetBelow<ScrollView>()!;
        double slowest = 0;
        foreach (float push in new[] { Push, -Push })
            for (int i = 0; i < Pushes; i++)
            {
                view.Velocity = new(0, push);
                slowest = Math.Max(slowest, Frames.Slowest(PushFrames));
            }
        return slowest;
    }

    public static void Tap(string path)
    {
        var place = ScriptTarget.Find(path)!.Value;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
    }
}
