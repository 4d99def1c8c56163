namespace Tessaron.Battle.Enemy;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One enemy: a body with a figure, hit points and conditions, which plays lists of actions out of the tables.</summary>
public partial class EnemyObject : BaseSoldierUnit, ISoldierUnit, IAttackerUnit
{
    const float InWaterSpeedRate = 0.5f;

    /// <summary>What takes no time can't fill a step.</summary>
    const int MaxActionsInStep = 10;

    /// <summary>What those who are gone read.</summary>
    static readonly Reference<bool> never = new();

    protected int enemyID;
    protected float rateDefense = 1, rateHp = 1, rateAttack = 1;

    int uniqueId;
    Vector2? startPosition;

    public EnemyObject()
    {
        LiveCenter = new(() => Center);
        nearestFirst = (a, b) => DistanceTo(a).CompareTo(DistanceTo(b));
    }

    public event Action<DamageData>? OnReceiveDamage;

    /// <summary>The largest and the current number of hit points.</summary>
    public event Action<float, float>? HitPointRateCallback;

    public EnemyData EnemyData { get; protected set; } = null!;
    public UnitConditionManager ConditionManager { get; } = new();
    public BattleRandom Random { get; } = new();
    public int EnemyId => enemyID;

    /// <summary>Those that one enemy called belong to its group.</summary>
    [Derived] public int Group { get; set; }

    public virtual int UniqueId => uniqueId;
    public bool IsInitialize { get; private set; }

    // What its manager lends it.
    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new(static () => true);
    [Derived] public Reference<bool> IsAction { get; set; } = new(static () => true);
    public Reference<Vector2> TargetPosition { get; } = new();
    [Derived] public EnemyGenerator GenerateEnemy { get; set; } = static (_, _, _) => [];

    public int MaxHitPoint { get; protected set; }
    public int HitPoint { get; protected set; }
    public virtual bool IsAlive => HitPoint > 0;

    // What it is worth.
    public Type Type => EnemyData.Type;
    public Attribute Attribute => EnemyData.Attribute;
    public bool IsBoss => EnemyData.IsBoss;
    public virtual bool IsStageBoss => IsBoss;
    public bool IsHitDamage => EnemyData.IsHitDamage;
    public int DropMoney => EnemyData.DropMoney;
    public virtual float Attack => rateAttack * EnemyData.Attack * ConditionManager.GetBleedingRate();
    public float Defense => EnemyData.Defense * rateDefense;
    public float Speed => EnemyData.Speed * BattleUtility.DistanceSpeedRate * (IsInWater ? InWaterSpeedRate : 1);
    public float NoticeRadius => EnemyData.Notice * BattleUtility.DistanceSpeedRate * 0.5f;
    public float ProvideHitback => EnemyData.HitBackDistance * BattleUtility.DistanceSpeedRate;
    public override float HitbackRate => EnemyData.HitBackRate;

    /// <summary>Ice weighs down those without a weight of their own.</summary>
    public override float GravityRate => EnemyData.WeightRate == 0 && !IsSky ? 1 : EnemyData.WeightRate;

    public float CriticalRate => 0;

    public AttackerType AttackerType => AttackerType.Enemy;
    public virtual Vector2 AttackPosition => Position;
    public override bool IsAntiTimeStop => false;

    /// <summary>A freeze holds all but its fall.</summary>
    public override float LocalTimeScale => ConditionManager.IsFreeze() ? 0 : base.LocalTimeScale;

    public override MoveType UnitMoveType =>
        ConditionManager.IsFreeze() ? MoveType.GravityOnly : ConditionManager.IsElectricShock() ? MoveType.NoneMove : MoveType.Normal;

    protected override float BodyDeltaTime => OwnTimeScale * Time.Delta;

    public void SetEnemy(int enemyId, int uniqueId)
    {
        SetEnemyID(enemyId);
        SetEnemyUniqueId(uniqueId);
    }

    public void SetEnemyID(int enemyId) => enemyID = enemyId;

    public void SetEnemyUniqueId(int uniqueId)
    {
        this.uniqueId = uniqueId;
        Object.Name = UniqueId.ToString(CultureInfo.InvariantCulture);
    }

    public void SetEnemyGroup(int group) => Group = group;

    /// <summary>To be called once it has its number, its chances and the rates of the floor; its figure comes after that.</summary>
    public override void Initialize()
    {
        base.Initialize();
        isSetSkeleton = false;
        EnemyData = BattleUtility.I.GetEnemyData(enemyID) ?? throw new InvalidOperationException($"There is no enemy {enemyID}.");
        SetEnemyAction(EnemyData.ActionId);
        SetStatus();
        ConditionManager.Initialize(OnConditionEnd);
        RaiseHitPointRate();
        isNotice = false;
        waitTimer = 0;
        actionState = EnemyActionPhase.Wait;
        skeletonAnimation.IsHandleUpdate = mainBone.IsHandleUpdate = boundingBoxFollower.IsHandleUpdate = true;
        IsInitialize = true;
        ActionPattern = new();
    }

    /// <summary>One step; none before its figure is there.</summary>
    public virtual void ObjectFixedUpdate()
    {
        if (!isSetSkeleton)
            return;
        var look = skeletonAnimation.MeshRenderer;
        var (direction, wasMirrored) = (Direction, look.IsMirrored);
        look.IsMirrored = false;
        look.EdgeColor = IsAttackStayAction && !ActionPattern.Attack.IsNone && IsAlive ? warningColor : Color.Clear;
        skeletonAnimation.Player.Advance(LocalDeltaTime);
        mainBone.BoneUpdate();
        boundingBoxFollower.BoxUpdate();
        struckLook?.Step(BattleUtility.I.Time.DeltaTime);
        changingLook?.Step(LocalDeltaTime);
        if (isTakingLeave)
            return;
        if (IsDeadlyMotion)
        {
            DeadlyMotion();
            return;
        }
        ReceiveAttackInfluence();
        StateControll();
        if (isTakingLeave)
            return;
        if (IsAction && !ConditionManager.IsFreeze())
            for (int i = 0; i < MaxActionsInStep && !Action(); i++) { }
        // Whoever shoots behind it on the run turns for that step only. The figure turns with those who stay so.
        look.IsMirrored = ActionPattern.IsMovementAttackNoneAttackMotion && Direction != direction && !wasMirrored;
        if (ConditionManager.IsFreeze())
            VelocityX = 0;
        ObjectMovement();
        ReturnFromOutside();
        RaiseHitPointRate();
    }

    public virtual AttackRelay GetAttackRelay(
        IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force) =>
        new(attackerUnit, targetType, damage, attribute, abilityManager, force) { SoldierUnit = this };

    public virtual AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, Battle.ConditionData conditionData, float damage, float force) =>
        new(attackerUnit, conditionData, damage, force) { SoldierUnit = this };

    /// <summary>Out of reach below or beside the stage it would keep the gate shut for ever: like the hero it begins again where it came from.</summary>
    void ReturnFromOutside()
    {
        startPosition ??= Position;
        if (BattleUtility.I.Stage.NormalCollider2D is not { HasShape: true } ground)
            return;
        var (center, box) = (Center, ground.Bounds);
        if (center.Y >= box.Min.Y && center.X >= box.Min.X && center.X <= box.Max.X)
            return;
        Position = startPosition.Value;
        Object.Place.Jump();
        StatusReset();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (IsInitialize)
            SetFlying();
    }

    protected override void OnStarted()
    {
        if (!IsInitialize && enemyID != 0)
            Initialize();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnReceiveDamage = null;
        HitPointRateCallback = null;
        ClearFigureCallbacks();
        OnStartDeathMotionCallback = OnDeathEndCallback = OnFarewellCallback = null;
        OnDisarmedCallback = null;
        (IsPlayBattle, IsAction, GenerateEnemy) = (never, never, static (_, _, _) => []);
        TargetPosition.ClearReference();
        DestroyActions();
    }

    /// <summary>Hit points stay as they are when it turns into another enemy.</summary>
    void SetStatus()
    {
        if (!IsInitialize)
            MaxHitPoint = HitPoint = (int)(EnemyData.Hp * rateHp);
        PolygonCollider2D.IsTrigger = !EnemyData.IsHit;
        SetFlying();
    }

    /// <summary>Only those without weight fly, and nothing that others stand on holds them up.</summary>
    void SetFlying()
    {
        IsSky = EnemyData.WeightRate == 0;
        if (BattleUtility.I.Stage.PlatformCollider2D is not { } platforms)
            return;
        if (IsSky)
            AddIgnoreGroundCollider(platforms);
        else
            RemoveIgnoreGroundCollider(platforms);
    }

    void StateControll()
    {
        // By the clock that goes on in a freeze, or that would never end.
        ConditionManager.Update(OwnTimeScale * BattleUtility.I.Time.DeltaTime);
        BoneScaleChange();
        TakePoison();
        if (IsPossibleChangeAction && hitPointRateAction.HitPointRate > 0 && HitPoint / (float)MaxHitPoint <= hitPointRateAction.HitPointRate / 100f)
            SetHitPointRateAction();
        else if (HitPoint < 1 && !isDead)
            SetLastAction();
        skeletonAnimation.Player.Speed = LocalTimeScale;
    }

    void RaiseHitPointRate() => HitPointRateCallback?.Invoke(MaxHitPoint, HitPoint);

    bool IsNoticeChange()
    {
        bool before = isNotice;
        isNotice = Vector2.Distance(Position, TargetPosition) <= NoticeRadius;
        if (isNotice)
            changingLook?.WakeUp();
        else
            changingLook?.FallAsleep();
        return isNotice != before;
    }
}
