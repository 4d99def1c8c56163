/*
 * Ties the hero's managers, weapons and figure together and drives them through one step.
 * Initialize connects them once; after that ObjectFixedUpdate moves the pose, then the weapons,
 * then in battle LiveOn, and last the movement. LiveOn advances the clocks, takes in poison and
 * queued hits, and ends the step early when the hero is dying or dead. Damage comes back through
 * OnReceiveDamageCallback, which passes it on to skills and technical attacks. OnDestroyed undoes
 * the connections, so nothing should count on its events or shared references after that.
 */
namespace Tessaron.Battle.Player;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The hero that the player steers. It stands on its feet; everything about it moves in its own steps.</summary>
public partial class PlayerObject : BaseSoldierUnit, ISoldierUnit
{
    /// <summary>
    /// Finds nobody, so SearchUnit can be called before a search is set and after the hero is
    /// destroyed.
    /// </summary>
    static readonly UnitSearch nobody = static (_, _, _, _) => null;

    /// <summary>
    /// Initialize calls both weapon managers without creating them, so they have to be set before
    /// it.
    /// </summary>
    public PlayerWeaponManager playerWeaponManager;
    public CharacterWeaponManager characterWeaponManager;

    /// <summary>
    /// Also raised for healing, misses and compensation, so listeners have to look at the type or
    /// sign.
    /// </summary>
    public event Action<DamageData>? OnReceiveDamageCallback;

    /// <summary>The largest and the current number of hit points.</summary>
    public event Action<float, float>? HitPointRate;

    /// <summary>Shakes the screen: for how long and how far. The camera fills it and weapons take it over.</summary>
    [Derived] public Action<float, Vector2>? Shake { get; set; }

    public UnitConditionManager ConditionManager { get; } = new();
    public BuffManager BuffManager { get; } = new();
    public AbilityManager AbilityManager { get; } = new();
    public ComboManager ComboManager { get; } = new();
    public BattleRandom Random { get; } = new();
    public TechnicalAttackManager TechnicalAttackManager { get; protected set; } = new();
    /// <summary>
    /// Null until Initialize, unlike the managers above, which come with the hero.
    /// </summary>
    public MainSkillManager MainSkillManager { get; protected set; } = null!;
    public SkillManager? SkillManager => AbilityManager.SkillManager;
    public ExceptionalSpecialAttackManager? SpecialAttackManager => AbilityManager.SpecialAttackManager as ExceptionalSpecialAttackManager;
    public CharacterWeaponManager CharacterWeaponManager => characterWeaponManager;
    public PlayerWeaponManager PlayerWeaponManager => playerWeaponManager;

    public BattleCharacterData CharacterData { get; protected set; } = null!;
    public BattlePotentialBoostData PotentialBoostData { get; protected set; } = new();
    public BattleAllianceBoostData AlianceBoostData { get; protected set; } = new();
    /// <summary>
    /// Set it before Initialize, which hands it to the weapon manager.
    /// </summary>
    [Derived] public PlayerWeaponDeckManager PlayerWeaponDeckManager { get; set; } = null!;

    /// <summary>
    /// References, so whoever shares one changes the value that the hero reads in its next step.
    /// Replacing the object instead cuts that tie.
    /// </summary>
    [Derived] public Reference<Vector2> MoveVector { get; set; } = new();
    [Derived] public Reference<bool> IsAlreadyMovement { get; set; } = new();
    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new();

    /// <summary>Finds whom its weapons and special attacks may hit.</summary>
    [Derived] public UnitSearch SearchUnitLocalMethod { get; set; } = nobody;

    /// <summary>A special attack hides it; its weapons rest.</summary>
    public bool IsHide { get; private set; }

    public AttackerType AttackerType => AttackerType.Player;
    public Collider Collider => PolygonCollider2D;

    /// <summary>A freeze holds everything but its death.</summary>
    public override float LocalTimeScale => ConditionManager.IsFreeze() && !IsDeadlyMotion ? 0 : base.LocalTimeScale;

    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public override bool IsAntiTimeStop => AbilityManager.IsTimeStop();

    /// <summary>Called once in a battle, after input, deck and item buffs are there.</summary>
    public virtual void Initialize(
        BattleCharacterData characterData, BattlePotentialBoostData potentialBoostData, BattleAllianceBoostData allianceBoostData,
        BaseSpecialSkillManager specialSkillManager)
    {
        Initialize();
        ConditionManager.Initialize(null);
        var specialAttackManager = new ExceptionalSpecialAttackManager();
        // Has to come before AddSkillManager below, because SkillManager is read from the
        // AbilityManager.
        AbilityManager.Initialize(new PlayerSkillManager(this), MagicSkillTarget.Own, specialAttackManager);
        AbilityManager.SetSoldierUnit(this);
        MainSkillManager = new(new(GetHitPointRate), ComboManager);
        MainSkillManager.AddSkillManager(SkillManager!);
        MainSkillManager.SkillResettingCallback += OnSkillResetting;
        // Added before TellTechnicalAttacks, and handlers run in the order they were added, so
        // skills hear of damage first.
        OnReceiveDamageCallback += TellSkills;
        ComboManager.Initialize(this, new(AbilityManager.AddComboTime));
        // Maximum hit points, jumps and range are worked out from CharacterData, so this comes
        // before everything below that asks for them.
        SetPlayerData(characterData);
        (PotentialBoostData, AlianceBoostData) = (potentialBoostData, allianceBoostData);
        characterWeaponManager.Initialize(this);
        playerWeaponManager.Initialize(this, PlayerWeaponDeckManager);
        specialSkillManager.Initialize(MainSkillManager, () => AbilityManager.IsSkillRevival);
        specialSkillManager.ChangeSkillCallback += OnChangeSkill;
        // Position, range and search are asked for at each use, so a later change of Distance or
        // SearchUnitLocalMethod counts at once.
        specialAttackManager.Initialize(
            characterWeaponManager.Attack, new(() => Center), this, SpecialAttackInvokeType.Character,
            (position, targetType, rangeRate, ignoreList) => SearchUnit(position, Distance * rangeRate, targetType, ignoreList));
        TechnicalAttackManager.playerObject = this;
        TechnicalAttackManager.AddSpecialAttackManager(specialAttackManager);
        OnReceiveDamageCallback += TellTechnicalAttacks;
        MainSkillManager.SkillResetting();
        RaiseHitPointRate();
        JumpCount = MaxJumpCount;
        BodyScale = AbilityManager.GetCharacterSizeRate();
        MoveFigureByHand();
    }

    /// <summary>One step of the hero and its weapons.</summary>
    public virtual void ObjectFixedUpdate()
    {
        // Animation, bones and box build on each other in this order, so weapons and hits meet the
        // pose of this step. IsMove and IsJump still hold the values of the last step while
        // weapons update, since MovementUpdate resets them later.
        skeletonAnimation.Player.Advance(LocalDeltaTime);
        mainBone.BoneUpdate();
        boundingBoxFollower.BoxUpdate();
        characterWeaponManager.AttackUpdate();
        playerWeaponManager.AttackUpdate(IsPlayBattle);
        // Outside battle LiveOn is skipped: its clocks stand still and no queued hits are taken
        // in, but the hero still moves.
        if (IsPlayBattle && !LiveOn())
            return;
        MovementUpdate();
        RaiseHitPointRate();
    }

    /// <summary>
    /// Only sets the flag; InvincibleUpdate, IsPossibleAttack and Held act on it when they are next
    /// asked.
    /// </summary>
    public void Hide() => IsHide = true;

    public void Show() => IsHide = false;

    public virtual ISoldierUnit? SearchUnit(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList) =>
        SearchUnitLocalMethod(position, distance, targetType, ignoreList);

    /// <summary>
    /// SoldierUnit names the hero even when the attacker is something else, such as one of its
    /// weapons.
    /// </summary>
    public virtual AttackRelay GetAttackRelay(
        IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force) =>
        new(attackerUnit, targetType, damage, attribute, abilityManager, force) { SoldierUnit = this };

    public virtual AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, ConditionData conditionData, float damage, float force) =>
        new(attackerUnit, conditionData, damage, force) { SoldierUnit = this };

    /// <summary>Whether weapons may attack now: mostly while it stands still.</summary>
    public virtual bool IsPossibleAttack() =>
        IsPlayBattle && !IsHide && (AbilityManager.IsMovementAttack() || !IsMovement && !IsAlreadyMovement);

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        skeletonAnimation.GrayAmount = grayScale;
        characterWeaponManager.SetGrayScale(grayScale);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ConditionManager.Destroy();
        // May still be null, when the hero goes before Initialize has run.
        MainSkillManager?.Destroy();
        AbilityManager.Clear();
        TechnicalAttackManager.Clear();
        OnMovementCallback = null;
        OnJumpCallback = OnHighSpeedDropCallback = OnLandingHighSpeedDrop = SetSkeletonCallback = SetStartPositionCallback = OnDeathCallback = null;
        HitPointRate = JumpPointRate = null;
        OnReceiveDamageCallback = null;
        Shake = null;
        (IsPlayBattle, IsAlreadyMovement, MoveVector, SearchUnitLocalMethod) = (new(), new(), new(), nobody);
        ComboManager.SaveMaxCombo();
    }

    /// <summary>False when the step ends here, because it is dying or dead.</summary>
    bool LiveOn()
    {
        // Set again in each battle step, so switching it off lasts only until the next one.
        IsApplyingGravity = true;
        ComboManager.Update();
        MainSkillManager.Update(LocalDeltaTime);
        TechnicalAttackManager.Update(LocalDeltaTime);
        AbilityManager.Update(LocalDeltaTime);
        BuffManager.Update(LocalDeltaTime);
        // By the clock that goes on in a freeze, or that would never end.
        ConditionManager.Update(OwnTimeScale * BattleUtility.I.Time.DeltaTime);
        UpdatePoisonDamage();
        // Counted down before the hits are taken in, so a timer that ends in this step no longer
        // holds them off.
        InvincibleUpdate();
        ReceiveAttackInfluence();
        // These three are tested only after poison and hits, which can change them.
        if (IsDeath)
            return false;
        if (IsDeadlyMotion)
        {
            DeadlyMotion();
            return false;
        }
        // Catches a death that no hit has caused: with 105 taken, a maximum that falls from 120 to
        // 100 leaves it without hit points.
        if (!IsAlive)
        {
            PlayerDeath();
            return false;
        }
        BodyScale = AbilityManager.GetCharacterSizeRate();
        return true;
    }

    /// <summary>
    /// Goes out at the end of each full step, changed or not, the maximum first.
    /// </summary>
    void RaiseHitPointRate() => HitPointRate?.Invoke(MaxHitPoint, NowHitPoint);

    /// <summary>The most hit points may be fewer now.</summary>
    void OnSkillResetting()
    {
        // Skills have a share in MaxHitPoint. Adding 0 damage only applies the limit: 105 taken
        // with a new maximum of 100 becomes 99.
        ReceiveDamageNoneDead(0);
        PlayLowHitPointSe();
        StopLowHitPointSe();
    }

    void OnChangeSkill(SpecialSkillData skill)
    {
        if (skill.GettingCount > 0)
            PlaySe(SeDefine.GettingSpecialSkill);
    }

    void TellSkills(DamageData damage)
    {
        if (damage.ValueSign == ValueSign.Minus)
            MainSkillManager.ReceiveDamage(damage.Value);
    }

    void TellTechnicalAttacks(DamageData damage)
    {
        // ReceiveAttackDamage raises the event after the death, so a deadly hit stops here, while
        // TellSkills still passes it on.
        if (IsAlive)
            TechnicalAttackManager.ReceiveDamage(damage);
    }

    void PlaySe(SeDefine sound) => BattleUtility.I.Sound.PlaySe3D(sound, Object);
}
