namespace Tessaron.Desktop;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>How long a player who stands at Home waits for the first fight of a world.</summary>
static class WorldBench
{
    /// <summary>Those that players can enter.</summary>
    internal static int[] Worlds => [.. DataStore.StageName.LoadNormalMaster().Select(row => row.Id).Distinct().Order()];

    public static IEnumerable<string> Enter()
    {
        foreach (int world in Worlds)
        {
            Stand(world);
            Trip.Go("PlayStage/Play", "Go");
            yield return Frames.Tell($"from a tap to the first step in world {world}", Trip.Go("Go", static () => Scene.Find<BattleManager>() is { IsPlayBattle: true }).Seconds, "s", 2);
            DataStore.Battle.DeleteSuspendBattleData();
        }
        MenuBench.Wait(SceneName.MainMenu);
    }

    /// <summary>Before the way into a world, rested enough for it.</summary>
    internal static void Stand(int world)
    {
        DataStore.Stage.SaveStage(new() { Id = world, Difficulty = 1, StageKind = StageKind.NormalStage });
        DataStore.Stage.SaveSelectStage(world);
        Director.I.UserCommon.SetStamina(Director.I.UserCommon.MaxStamina);
        MenuBench.Wait(SceneName.MainMenu);
    }
}
