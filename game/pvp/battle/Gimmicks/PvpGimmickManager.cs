namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Weapon;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Gimmick;
using Tessaron.Pvp.Item;
using Tessaron.Pvp.Wave;

/// <summary>Places what a match's map holds: starts, gates, buds and buns.</summary>
public class PvpGimmickManager : BaseGimmickManager
{
    public EnemyAppearanceGate enemyAppearanceGate;
    public PvpWeaponOrbManager weaponsTreasureChestManager;
    public PvpBuffItemAppearanceManager pvpBuffItemAppearanceManager;
    public PvpTechnicalAttackPointRecoveryManager technicalAttackPointRecoveryManager;

    PvpPlayerObject playerObject = null!, matchPlayerObject = null!;

    public event Action<PvpWaveData>? WaveStartCallback;

    public BattleRandom Random { get; } = new();

    public void Initialize(
        PvpPlayerObject playerObject, PvpPlayerObject matchPlayerObject, PvpEnemyManager enemyManager, PvpItemManager pvpItemManager, WaveManager waveManager,
        PlayerWeaponDeckManager playerWeaponDeckManager, PlayerWeaponDeckManager matchPlayerWeaponDeckManager, Reference<bool> isPlayBattleFunc, int randomSeed,
        WatchPlayerType watchPlayer, WeaponAppearanceType weaponAppearanceType)
    {
        (this.playerObject, this.matchPlayerObject) = (playerObject, matchPlayerObject);
        Random.SetSeed(randomSeed);
        waveManager.WaveStartCallback += (_, row) => WaveStartCallback?.Invoke(row);
    }

    public override GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData)
    {
        if (gimmickData.GimmickType != GimmickType.StartPosition)
            return base.GimmickSetting(gimmickData, floorData);
        var player = (int)gimmickData.CommonOne == (int)MemberType.Player ? playerObject : matchPlayerObject;
        player.SetStartPoint(new Vector2(gimmickData.PosX, gimmickData.PosY));
        return null;
    }
}
