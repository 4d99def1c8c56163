namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define.Battle;

/// <summary>The same for stories and events, with chests, orbs and the gate.</summary>
// To come: chests, the choice between the weapons of an orb, and whom the gate waits for beside enemies.
public class GimmickManager : BaseGimmickManager
{
    public StageGate StageGateObject;
    public WeaponOrb weaponOrbTemplate;

    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    BattlePlayerObject playerObject = null!;

    public BattleRandom Random { get; } = new();

    public virtual void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, ItemManager itemManager, UIManager uIManager, NpcManager npcManager,
        PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        (this.playerObject, this.playerWeaponDeckManager) = (playerObject, playerWeaponDeckManager);
        StageGateObject.OpenFlag = new(() => !enemyManager.IsExist());
        enemyManager.AllEliminateCallback += _ => GateOpenCheck();
    }

    public override GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData)
    {
        switch (gimmickData.GimmickType)
        {
            case GimmickType.StartPosition:
                playerObject.SetStartPoint(new(gimmickData.PosX, gimmickData.PosY));
                return null;
            case GimmickType.StageGate:
                StageGateObject.SetStatus(gimmickData);
                StageGateObject.OnNextStageNumberUpdate(floorData);
                return null;
            case GimmickType.WeaponOrb:
                return MakeOrb(new(gimmickData.PosX, gimmickData.PosY));
            default:
                return base.GimmickSetting(gimmickData, floorData);
        }
    }

    /// <summary>Takes up the chests and orbs of a saved battle.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData, PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        for (int i = gimmickObjectList.Count - 1; i >= 0; i--)
            if (gimmickObjectList[i] is WeaponOrb orb)
                Restore(orb, suspendBattleData.WeaponOrbDataList.Find(saved => new Vector2(saved.PositionX, saved.PositionY) == orb.Position));
        Random.SetState(suspendBattleData.GimmickRandomState);

        void Restore(WeaponOrb orb, WeaponOrbData? saved)
        {
            if (saved != null && playerWeaponDeckManager.FindWeaponData(saved.HaveWeaponData1) is { } first)
                orb.SetPlayerWeaponData(first, playerWeaponDeckManager.FindWeaponData(saved.HaveWeaponData2) ?? first);
            else
                orb.Destroy();
        }
    }

    /// <summary>Opens the gate if nothing stands against it.</summary>
    public bool GateOpenCheck() => StageGateObject.GateOpenCheck();

    public Vector2 GetGatePosition() => StageGateObject.Position;

    public override void RemoveAllGimmickObject()
    {
        base.RemoveAllGimmickObject();
        StageGateObject.CloseGate();
    }

    /// <summary>Null when the deck has no weapon left to offer.</summary>
    WeaponOrb? MakeOrb(Vector2 position)
    {
        var offered = gimmickObjectList.OfType<WeaponOrb>().SelectMany(orb => new[] { orb.PlayerWeaponData1, orb.PlayerWeaponData2 }).ToList();
        if (playerWeaponDeckManager.GetMostAppearCountNoneHaveRandomPlayerWeapon(offered, Random) is not { } first)
            return null;
        var orb = weaponOrbTemplate.Object.Copy(Object).Get<WeaponOrb>()!;
        (orb.Position, orb.Object.IsActiveSelf) = (position, true);
        orb.SetPlayerWeaponData(first, playerWeaponDeckManager.GetMostAppearCountNoneHaveRandomPlayerWeapon([.. offered, first], Random) ?? first);
        orb.Enabled = isGimmickAction;
        orb.SetStatus(disappear =>
        {
            playerObject.PlayerWeaponManager.GettingWeapon(orb.PlayerWeaponData1);
            disappear();
        });
        return orb;
    }
}
