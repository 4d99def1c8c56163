/*
 * Turns the gimmick entries of a match's map into working parts. Start points go to the heroes,
 * the boss position to the wave manager and appearance points to three managers, while a gate
 * becomes an object of its own. Initialize has to run before the first GimmickSetting, because
 * gates take their seed, heroes and enemy source from what it stores. From then on
 * ObjectFixedUpdate drives the managers while the battle is played, and each wave start travels
 * through WaveStartCallback to the gates. Seeds come from the one Random, so the order of calls
 * decides what a given seed leads to.
 */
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

/// <summary>Places what a match's map holds, and lets buds, buns and strength for knacks appear where it says.</summary>
public class PvpGimmickManager : BaseGimmickManager
{
    public EnemyAppearanceGate enemyAppearanceGate;
    public PvpWeaponOrbManager weaponsTreasureChestManager;
    public PvpBuffItemAppearanceManager pvpBuffItemAppearanceManager;
    public PvpTechnicalAttackPointRecoveryManager technicalAttackPointRecoveryManager;

    PvpPlayerObject playerObject = null!, matchPlayerObject = null!;
    PvpEnemyManager enemyManager = null!;
    WatchPlayerType ownPlayer;
    /// <summary>
    /// Null until Initialize and again after destruction; a boss position that arrives then is
    /// dropped.
    /// </summary>
    Action<Vector2>? pvpBossEnemyStartPoint;
    Reference<bool> isPlayBattle = new();

    public event Action<PvpWaveData>? WaveStartCallback;

    /// <summary>One draw for each that appears by chance, then one for each gate.</summary>
    public BattleRandom Random { get; } = new();

    /// <summary>
    /// Built at the first read and kept, so the three fields must be set by then, and a manager
    /// exchanged later would not be noticed.
    /// </summary>
    GimmickObject[] AppearanceManagers => field ??= [weaponsTreasureChestManager, pvpBuffItemAppearanceManager, technicalAttackPointRecoveryManager];

    public void Initialize(
        PvpPlayerObject playerObject, PvpPlayerObject matchPlayerObject, PvpEnemyManager enemyManager, PvpItemManager pvpItemManager, WaveManager waveManager,
        PlayerWeaponDeckManager playerWeaponDeckManager, PlayerWeaponDeckManager matchPlayerWeaponDeckManager, Reference<bool> isPlayBattleFunc, int randomSeed,
        WatchPlayerType watchPlayer, WeaponAppearanceType weaponAppearanceType)
    {
        (this.playerObject, this.matchPlayerObject, this.enemyManager) = (playerObject, matchPlayerObject, enemyManager);
        (isPlayBattle, ownPlayer) = (isPlayBattleFunc, watchPlayer);
        // Has to come before the draws below. Orbs draw first, then buff items, then recovery
        // items; swapping those calls would give another match for the same seed.
        Random.SetSeed(randomSeed);
        pvpBossEnemyStartPoint = waveManager.SetPvpBattleBossPosition;
        // Looks the event up at each wave start, so gates that subscribe later are reached too,
        // and a cleared event does no harm.
        waveManager.WaveStartCallback += (_, row) => WaveStartCallback?.Invoke(row);
        waveManager.IsReleasing = IsReleasing;
        weaponsTreasureChestManager.Initialize(
            playerWeaponDeckManager, matchPlayerWeaponDeckManager, CarriedBy(playerObject), CarriedBy(matchPlayerObject), RoomOf(playerObject), RoomOf(matchPlayerObject),
            watchPlayer, Random.Range(0, int.MaxValue), isPlayBattleFunc, pvpItemManager.GeneratePvpWeaponOrb, weaponAppearanceType);
        pvpBuffItemAppearanceManager.Initialize(pvpItemManager.GeneratePvpBuffItemObject, isPlayBattleFunc, new(Random));
        technicalAttackPointRecoveryManager.Initialize(pvpItemManager.GenerateTechnicalAttackRecoveryObject, new(Random));
        // When neither hero has a knack, no wave reaches the recovery manager, and so it lets
        // nothing go.
        if (HasKnacks(playerObject) || HasKnacks(matchPlayerObject))
            waveManager.WaveStartCallback += (wave, _) => technicalAttackPointRecoveryManager.StartWave(wave);
    }

    /// <summary>
    /// Returns a gate, or whatever the base class gives for types not listed here. The other cases
    /// only hand values on and return null, as nothing has to be placed for them.
    /// </summary>
    public override GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData)
    {
        var position = new Vector2(gimmickData.PosX, gimmickData.PosY);
        switch (gimmickData.GimmickType)
        {
            // Any number other than that of Player means the match player.
            case GimmickType.StartPosition:
                ((int)gimmickData.CommonOne == (int)MemberType.Player ? playerObject : matchPlayerObject).SetStartPoint(position);
                return null;
            case GimmickType.PvpWeaponOrb:
                weaponsTreasureChestManager.AddAppearPosition(position);
                return null;
            case GimmickType.EnemyAppearanceGate:
                return MakeGate(gimmickData);
            case GimmickType.BossAppearance:
                pvpBossEnemyStartPoint?.Invoke(position);
                return null;
            case GimmickType.ItemAppearance:
                pvpBuffItemAppearanceManager.AddPosition(position);
                return null;
            case GimmickType.GateMoveArea:
                // Reaches only gates that are in gimmickObjectList by now, so the entry of a gate
                // has to come before the entry of its area.
                foreach (var gimmick in gimmickObjectList)
                    if (gimmick is EnemyAppearanceGate gate && (int)gate.MemberType == (int)gimmickData.CommonOne)
                        gate.SetMoveArea(position, new(gimmickData.CommonTwo, gimmickData.CommonThree), new(gimmickData.CommonFour, gimmickData.CommonFive));
                return null;
            case GimmickType.TechnicalAttackPointItemAppearance:
                technicalAttackPointRecoveryManager.SetAppearancePosition(position);
                return null;
            default:
                return base.GimmickSetting(gimmickData, floorData);
        }
    }

    public override void ObjectFixedUpdate()
    {
        // Leaving here also stops the clocks of the managers, so no bud comes due during a pause.
        if (!isPlayBattle)
            return;
        base.ObjectFixedUpdate();
        foreach (var manager in AppearanceManagers)
            if (manager.IsRunning)
                manager.ObjectFixedUpdate();
    }

    public override void SetGimmickAction(bool isAction)
    {
        base.SetGimmickAction(isAction);
        foreach (var manager in AppearanceManagers)
            manager.Enabled = isAction;
    }

    public override void RemoveAllGimmickObject()
    {
        weaponsTreasureChestManager.Clear();
        pvpBuffItemAppearanceManager.ClearPosition();
        technicalAttackPointRecoveryManager.ClearPosition();
        // Drops the SetEnemyIdList handlers of the gates that are about to go. Listeners from
        // outside are dropped with them and have to subscribe again.
        WaveStartCallback = null;
        base.RemoveAllGimmickObject();
    }

    protected override void OnDestroyed() => (WaveStartCallback, pvpBossEnemyStartPoint, isPlayBattle) = (null, null, new());

    /// <summary>
    /// Counts anew at each read, so the orb manager sees weapons won after Initialize.
    /// </summary>
    static Reference<int> CarriedBy(PvpPlayerObject player) => new(() => player.PlayerWeaponManager.PlayerWeaponInformationList.Count);
    static Reference<int> RoomOf(PvpPlayerObject player) => new(() => player.PlayerWeaponManager.WeaponSlot);
    static bool HasKnacks(PvpPlayerObject player) => player.CharacterData.TechnicalAttackDataList.Count > 0;

    bool IsReleasing(MemberType side)
    {
        foreach (var gimmick in gimmickObjectList)
            if (gimmick is EnemyAppearanceGate { IsReleasing: true } gate && gate.MemberType == side)
                return true;
        return false;
    }

    /// <summary>Whoever is after a hero pays experience to that one.</summary>
    EnemyAppearanceGate MakeGate(SetGimmickData gimmickData)
    {
        var gate = Make(enemyAppearanceGate, gimmickData);
        var side = gimmickData.CommonOne == (int)MemberType.Player ? MemberType.Player : MemberType.MatchPlayer;
        // The hero opposite the gate's side: a gate of Player gives its enemies the match player's
        // feet as their target and his PutExperiencePoint for the reward.
        var receiver = side == MemberType.Player ? matchPlayerObject : playerObject;
        // Takes one draw for each gate, so the order of the gates in the map data is part of what
        // the seed decides.
        gate.Initialize(
            enemyManager.GenerateEnemy, Random.Range(int.MinValue, int.MaxValue), side, ownPlayer, receiver.PutExperiencePoint, receiver.SeenFeet,
            new(() => enemyManager.IsEnemyAction), isPlayBattle);
        WaveStartCallback += gate.SetEnemyIdList;
        return gate;
    }
}
