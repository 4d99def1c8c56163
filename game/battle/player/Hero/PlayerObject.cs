namespace Tessaron.Battle.Player;

#pragma warning disable CS0414 // What raises these events is still to come.

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The hero that the player steers.</summary>
// To come: moving, jumping and dropping; hits, death and revival; all values; wiring everything together.
public partial class PlayerObject : BaseSoldierUnit, ISoldierUnit
{
    public EnlargementSkeletonAnimation skeletonAnimation;
    public FixedBoneFollower mainBone, hitPointBone;
    public EnlargementBoundingBoxFollower boundingBoxFollower;
    public PlayerWeaponManager playerWeaponManager;
    public CharacterWeaponManager characterWeaponManager;

    // Raised with the values that the names say; all are emptied with the hero.
    public event Action<float>? OnMovementCallback;
    public event Action? OnJumpCallback, OnHighSpeedDropCallback, OnLandingHighSpeedDrop, SetStartPositionCallback, SetSkeletonCallback;
    public event Action? OnDeathCallback, OnRevivalCallback;
    public event Action<DamageData>? OnReceiveDamageCallback;

    /// <summary>The largest and the current number of jumps.</summary>
    public event Action<float, float>? JumpPointRate;

    /// <summary>The largest and the current number of hit points.</summary>
    public event Action<float, float>? HitPointRate;

    /// <summary>The old and the new level.</summary>
    public event Action<int, int>? OnBattleLevelUpCallback;

    /// <summary>Shakes the screen: for how long and how far. The camera fills it and weapons take it over.</summary>
    [Derived] public Action<float, Vector2>? Shake { get; set; }

    public UnitConditionManager ConditionManager { get; } = new();
    public BuffManager BuffManager { get; } = new();
    public AbilityManager AbilityManager { get; } = new();
    public ComboManager ComboManager { get; } = new();
    public BattleRandom Random { get; } = new();
    public TechnicalAttackManager TechnicalAttackManager { get; } = new();
    public MainSkillManager MainSkillManager { get; protected set; } = null!;
    public SkillManager? SkillManager => AbilityManager.SkillManager;
    public ExceptionalSpecialAttackManager? SpecialAttackManager => AbilityManager.SpecialAttackManager as ExceptionalSpecialAttackManager;
    public CharacterWeaponManager CharacterWeaponManager => characterWeaponManager;
    public PlayerWeaponManager PlayerWeaponManager => playerWeaponManager;

    public BattleCharacterData CharacterData { get; protected set; } = null!;
    public BattlePotentialBoostData PotentialBoostData { get; protected set; } = new();
    public BattleAllianceBoostData AlianceBoostData { get; protected set; } = new();
    [Derived] public PlayerWeaponDeckManager PlayerWeaponDeckManager { get; set; } = null!;

    [Derived] public Reference<Vector2> MoveVector { get; set; } = new();
    [Derived] public Reference<bool> IsAlreadyMovement { get; set; } = new();
    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new();

    /// <summary>Finds whom its weapons and special attacks may hit.</summary>
    [Derived] public UnitSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    public FixedBoneFollower MainBone => mainBone;
    public FixedBoneFollower HitPointBone => hitPointBone;
    public EnlargementSkeletonAnimation SkeletonAnimation => skeletonAnimation;
    public PolygonCollider PolygonCollider2D => boundingBoxFollower.CurrentPolygonCollider2D;

    // What it is now.
    public bool IsMove { get; protected set; }
    public bool IsJump { get; protected set; }
    public bool IsMovement => IsMove || IsJump;

    /// <summary>A special attack hides it; its weapons rest.</summary>
    public bool IsHide { get; private set; }

    public bool IsDeadlyMotion { get; protected set; }
    public bool IsDeath { get; protected set; }
    public AttackerType AttackerType => AttackerType.Player;
    public Collider Collider => PolygonCollider2D;
    public override Vector2 Center { get => Position; set => Position = value; }
    public Vector2 CenterOffset => Center - Position;
    public float Direction => Object.LocalScale.X >= 0 ? 1 : -1;
    [Derived] public float BodyScale { get => Object.LocalScale.X; set { } }
    public override bool IsAntiTimeStop => AbilityManager.IsTimeStop();

    // What it is worth.
    public int MaxHitPoint => 1;
    public int NowHitPoint => 1;
    public virtual bool IsAlive => true;
    public float Attack => 0;
    public float Defense => 0;
    public float Luck => 0;
    public float CriticalRate => 0;
    public float Avoidance => 0;
    public float RecoveryAmountRate => 1;

    /// <summary>How far its weapons find somebody.</summary>
    public float Distance => 0;

    public float MoveSpeed => 0;
    public virtual float MaxJumpCount => 1;
    public float JumpCount { get; protected set; }
    public float GettingExperiencePoint { get; protected set; }
    public int BattleLevel => 1;

    /// <summary>The factor of a carried weapon's attack.</summary>
    public float WeaponAttackRate(PlayerWeaponData weapon) => 1;

    public float GetHitPointRate() => 1;

    /// <summary>Whether weapons may attack now: mostly while it stands still.</summary>
    public virtual bool IsPossibleAttack() => IsPlayBattle && !IsHide;

    public virtual void Initialize(
        BattleCharacterData characterData, BattlePotentialBoostData potentialBoostData, BattleAllianceBoostData allianceBoostData,
        BaseSpecialSkillManager specialSkillManager)
    { }

    public virtual void ObjectFixedUpdate() { }

    public virtual void SetPlayerData(BattleCharacterData characterData) => CharacterData = characterData;

    /// <summary>Called at once when the figure is there already.</summary>
    public void AddSetSkeletonCallback(Action callback) => SetSkeletonCallback += callback;

    public void SetStartPoint(Vector2 position) => Position = position;

    /// <summary>A floor stands.</summary>
    public void EndLoadStage() { }

    /// <summary>The next floor begins to load.</summary>
    public virtual void PlayerReset() { }

    public void SetDirection(float sign) { }

    public virtual void SetHighSpeedDrop() { }

    public void SetHighSpeedDropStatus(bool isHighSpeedDrop) { }

    public void ChangeAnimationByMandatory(string name, bool isLoop) { }

    public void Hide() => IsHide = true;

    public void Show() => IsHide = false;

    public virtual ISoldierUnit? SearchUnit(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList) =>
        SearchUnitLocalMethod(position, distance, targetType, ignoreList);

    public virtual AttackRelay GetAttackRelay(
        IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force) =>
        new(attackerUnit, targetType, damage, attribute, abilityManager, force) { SoldierUnit = this };

    public virtual AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, ConditionData conditionData, float damage, float force) =>
        new(attackerUnit, conditionData, damage, force) { SoldierUnit = this };

    /// <summary>Taken in at its next step.</summary>
    public void ReceiveAttack(AttackRelay attackRelay) { }

    public float EffectScale(float damage) => 1;

    /// <summary>Whoever asks isn't held off by what it got used to.</summary>
    public void ReceiveAbnormalIgnoreImmunity(AttackRelay attackRelay) { }

    /// <summary>Leaves it at least one hit point.</summary>
    public void ReceiveDamageNoneDead(int damage) { }

    public void Recovery(float amount) { }

    /// <summary>What is too much makes it stronger for the rest of the battle.</summary>
    public void OverRecovery(float amount, object source) { }

    /// <summary>Changes the most hit points and leaves the current ones.</summary>
    public void MaxHitPointCompensation(float value, object source) { }

    public void Revival(float hitPointRate, bool isTechnicalMax) { }

    public virtual void PutExperiencePoint(float experiencePoint) => GettingExperiencePoint += experiencePoint;

    public void SetBuff(BuffType type, float value, object? source, float timer = 0, Action? disappearCallback = null) { }

    public void SuperscriptionBuff(BuffType type, float value, object? source, float timer = 0, Action? disappearCallback = null) { }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnMovementCallback = null;
        OnJumpCallback = OnHighSpeedDropCallback = OnLandingHighSpeedDrop = SetStartPositionCallback = SetSkeletonCallback = null;
        OnDeathCallback = OnRevivalCallback = null;
        OnReceiveDamageCallback = null;
        JumpPointRate = HitPointRate = null;
        OnBattleLevelUpCallback = null;
    }
}
