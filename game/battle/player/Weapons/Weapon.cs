namespace Tessaron.Battle.Weapon;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// A weapon that circles the hero and attacks by itself. A clone is a second one for a single attack: it asks its origin for
/// everything, and ends with the attack. Where asking costs, each question uses special attacks as <see cref="AbilityManager"/> tells.
/// </summary>
public abstract partial class Weapon : WeaponBase, IAttackerUnit
{
    protected const float DefaultAngle = 45;
    protected const float MinimumDistance = 4;
    protected const float MultiDistance = 0.2f;
    protected const float BackTime = 0.3f;

    const float RangeRate = 0.1f;

    /// <summary>An attack that gets farther than this turns back.</summary>
    public float ForcedReturnDistance = 10;

    /// <summary>Shines round legendary weapons.</summary>
    public EnlargementSkeletonAnimation auraEffect;

    public SortingGroup sortingGroup;

    protected WeaponActionStateType weaponActionStateType = WeaponActionStateType.Wait;
    protected EnemyObject? targetEnemy;

    /// <summary>Another enemy became the target in this step.</summary>
    protected bool isChangeTargetEnemy;

    protected int enemyIgnoreCount, continuousAttackCount, wallReflectionCount;

    /// <summary>What the current attack is worth; each follow-up attack less.</summary>
    protected float attackRate = 1;

    /// <summary>Seconds until it may attack again.</summary>
    protected float waitTimer;

    PlayerWeaponData? playerWeaponData;
    ISoldierUnit? soldierUnit;

    /// <summary>Shows on a clone what glows on its origin.</summary>
    WeaponSkillManager? cloneSkillManager;

    public WeaponActionStateType ActionState => weaponActionStateType;

    /// <summary>Whose clone it is.</summary>
    [Derived] public Weapon? OriginWeapon { get; private set; }

    /// <summary>A clone shares its origin's, so that what it has released still knows it when the clone is gone.</summary>
    public AbilityManager AbilityManager { get; private set; } = new();

    public BattleRandom Random { get; } = new();

    /// <summary>It hangs in a wall.</summary>
    public bool IsTouchingGround { get; protected set; }

    /// <summary>It was given back.</summary>
    public bool IsDestroy { get; private set; }

    /// <summary>It is its turn.</summary>
    [Derived] public bool IsGotoAttack { get; set; }

    [Derived] public Curve? AttackCancelCurve { get; set; }

    /// <summary>Where its place on the ring lies, with so many degrees and so much radius more.</summary>
    [Derived] public Func<float, float, Vector2> WeaponPositionLocalMethod { get; set; } = static (_, _) => Vector2.Zero;

    /// <summary>How far it is ready, from 0 to 1.</summary>
    public float WaitRate { get; private set; } = 1;

    [Derived] public Action<float>? WaitRateCallback { get; set; }

    /// <summary>Whether the hero lets it attack now.</summary>
    [Derived] public Reference<bool> IsAttackPossible { get; set; } = new();

    [Derived] public Action<float, Vector2>? Shake { get; set; }
    [Derived] public UnitSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    public PlayerWeaponData? PlayerWeaponData => OriginWeapon == null ? playerWeaponData : OriginWeapon.PlayerWeaponData;
    public ISoldierUnit? SoldierUnit => OriginWeapon == null ? soldierUnit : OriginWeapon.SoldierUnit;
    public PlayerObject? PlayerObject => SoldierUnit as PlayerObject;
    public SkillManager? SkillManager => AbilityManager.SkillManager;
    public bool IsClone => OriginWeapon != null;

    public Attribute Attribute => PlayerWeaponData?.Attribute ?? Attribute.None;

    /// <summary>Before what follow-up attacks lose. Asking costs.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Attack => PlayerWeaponData is { } data
        ? data.Attack * (PlayerObject?.WeaponAttackRate(data) ?? 1) * AbilityManager.GetAttackRate() * AbilityManager.GetMagikSkillAttributeRate(data.Attribute)
        : 0;

    /// <summary>What a hit is worth now. Asking costs.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Damage => Attack * attackRate;

    /// <summary>Seconds between two attacks. Asking costs.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public virtual float CoolTime => (PlayerWeaponData?.CoolTime ?? 0) * AbilityManager.GetWaitShorteningRate();

    /// <summary>How far it finds somebody. Asking costs.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public virtual float Distance => (PlayerObject?.Distance ?? 0) + AbilityManager.GetAttackDistance();

    /// <summary>How far its blow or blast reaches.</summary>
    public float Range => (PlayerWeaponData?.Range ?? 0) * RangeRate * AbilityManager.GetAttackRangeRate();

    public int AttackCount => PlayerWeaponData?.Count ?? 0;

    /// <summary>Seconds of the way to its target.</summary>
    public float MoveTime => PlayerWeaponData?.Move ?? 1;

    /// <summary>How large it is drawn and hits, 1 being usual. Asking costs.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Size => AbilityManager.GetWeaponSizeRate();

    public bool IsEnemyIgnore => PlayerWeaponData?.EnemyIgnore ?? false;
    public bool IsWallIgnore => PlayerWeaponData?.WallIgnore ?? false;
    public MagicType MagicType => (MagicType)(PlayerWeaponData?.MagicPattern ?? 0);

    public virtual AttackerType AttackerType => SoldierUnit?.AttackerType ?? AttackerType.None;
    public virtual Vector2 AttackPosition => Position;

    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public override bool IsAntiTimeStop => SoldierUnit?.IsAntiTimeStop ?? false;

    public abstract WeaponType WeaponType { get; }

    /// <summary>Whether it may be given its turn.</summary>
    public abstract bool IsReady { get; }

    /// <summary>It flies up to somebody, and platforms let it through.</summary>
    protected virtual bool IsRising => false;

    /// <summary>The hero's middle, round which it circles.</summary>
    protected Vector2 OwnerCenter => SoldierUnit?.Center ?? Vector2.Zero;

    SpecialAttackInvokeType InvokeType => WeaponType > WeaponType.Sword ? (SpecialAttackInvokeType)WeaponType : SpecialAttackInvokeType.Sword;

    public void SetSoldierUnit(ISoldierUnit soldierUnit)
    {
        this.soldierUnit = soldierUnit;
        // It may have come back to its pool while time stood still.
        SetTimeScale();
    }

    /// <summary>The hero takes it.</summary>
    public virtual void SetPlayerWeaponData(PlayerWeaponData playerWeaponData, UnitSearch searchUnitLocalMethod)
    {
        (this.playerWeaponData, SearchUnitLocalMethod) = (playerWeaponData, searchUnitLocalMethod);
        var specialAttackManager = new SpecialAttackManager();
        var skillManager = new WeaponSkillManager(this);
        AbilityManager = new();
        specialAttackManager.Initialize(Attack, new(() => Position), soldierUnit!, InvokeType, SearchOpponent);
        AbilityManager.Initialize(skillManager, WeaponMatch.GetSkillTarget(WeaponType), specialAttackManager);
        PlayerObject?.MainSkillManager.AddSkillManager(skillManager);
        skillManager.SetSkillDataList(playerWeaponData.MagicSkillDataList);
        PlayerObject?.TechnicalAttackManager.AddSpecialAttackManager(specialAttackManager);
        playerWeaponData.SetCompleteCallback(() => ShowPicture(playerWeaponData));
        ShowAura(playerWeaponData.Rarity == Rarity.Legendary);
    }

    /// <summary>Makes it a clone for a single attack.</summary>
    public void SetClone(Weapon originWeapon)
    {
        OriginWeapon = originWeapon;
        (AbilityManager, SearchUnitLocalMethod) = (originWeapon.AbilityManager, originWeapon.SearchUnitLocalMethod);
        cloneSkillManager ??= new(this) { IsIntactEffectEnabled = false };
        if (originWeapon.SkillManager is { } skillManager)
            cloneSkillManager.SetParent(skillManager);
        ShowAura(originWeapon.auraEffect.IsAlive() && originWeapon.auraEffect.Object.IsActiveSelf);
    }

    /// <summary>One step, after that of the hero.</summary>
    public virtual void ObjectFixedUpdate()
    {
        isChangeTargetEnemy = false;
        if (IsClone)
            return;
        AbilityManager.Update(LocalDeltaTime);
        if (waitTimer > 0 && AbilityManager.IsWaitReset())
            waitTimer = 0;
    }

    /// <summary>Takes over how the other one flies.</summary>
    public virtual void Copy(Weapon weapon)
    {
        PlaceAt(weapon.Position, weapon.Object.Rotation);
        weaponActionStateType = weapon.weaponActionStateType;
        spriteRenderer.Sprite = weapon.spriteRenderer.Sprite;
        enemyIgnoreCount = weapon.enemyIgnoreCount;
        (WeaponPositionLocalMethod, IsAttackPossible) = (weapon.WeaponPositionLocalMethod, weapon.IsAttackPossible);
        (Shake, AttackCancelCurve) = (weapon.Shake, weapon.AttackCancelCurve);
        SetSortingOrder(weapon.sortingGroup.Order);
    }

    /// <summary>Lets it rest, ready to attack.</summary>
    public abstract void Clear();

    /// <summary>Gives it back to its pool, with its clones.</summary>
    public new virtual void Destroy()
    {
        if (!IsClone && playerWeaponData != null)
            playerWeaponData.Weapon = null;
        IsDestroy = true;
        BattleUtility.I.WeaponObject.UseEnd(this);
    }

    /// <summary>Puts it back on the ring.</summary>
    public virtual void WeaponReset()
    {
        Clear();
        PlaceAt(GetWeaponPosition(), Object.Rotation);
    }

    /// <summary>Forgets its skills and special attacks, and makes the others forget them.</summary>
    public void ClearAbility()
    {
        if (IsClone)
        {
            cloneSkillManager?.Clear();
            return;
        }
        AbilityManager.SkillManager?.Destroy();
        AbilityManager.SkillManager?.RemoveMainSkillManager();
        AbilityManager.SpecialAttackManager?.Clear();
    }

    public override void ContentClear()
    {
        Clear();
        ClearAbility();
        IsDestroy = IsTouchingGround = false;
        (playerWeaponData, soldierUnit, OriginWeapon, WaitRateCallback) = (null, null, null, null);
        AbilityManager = AbilityManager.NoneData;
        base.ContentClear();
    }

    public void SetSortingOrder(int order) => sortingGroup.Order = order;

    /// <summary>The nearest enemy there becomes its target; without one it has none.</summary>
    protected EnemyObject? SearchEnemy(Vector2 position, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList) => SearchEnemy(position, Distance, ignoreEnemyList);

    protected EnemyObject? SearchEnemy(Vector2 position, float distance, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        var found = SearchUnitLocalMethod(position, distance, AttackerType.Enemy, ignoreEnemyList) as EnemyObject;
        if (found == targetEnemy)
            return targetEnemy;
        targetEnemy = found;
        isChangeTargetEnemy |= found != null;
        return targetEnemy;
    }

    protected Vector2 GetWeaponPosition(float addAngle = 0, float addRadius = 0) => WeaponPositionLocalMethod(addAngle, addRadius);

    /// <summary>A sensor for walls touches something.</summary>
    protected void GroundCheck(Collider collider) =>
        IsTouchingGround |= PlayerWeaponData != null && collider.Object.Tag != "Gimmick" && BattleUtility.I.Stage.IsWall(collider, IsWallIgnore, IsRising);

    protected bool GroundCheck(Vector2 position) => IsInGround(position, IsWallIgnore);

    protected static EnemyObject? GetEnemyUnit(SceneObject gameObject) => BattleUtility.I.Component.GetSoldierUnit(gameObject) as EnemyObject;

    /// <summary>Hits for its owner, with all that it can do.</summary>
    protected void Hit(EnemyObject enemy, float force = 0) =>
        enemy.ReceiveAttack(SoldierUnit!.GetAttackRelay(this, AttackerType.Enemy, Damage, Attribute, AbilityManager, force));

    /// <summary>Counts anew what an attack may do.</summary>
    protected void SetMagicSkillEfficacy()
    {
        enemyIgnoreCount = AbilityManager.GetEnemyIgnoreCount();
        wallReflectionCount = AbilityManager.GetWallReflectionCount();
        continuousAttackCount = AbilityManager.GetContinuousAttackCount();
        if (IsEnemyIgnore)
            enemyIgnoreCount = WeaponStatusEnemyIgnoreCount;
    }

    /// <summary>Without gliding there.</summary>
    protected void PlaceAt(Vector2 position, float angle)
    {
        (Position, Object.Rotation) = (position, angle);
        Object.Place.Jump();
    }

    /// <summary>By one step. What shortens rests also shortens one that has begun.</summary>
    protected void ShortenWait()
    {
        waitTimer -= LocalDeltaTime;
        if (waitTimer > 0)
            waitTimer = Math.Min(waitTimer, CoolTime);
    }

    /// <summary>What each kind does at the end of its step.</summary>
    protected virtual void EndStep()
    {
        Object.LocalScale = new(Size);
        IsTouchingGround = false;
        if (!IsClone)
            ReportWaitRate();
    }

    protected override void OnDestroyed()
    {
        WeaponPositionLocalMethod = static (_, _) => Vector2.Zero;
        WaitRateCallback = null;
        IsAttackPossible = new();
        if (!IsClone && AbilityManager != AbilityManager.NoneData)
            AbilityManager.Clear();
    }

    /// <summary>Only displays hear of it.</summary>
    void ReportWaitRate()
    {
        using var glance = new Glance();
        float coolTime = CoolTime;
        WaitRate = coolTime > 0 ? Math.Clamp(1 - waitTimer / coolTime, 0, 1) : 1;
        WaitRateCallback?.Invoke(WaitRate);
    }

    ISoldierUnit? SearchOpponent(Vector2 position, AttackerType targetType, float rangeRate, ReadOnlySpan<ISoldierUnit?> ignoreList) =>
        SearchUnitLocalMethod(position, Distance * rangeRate, targetType, ignoreList);

    /// <summary>It may belong to another one by the time the picture is there.</summary>
    void ShowPicture(PlayerWeaponData data)
    {
        if (playerWeaponData == data)
            spriteRenderer.Sprite = data.ImageSprite;
    }

    void ShowAura(bool isShown)
    {
        if (!auraEffect.IsAlive())
            return;
        auraEffect.Object.IsActiveSelf = isShown;
        if (isShown)
            auraEffect.Player.Set(WeaponType switch { WeaponType.Sword => "S", WeaponType.LargeSword or WeaponType.Spear => "L", _ => "M" }, isLoop: true);
    }
}
