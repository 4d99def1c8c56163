namespace Tessaron.Desktop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>Whoever stands at Home goes to the duels, looks for a rival, changes the basket on the way, leaves the match at once and comes home again.</summary>
static class LobbyBench
{
    /// <summary>After so many frames both fades and what came with them are over.</summary>
    const int ChangeFrames = 60;

    /// <summary>Of a fling: so many pushes, so far apart, in canvas units a second.</summary>
    const int Pushes = 10, PushFrames = 15;
    const float Push = 6_000;

    public static IEnumerable<string> Visit()
    {
        MenuBench.Wait(SceneName.MainMenu);
        foreach (string line in Tell("from a tap on Home through the gate to the duels", Go("Duel", "Find"), 2))
            yield return line;
        yield return Frames.Tell("the lobby at rest allocates each frame", MenuBench.AllocateAtRest(), "B", 0);
        foreach (string line in Tell("from a tap to the ranking", Go("Shortcuts/Ranking", "Board/Frame/Back"), 0.7))
            yield return line;
        yield return Frames.Tell("the slowest frame of a fling over a hundred players", FlingBoard(), "ms", 8);
        Go("Board/Frame/Back", "Find");
        foreach (string line in Tell("from a tap to three rivals", Go("Find", "Lanterns/Row/0/Dare"), 0.7))
            yield return line;
        Go("Lanterns/Row/0/Dare", "Pack");
        Go("Pack", "Plate/Choose");
        foreach (string line in Tell("from the basket back to the same rival", Go("Frame/Back", "Start"), 1))
            yield return line;
        Go("Start", "PauseButton/Stop");
        Go("PauseButton/Stop", "Foot/Leave");
        Go("Foot/Leave", "Buttons/Button");
        foreach (string line in Tell("from a match back to the duels", Go("Buttons/Button", "Find"), 1))
            yield return line;
        MenuBench.Wait(SceneName.MainMenu);
    }

    static IEnumerable<string> Tell(string way, (double Seconds, double Slowest) taken, double most) =>
        [Frames.Tell(way, taken.Seconds, "s", most), Frames.Tell("  its slowest frame", taken.Slowest, "ms", 8)];

    /// <summary>From end to end and back.</summary>
    static double FlingBoard()
    {
        Frames.Slowest(ChangeFrames);
        var view = Scene.Find<PvpRankingManager>()!.Object.GetBelow<ScrollView>()!;
        double slowest = 0;
        foreach (float push in new[] { Push, -Push })
            for (int i = 0; i < Pushes; i++)
            {
                view.Velocity = new(0, push);
                slowest = Math.Max(slowest, Frames.Slowest(PushFrames));
            }
        return slowest;
    }

    /// <returns>What happens until the other thing can be tapped.</returns>
    static (double Seconds, double Slowest) Go(string tapped, string awaited)
    {
        Frames.WaitFor(() => ScriptTarget.Find(tapped) != null);
        // The screen still fades in.
        Frames.Slowest(ChangeFrames);
        Tap(tapped);
        Frames.Slowest(1);
        return Frames.Watch(() => ScriptTarget.Find(awaited) != null);
    }

    static void Tap(string path)
    {
        var place = ScriptTarget.Find(path)!.Value;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
    }
}
