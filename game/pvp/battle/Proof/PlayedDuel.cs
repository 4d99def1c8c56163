namespace Tessaron.Pvp.Proof;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Runs duels to their result without anybody who looks on, for those who count or compare them.</summary>
public static class PlayedDuel
{
    /// <summary>Real seconds of the game, from the entrance on, after which nobody waits for an end any longer.</summary>
    const double LongestDuel = 1000;

    /// <param name="ready">The duel stands, and its entrance begins.</param>
    /// <param name="disturb">Called before each frame with what is there by then.</param>
    /// <returns>The whole record.</returns>
    public static PvpReplayLogData Play(PvpDeliveryTempData delivery, Action<PvpManager> ready, Action<PvpManager?>? disturb = null)
    {
        Director.I.TempData.Add(TempKey.ToPvpBattle, delivery);
        return Run(ready, disturb);
    }

    /// <summary>Sees a duel again.</summary>
    /// <param name="trace">What was taken down of it.</param>
    /// <param name="ready">Whatever else was done to the duel must be done again.</param>
    /// <returns>The first thing that wasn't the same; null when all was.</returns>
    public static string? Repeat(PvpReplayLogData record, Stream trace, WatchPlayerType watch = WatchPlayerType.MainPlayer, Action<PvpManager?>? disturb = null, Action<PvpManager>? ready = null)
    {
        Director.I.TempData.Add(TempKey.ToPvpReplay, (record, watch));
        using var comparison = MatchTrace.Compare(trace);
        Run(comparison.Follow + ready, disturb);
        return comparison.End();
    }

    static PvpReplayLogData Run(Action<PvpManager> ready, Action<PvpManager?>? disturb)
    {
        var before = Scene.Find<PvpManager>();
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        PvpManager? duel = null;
        for (double begin = 0; duel?.uIManager.IsResult != true;)
        {
            disturb?.Invoke(duel);
            GameLoop.RunFrame();
            if (duel == null && Scene.Find<PvpManager>() is { } found && found != before)
            {
                duel = found;
                ready(duel);
            }
            // Where nobody waits for files, any number of frames may pass until they have come.
            if (duel is not { IsFadeIn: true })
                begin = Time.RealNow;
            if (Time.RealNow > begin + LongestDuel || duel == null && !Director.I.Scene.IsSceneChange)
                throw new TimeoutException("The duel doesn't end.");
        }
        return duel.PvpBattleData;
    }
}
