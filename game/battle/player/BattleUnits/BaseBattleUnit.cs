namespace Tessaron.Battle.BattleUnit;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What somebody releases into the stage for a short while.</summary>
public abstract class BaseBattleUnit : BaseBattleObject
{
    /// <summary>How many of this kind a battle makes ahead when something in it can release them.</summary>
    public int priorGenerateCount = 1;

    public EnlargementSpriteRenderer spriteRenderer;
    public Renderer meshRenderer;
    public SortingGroup sortingGroup;

    /// <summary>What it plays by its own clock, if it is a figure.</summary>
    public EnlargementSkeletonAnimation skeletonAnimation;

    public EnlargementSpriteRenderer SpriteRenderer => spriteRenderer;

    /// <summary>It has ended and waits to be taken back.</summary>
    public bool IsDestroy { get; private set; }

    /// <summary>For whom it fights.</summary>
    public ISoldierUnit? SoldierUnit { get; private set; }

    public AttackerType AttackerType => SoldierUnit?.AttackerType ?? AttackerType.None;

    /// <summary>Whom it may hit.</summary>
    public AttackerType TargetAttacker { get; private set; }

    [Derived] public BattleUnitSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    public abstract BattleUnitType BattleUnitType { get; }

    /// <summary>Its own clock, for the figures that belong to it.</summary>
    protected Reference<float> LocalClock => field ??= new(() => LocalDeltaTime);

    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public override bool IsAntiTimeStop => SoldierUnit?.IsAntiTimeStop ?? false;

    public int SortingOrder =>
        sortingGroup.IsAlive() ? sortingGroup.Order : spriteRenderer.IsAlive() ? spriteRenderer.SortingOrder : meshRenderer.IsAlive() ? meshRenderer.Order : 0;

    public override void ContentClear()
    {
        base.ContentClear();
        (SoldierUnit, TargetAttacker, IsDestroy) = (null, AttackerType.None, false);
    }

    public override void SetGrayScale(float grayScale)
    {
        if (spriteRenderer.IsAlive())
            spriteRenderer.GrayAmount = grayScale;
        if (skeletonAnimation.IsAlive())
            skeletonAnimation.GrayAmount = grayScale;
    }

    /// <summary>Each time it is taken from its pool.</summary>
    public virtual void Initialize() { }

    public virtual void ObjectFixedUpdate() { }

    public virtual void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        (SoldierUnit, TargetAttacker) = (soldierUnit, targetAttacker);
        SetTimeScale();
    }

    /// <summary>Ends it; its manager takes it back when it passes by.</summary>
    public new virtual void Destroy()
    {
        IsDestroy = true;
        Object.IsActiveSelf = false;
    }

    public void SetSortingOrder(int order)
    {
        if (spriteRenderer.IsAlive())
            spriteRenderer.SortingOrder = order;
        if (meshRenderer.IsAlive())
            meshRenderer.Order = order;
        if (sortingGroup.IsAlive())
            sortingGroup.Order = order;
    }

    protected override void OnCreated()
    {
        Object.Name = BattleUnitType.ToString();
        if (skeletonAnimation.IsAlive())
            skeletonAnimation.SelfDeltaTime = LocalClock;
    }

    public ISoldierUnit? SearchUnit(Vector2 position, float distance, ISoldierUnit? ignoreUnit) =>
        SearchUnitLocalMethod(position, distance, TargetAttacker, ignoreUnit);
}
