namespace Tessaron.Desktop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>Whoever stands at Home goes to the duels, looks for a rival, changes the basket on the way and comes home again.</summary>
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
        yield return Frames.Tell("from a tap on Home through the gate to the duels", Go("Duel", "Find"), "s", 2);
        yield return Frames.Tell("the lobby at rest allocates each frame", MenuBench.AllocateAtRest(), "B", 0);
        yield return Frames.Tell("from a tap to the ranking", Go("Shortcuts/Ranking", "Board/Frame/Back"), "s", 0.7);
        yield return Frames.Tell("the slowest frame of a fling over a hundred players", FlingBoard(), "ms", 8);
        Go("Board/Frame/Back", "Find");
        yield return Frames.Tell("from a tap to three rivals", Go("Find", "Lanterns/Row/0/Dare"), "s", 0.7);
        Go("Rivals/Frame/Back", "Find");
        Frames.Slowest(ChangeFrames);
        Tap("Find");
        yield return Frames.Tell("the slowest frame on the way to them", Frames.Slowest(ChangeFrames), "ms", 8);
        Go("Lanterns/Row/0/Dare", "Pack");
        Go("Pack", "Plate/Choose");
        yield return Frames.Tell("from the basket back to the same rival", Go("Frame/Back", "Start"), "s", 1);
        MenuBench.Wait(SceneName.MainMenu);
    }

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

    /// <returns>The seconds until the other thing can be tapped.</returns>
    static double Go(string tapped, string awaited)
    {
        Frames.WaitFor(() => ScriptTarget.Find(tapped) != null);
        // The screen still fades in.
        Frames.Slowest(ChangeFrames);
        Tap(tapped);
        Frames.Slowest(1);
        return Frames.WaitFor(() => ScriptTarget.Find(awaited) != null);
    }

    static void Tap(string path)
    {
        var place = ScriptTarget.Find(path)!.Value;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
    }
}
