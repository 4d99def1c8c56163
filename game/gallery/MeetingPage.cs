namespace Tessaron.Gallery;

using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Lets somebody wait at the first gate of the next battle and sends the hero there: "Meetings/FirstBoost", or another of
/// <see cref="NpcType"/>. "Meetings/Revival" offers to call the hero back.
/// </summary>
public sealed class MeetingPage : Component
{
    protected override void OnStarted() => Object.KeepForEver();

    protected override void OnFrame()
    {
        if (Scene.Find<BattleManager>() is not { IsPlayBattle: true } battle || !BattleUtility.I.IsResourceLoadComplete)
            return;
        Object.Destroy();
        if (GalleryMenu.FirstPage == "Revival")
        {
            battle.uIManager.RevivalChoose();
            return;
        }
        if (!Enum.TryParse(GalleryMenu.FirstPage, out NpcType person))
            person = NpcType.SkilledImmigrant;
        var floor = ((BattleStageManager)BattleUtility.I.Stage).FloorData;
        battle.npcManager.SetSuspendData(new() { NpcDataList = [new(floor.StageId, person)] });
        battle.npcManager.OnEndLoadStage(floor);
        battle.enemyManager.AllEnforceDelete();
        battle.npcManager.NpcAppearance();
        battle.PlayerObject.Position = battle.gimmickManager.GetGatePosition();
    }
}
