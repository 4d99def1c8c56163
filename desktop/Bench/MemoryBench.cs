namespace Tessaron.Desktop;

using Tessaron.Autoplay;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What climbs leave behind for somebody who plays all evening: a scene that is still held would be many megabytes.</summary>
static class MemoryBench
{
    /// <summary>More would cost more stamina than a player has.</summary>
    const int Climbs = 4;

    const int FramesOfClimb = 1000, FramesAtHome = 60;
    const double Megabyte = 1 << 20;

    public static string Climb()
    {
        using var menu = new MenuBench();
        MenuBench.Wait(SceneName.MainMenu);
        // The first climbs fill what is kept on purpose.
        ClimbAndMeasure();
        double before = ClimbAndMeasure(), after = before;
        for (int climb = 0; climb < Climbs; climb++)
            after = ClimbAndMeasure();
        return Frames.Tell("each climb leaves in memory", Math.Max(0, after - before) / Climbs, "MB", 2);
    }

    /// <summary>The same for somebody who goes from world to world.</summary>
    public static string Travel()
    {
        using var menu = new MenuBench();
        int[] worlds = WorldBench.Worlds;
        ClimbIn(worlds[0]);
        double[] held = [.. worlds.Select(ClimbIn)];
        return Frames.Tell("each further world leaves in memory", (held.Max() - held[0]) / (worlds.Length - 1), "MB", 2);
    }

    static double ClimbIn(int world)
    {
        WorldBench.Stand(world);
        return ClimbAndMeasure();
    }

    /// <returns>The megabytes that are held when the player is home again.</returns>
    static double ClimbAndMeasure()
    {
        var player = new Autoplayer();
        for (int played = 0; played < FramesOfClimb; played += Scene.Find<BattleManager>() is { IsPlayBattle: true } ? 1 : 0)
        {
            player.Advance();
            GameLoop.RunFrame();
        }
        DataStore.Battle.DeleteSuspendBattleData();
        MenuBench.Wait(SceneName.MainMenu);
        Frames.Slowest(FramesAtHome);
        Assets.ReleaseUnused(isAtOnce: true);
        return GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
    }
}
