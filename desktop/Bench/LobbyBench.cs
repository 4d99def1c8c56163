/*
 * Walks through the duels by taps and times the steps a player waits for. Each Go taps its first
 * button and waits for its second, which is mostly the one the next step taps, so the steps can't
 * be reordered or left out. It begins and ends at Home, where MenuBench goes on.
 */
namespace Tessaron.Desktop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using static Trip;

/// <summary>Whoever stands at Home goes to the duels, looks for a rival, changes the basket on the way, leaves the match at once and comes home again.</summary>
static class LobbyBench
{
    public static IEnumerable<string> Visit()
    {
        MenuBench.Wait(SceneName.MainMenu);
        foreach (string line in Tell("from a tap on Home through the gate to the duels", Go("Duel", "Find"), 2))
            yield return line;
        yield return Frames.Tell("the lobby at rest allocates each frame", MenuBench.AllocateAtRest(), "B", 0);
        foreach (string line in Tell("from a tap to the ranking", Go("Shortcuts/Ranking", "Board/Frame/Back"), 0.7))
            yield return line;
        yield return Frames.Tell("the slowest frame of a fling over a hundred players", Fling(Scene.Find<PvpRankingManager>()!.Object), "ms", 8);
        // Returns to the lobby unmeasured, because the search for rivals starts from its button.
        Go("Board/Frame/Back", "Find");
        foreach (string line in Tell("from a tap to three rivals", Go("Find", "Lanterns/Row/0/Dare"), 0.7))
            yield return line;
        Go("Lanterns/Row/0/Dare", "Pack");
        Go("Pack", "Plate/Choose");
        foreach (string line in Tell("from the basket back to the same rival", Go("Frame/Back", "Start"), 1))
            yield return line;
        // Starts the match only to leave it through the pause, so that the way back can be timed.
        Go("Start", "PauseButton/Stop");
        Go("PauseButton/Stop", "Foot/Leave");
        Go("Foot/Leave", "Buttons/Button");
        foreach (string line in Tell("from a match back to the duels", Go("Buttons/Button", "Find"), 1))
            yield return line;
        MenuBench.Wait(SceneName.MainMenu);
    }
}
