namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Begins as every player does, with all questions, lessons and guides. Back from the first basket one has cleared the first world,
/// has resin for the market, and so much experience that all features open.
/// </summary>
public sealed class NewcomerPage : Component
{
    /// <summary>Of each kind.</summary>
    const int Resin = 60;

    const int Gold = 60_000, Experience = 7_000;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    protected override void OnFrame()
    {
        if (Scene.IsChanging || MainMenuManager.IsNull || MainMenuAsyncManager.IsUnderWay || !MainMenuTutorialManager.I.CheckGachaDeckEditToHomeTutorial())
            return;
        DataStore.Stage.SaveStage(new() { Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1, IsGetReward = true });
        var road = ItemPatternBehaviourManager.I;
        var resin = road.ItemDataDic.Values.Where(item => item.ItemType == ItemType.Material).Select(item => new ItemPatternData(item.ItemType, item.Id, Resin));
        road.AddItemToUser([.. resin, new(ItemType.Money, 0, Gold), new(ItemType.StatusUp, (int)ItemKind.HpSeed, 1)]);
        Director.I.UserCommon.AddExperience(Experience, road.AddItemToUser);
        // As after a climb: new ranks were seen at its end.
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Object.Destroy();
    }
}
