namespace Tessaron.Desktop;

using Tessaron.Autoplay;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What climbs leave behind for somebody who plays all evening: a scene that is still held would be many megabytes.</summary>
static class MemoryBench
{
    const int Climbs = 4, FramesOfClimb = 1000, FramesAtHome = 60;
    const double Megabyte = 1 << 20;

    public static string Climb()
    {
        using var menu = new MenuBench();
        int world = WorldBench.Worlds[0];
        // The first climbs fill what is kept on purpose.
        ClimbIn(world);
        double before = ClimbIn(world), after = before;
        for (int climb = 0; climb < Climbs; climb++)
            after = ClimbIn(world);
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

    /// <returns>The megabytes that are held when the player is home again.</returns>
    static double ClimbIn(int world)
    {
        WorldBench.Stand(world);
        var player = new Autoplayer();
        int played = 0;
        Frames.WaitFor(() =>
        {
            player.Advance();
            return Scene.Find<BattleManager>() is { IsPlayBattle: true } && ++played > FramesOfClimb;
        }, "a whole climb");
        DataStore.Battle.DeleteSuspendBattleData();
        MenuBench.Wait(SceneName.MainMenu);
        Frames.Slowest(FramesAtHome);
        Assets.ReleaseUnused(isAtOnce: true);
        return GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
    }
}
