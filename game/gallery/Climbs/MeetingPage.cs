namespace Tessaron.Gallery;

using R3;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>
/// Sends the hero of the next battle to somebody at the first gate: "Meetings/FirstBoost", or another of <see cref="NpcType"/>. "Revival"
/// offers to call the hero back. Several come one after the other: "Meetings/LuckGoddess+Revival".
/// </summary>
public sealed class MeetingPage : Component
{
    const int Gems = 500;

    readonly Queue<string> wanted = new(GalleryMenu.FirstPage.Split('+'));

    /// <summary>Some panels lead to the shop, which asks who is there.</summary>
    protected override void OnStarted()
    {
        Object.KeepForEver();
        UserRestClient.CreateUser("", static account => RestClient.AppApi.Login(new(account.Id, account.Password, 1, 0)).Subscribe(static _ => { }), null);
    }

    protected override void OnFrame()
    {
        if (Scene.Find<BattleManager>() is not { IsPlayBattle: true } battle || !BattleUtility.I.IsResourceLoadComplete || BattleUtility.I.Time.IsStop || battle.npcManager.IsMeeting || battle.npcManager.IsNPCAppearance)
            return;
        if (DataStore.User.GetTotalGem() < Gems)
            DataStore.User.AddGem(Gems, PaymentType.Free);
        string next = wanted.Dequeue();
        if (next == "Revival")
            battle.uIManager.RevivalChoose();
        else
            Meet(battle, Enum.TryParse(next, out NpcType person) ? person : NpcType.SkilledImmigrant);
        if (wanted.Count == 0)
            Object.Destroy();
    }

    static void Meet(BattleManager battle, NpcType person)
    {
        var floor = ((BattleStageManager)BattleUtility.I.Stage).FloorData;
        battle.npcManager.SetSuspendData(new() { NpcDataList = [new(floor.StageId, person)] });
        battle.npcManager.OnEndLoadStage(floor);
        battle.enemyManager.AllEnforceDelete();
        battle.npcManager.NpcAppearance();
        battle.PlayerObject.Position = battle.gimmickManager.GetGatePosition();
    }
}
