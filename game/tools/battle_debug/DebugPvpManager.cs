namespace Tessaron.Pvp.PvpDebug;

using Tessaron.Battle.BattleDebug;
using Tessaron.Engine;

/// <summary>The developers' panel over a duel. It wakes when both sides may play: closing it lets all foes act.</summary>
public sealed class DebugPvpManager : DebugPanel
{
    PvpManager? pvpManager;

    protected override bool CanBegin => (pvpManager ??= Scene.Find<PvpManager>()) is { IsPlayBattle: true };

    protected override void Begin()
    {
        var boons = pvpManager!.PlayerSpecialSkillManager;
        Connect(pvpManager.PlayerObject, pvpManager.PlayerWeaponDeckManager, boons, boons.SpecialSkillDataList);
    }

    protected override void OnClosed()
    {
        pvpManager!.enemyManager.SetEnemyAction(true);
        pvpManager.gimmickManager.SetGimmickAction(true);
    }
}
