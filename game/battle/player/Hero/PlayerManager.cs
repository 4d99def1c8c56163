/*
 * Sets up the hero at the start of a battle and ties it to enemies, input, items and the stores of
 * things it may need. The long Initialize runs the short ones first, so the hero has its links and
 * item buffs before its own Initialize is called. From then on most work comes through callbacks:
 * enemies report hits and deaths, input reports taps and arrows, and new skills lead to new
 * requests. Besides that, ObjectFixedUpdate passes each step on to the hero, and a routine looks
 * after each step whether it is stuck in a wall.
 */
namespace Tessaron.Battle.Player;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Owns the hero of a battle, connects it with all others and keeps it out of walls.</summary>
public class PlayerManager : Component
{
    /// <summary>
    /// Must be set before Initialize, which uses it without a check.
    /// </summary>
    public PlayerObject mainPlayer;

    protected readonly List<PlayerObject> playerObjectList = [];

    /// <summary>
    /// These four lists are filled anew by each RequestFor and kept only to be used again; nothing
    /// may rely on what they hold between two calls.
    /// </summary>
    readonly List<BattleUnitType> battleUnitRequest = [];
    readonly List<EffectType> effectRequest = [];
    readonly List<EffectTextType> effectTextRequest = [];
    readonly List<WeaponType> weaponRequest = [];

    public PlayerObject MainPlayer => mainPlayer;
    public IReadOnlyList<PlayerObject> PlayerObjectList => playerObjectList;

    /// <param name="userItemDataList">What the player has brought along.</param>
    public void Initialize(
        EnemyManager enemyManager, BaseGimmickManager gimmickManager, InputManager inputManager, CameraMove cameraMove,
        BaseSpecialSkillManager specialSkillManager, Reference<bool> isPlayBattle, PlayerWeaponDeckManager playerWeaponDeckManager,
        IReadOnlyList<UserItemData> userItemDataList)
    {
        // Requests wait until the resources are awake. Only then does it listen for changed
        // skills, so such a change can't ask for anything too early. Each call of Initialize adds
        // another listener and puts the hero into the list again, so it is to be called once per
        // battle.
        BattleUtility.I.AwakeResourceCallback += () =>
        {
            AttackObjectAndEffectGenerateRequest();
            mainPlayer.MainSkillManager.SkillResettingCallback += AttackObjectAndEffectGenerateRequest;
        };
        Initialize(enemyManager);
        Initialize(inputManager.InputPlayerController);
        Initialize(isPlayBattle, playerWeaponDeckManager);
        SetItemBuff(userItemDataList);
        playerObjectList.Add(mainPlayer);
        // If there is no data for the selected character, the hero starts with a blank
        // UserCharacterData.
        mainPlayer.Initialize(
            new(DataStore.Character.GetCharacter(DataStore.Character.GetSelectedCharacterId()) ?? new UserCharacterData()),
            new(DataStore.PotentialBoost.GetAllList()), new(DataStore.AllianceBoost.GetParameterList()), specialSkillManager);
        // Comes last, as the special attack manager must exist by now; the call doesn't check for
        // null.
        mainPlayer.SpecialAttackManager!.ExceptionalInitialize(cameraMove, this, enemyManager, gimmickManager);
    }

    public virtual void Initialize(EnemyManager enemyManager)
    {
        // The third argument of the search is left out: what is near is decided by position,
        // distance and the ignore list alone.
        mainPlayer.SearchUnitLocalMethod = (position, distance, _, ignoreList) => enemyManager.GetNearEnemyInRange(position, distance, ignoreList);
        // Both handlers are made once and shared by the enemies. They are attached as each enemy
        // is announced, so this must run before the first one is, or that one would give neither
        // combos nor points.
        Action<DamageData> onReceiveDamage = OnEnemyReceiveDamage;
        Action<EnemyObject> onDeathEnd = _ => mainPlayer.TechnicalAttackManager.AddPoint(1);
        enemyManager.AddEnemyCallback += enemy =>
        {
            enemy.OnReceiveDamage += onReceiveDamage;
            enemy.OnDeathEndCallback += onDeathEnd;
        };
    }

    /// <summary>
    /// Ties both sides together. The hero is given functions, not values, so it reads the state of
    /// the keys at the moment it asks, and the controller asks the hero in the same way whether it
    /// is ready in the air.
    /// </summary>
    public virtual void Initialize(InputPlayerController inputPlayerController)
    {
        mainPlayer.IsAlreadyMovement.SetReference(() => inputPlayerController.IsAlreadyMovement);
        mainPlayer.MoveVector.SetReference(inputPlayerController.GetControllVector);
        mainPlayer.OnJumpCallback += inputPlayerController.SpendJumpKey;
        inputPlayerController.IsReadyInAir.SetReference(() => mainPlayer.IsReadyInAir);
        inputPlayerController.OnClick += TapStage;
        inputPlayerController.OnArrow += way =>
        {
            // An arrow without a place to warp to does nothing. Otherwise it goes the way of a
            // tap, and so through the same check in TapStage.
            if (mainPlayer.AbilityManager.FindWarpPlace(way) is { } place)
                TapStage(place);
        };
    }

    public virtual void Initialize(Reference<bool> isPlayBattle, PlayerWeaponDeckManager playerWeaponDeckManager) =>
        (mainPlayer.IsPlayBattle, mainPlayer.PlayerWeaponDeckManager) = (isPlayBattle, playerWeaponDeckManager);

    public void SetItemBuff(IReadOnlyList<UserItemData> userItemDataList)
    {
        // BuffValue is in percent and goes on top of the neutral value. At 100 a PowerDrug gives
        // the factor 1 + 1 = 2, and a CriticalDrug the share 0 + 1 = 1. Items without a buff or
        // without a row of data are passed over.
        foreach (var item in userItemDataList)
            if (GetBuff((ItemKind)item.Id) is { } buff && BattleUtility.I.GetItemData((ItemKind)item.Id) is { } row)
                mainPlayer.SetBuff(buff.Type, buff.Neutral + row.BuffValue / 100, item);
    }

    /// <summary>Sees to it that there is enough of all that the hero and its weapons may release or show.</summary>
    public virtual void AttackObjectAndEffectGenerateRequest() => RequestFor(mainPlayer);

    /// <summary>
    /// Gathers the needs of all given players first and then sends one request per store, so that
    /// heroes who fight together are counted together. A type that several weapons name is in the
    /// list several times.
    /// </summary>
    protected void RequestFor(params ReadOnlySpan<PlayerObject> players)
    {
        battleUnitRequest.Clear();
        effectRequest.Clear();
        effectTextRequest.Clear();
        weaponRequest.Clear();
        foreach (var player in players)
            Collect(player);
        var hub = BattleUtility.I;
        hub.BattleUnit.GenerateBattleUnitRequest(battleUnitRequest);
        hub.Effect.GenerateEffectRequest(effectRequest);
        hub.EffectText.GenerateEffectRequest(effectTextRequest);
        hub.WeaponObject.GenerateWeaponRequest(weaponRequest);
    }

    public virtual IEnumerator<Wait> StageColliderUnitPositionCheck()
    {
        // Has no end of its own. It waits before it looks, so the position it tests is the one the
        // step has led to; while the time scale is 0 it leaves the hero alone.
        while (true)
        {
            yield return Wait.EndOfStep;
            if (BattleUtility.I.Time.TimeScale > 0)
                LeaveWall(mainPlayer);
        }
    }

    public virtual void ObjectFixedUpdate() => mainPlayer.ObjectFixedUpdate();

    protected override void OnEnabled() => StartRoutine(StageColliderUnitPositionCheck());

    /// <summary>Whoever is away comes out where the player taps.</summary>
    protected virtual void TapStage(Vector2 position)
    {
        if (mainPlayer.AbilityManager.IsWarpMove())
            mainPlayer.AbilityManager.SetWarpPosition(position);
    }

    /// <summary>Puts it back where it was last free, if the simulation has left it in a wall.</summary>
    protected static void LeaveWall(PlayerObject player)
    {
        // A dying hero is left out, because DeadlyMotion sets its Center along a curve and putting
        // it back would tear it out of its flight. Platforms don't count as walls, as a hero may
        // pass through them.
        if (!player.IsDeadlyMotion && BattleUtility.I.Stage.IsTouchingGroundNonePlatform(player.Center))
            player.Center = player.LastPosition;
    }

    /// <summary>
    /// Adds to the request lists without clearing them, so it may run for one player after another.
    /// Places on the ring without a weapon are skipped.
    /// </summary>
    void Collect(PlayerObject player)
    {
        player.CharacterWeaponManager.AttackObjectGenerateRequest(battleUnitRequest);
        player.CharacterWeaponManager.EffectGenerateRequest(effectRequest);
        Request(player.SkillManager);
        Request(player.CharacterWeaponManager.SkillManager);
        foreach (var entry in player.PlayerWeaponManager.PlayerWeaponInformationList)
            if (entry.Weapon is { } weapon)
            {
                weapon.AttackObjectGenerateRequest(battleUnitRequest);
                weapon.EffectGenerateRequest(effectRequest);
                weapon.WeaponGenerateRequest(weaponRequest);
                Request(weapon.AbilityManager.SkillManager);
            }
    }

    void Request(SkillManager? skillManager)
    {
        // Without a skill manager there is nothing to ask for.
        if (skillManager != null)
            foreach (var status in skillManager.IntactCountEffectStatusList)
                effectTextRequest.Add(status.EffectTextType);
    }

    void OnEnemyReceiveDamage(DamageData damageData)
    {
        // Only damage that carries an attack relay counts for the combo; other damage to enemies
        // leaves it as it is.
        if (damageData.AttackRelay is { } hit)
            mainPlayer.ComboManager.OnHitAttack(hit);
    }

    /// <summary>Null for items that do nothing in battle. Factors stand round 1, shares that are added round 0.</summary>
    static (BuffType Type, int Neutral)? GetBuff(ItemKind item) => item switch
    {
        ItemKind.PowerDrug or ItemKind.BiteOfTheGoodOne => (BuffType.AttackUp, 1),
        ItemKind.SpeedDrug => (BuffType.MoveSpeedUp, 1),
        ItemKind.CriticalDrug => (BuffType.CriticalUp, 0),
        ItemKind.EversionDrug => (BuffType.AvoidanceUp, 0),
        ItemKind.ManekiNeko => (BuffType.DropGoldUp, 1),
        ItemKind.ExperienceAmulet => (BuffType.DropExpUp, 1),
        ItemKind.TreasureBell => (BuffType.TreasureChestAppearanceUp, 0),
        _ => null,
    };
}
