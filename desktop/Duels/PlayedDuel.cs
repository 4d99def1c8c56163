namespace Tessaron.Desktop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp;
using Tessaron.Pvp.Proof;
using Tessaron.Util;

/// <summary>Runs one duel from its hand-over to its result, or its replay.</summary>
static class PlayedDuel
{
    /// <summary>Seconds of the game after which nobody waits for an end any longer.</summary>
    const double LongestDuel = 400;

    /// <param name="ready">The duel stands, and the entrance begins.</param>
    /// <returns>Its whole record.</returns>
    public static PvpReplayLogData Play(PvpDeliveryTempData delivery, Action<PvpManager> ready)
    {
        Director.I.TempData.Add(TempKey.ToPvpBattle, delivery);
        return Run(ready);
    }

    /// <returns>The first thing that wasn't as in the duel; null when all was.</returns>
    public static string? Repeat(PvpReplayLogData record, Stream trace)
    {
        Director.I.TempData.Add(TempKey.ToPvpReplay, (record, WatchPlayerType.MainPlayer));
        using var comparison = MatchTrace.Compare(trace);
        Run(comparison.Follow);
        return comparison.Difference;
    }

    static PvpReplayLogData Run(Action<PvpManager> ready)
    {
        var before = Scene.Find<PvpManager>();
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        PvpManager? duel = null;
        double end = Time.RealNow + LongestDuel;
        while (duel?.uIManager.IsResult != true)
        {
            GameLoop.RunFrame();
            if (duel == null && Scene.Find<PvpManager>() is { } found && found != before)
            {
                duel = found;
                ready(duel);
            }
            if (Time.RealNow > end)
                throw new TimeoutException("A duel doesn't end.");
        }
        return duel.PvpBattleData;
    }
}
