namespace Tessaron.Desktop;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>How long a player who stands at Home waits for the first fight of a world.</summary>
static class WorldBench
{
    public static IEnumerable<string> Enter()
    {
        for (int world = 1; world <= 2; world++)
        {
            DataStore.Stage.SaveStage(new() { Id = world, Difficulty = 1, StageKind = StageKind.NormalStage });
            DataStore.Stage.SaveSelectStage(world);
            Director.I.UserCommon.SetMaxStamina();
            MenuBench.Wait(SceneName.MainMenu);
            Trip.Go("PlayStage/Play", "Go");
            yield return Frames.Tell($"from a tap to the first step in world {world}", Trip.Go("Go", static () => Scene.Find<BattleManager>() is { IsPlayBattle: true }).Seconds, "s", 2);
            DataStore.Battle.DeleteSuspendBattleData();
        }
        MenuBench.Wait(SceneName.MainMenu);
    }
}
