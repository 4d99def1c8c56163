namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>
/// One effect that its owner has for a while or for some uses. Some only wait to be asked about, others act in each step.
/// </summary>
public class SpecialAttackData
{
    /// <summary>A count that never ends.</summary>
    public const int InfiniteCount = 999999;

    /// <summary>A time that never ends.</summary>
    public const int InfiniteTime = 999999;

    /// <summary>Raised at each use.</summary>
    public event Action<SpecialAttackData>? InvokeCallback;

    public SpecialAttackData() { }

    public SpecialAttackData(SpecialAttackType specialAttackType, object? invokeSource, int attackCount, float attackTime, Action<SpecialAttackData>? invokeCallback) =>
        SetData(specialAttackType, invokeSource, attackCount, attackTime, invokeCallback);

    public SpecialAttackType SpecialAttackType { get; private set; }

    /// <summary>Who made it.</summary>
    public object? InvokeSource { get; private set; }

    /// <summary>Seconds left, by its owner's clock.</summary>
    public float AttackTime { get; private set; }

    /// <summary>Uses left.</summary>
    public int AttackCount { get; private set; }

    /// <summary>What its owner's attack was worth when it got the effect.</summary>
    public float Attack { get; private set; }

    public ISoldierUnit SoldierUnit { get; private set; } = null!;
    public Reference<Vector2> Position { get; private set; } = new();
    public OpponentSearch SearchOpponentLocalMethod { get; private set; } = SpecialAttackManager.NoOpponent;

    /// <summary>The strongest answers first.</summary>
    public virtual float Priority => 0;

    /// <summary>How far it looks for opponents, in shares of its owner's distance.</summary>
    public virtual float RangeRate => 1;

    public bool IsPossibility => AttackCount >= 1 && AttackTime > 0;
    public bool IsImpossibility => !IsPossibility;
    public bool IsInfiniteCount => AttackCount >= InfiniteCount;
    public bool IsInfiniteTime => AttackTime >= InfiniteTime;

    protected BattleRandom Random => SoldierUnit.Random;

    public void SetData(SpecialAttackType specialAttackType, object? invokeSource, int attackCount, float attackTime, Action<SpecialAttackData>? invokeCallback)
    {
        (SpecialAttackType, InvokeSource) = (specialAttackType, invokeSource);
        (AttackCount, AttackTime) = (Math.Min(attackCount, InfiniteCount), Math.Min(attackTime, InfiniteTime));
        InvokeCallback = invokeCallback;
    }

    /// <summary>Its owner gets it.</summary>
    public virtual void Initialize(float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, OpponentSearch searchOpponentLocalMethod) =>
        (Attack, Position, SoldierUnit, SearchOpponentLocalMethod) = (attack, position, soldierUnit, searchOpponentLocalMethod);

    public virtual void Update(float deltaTime)
    {
        if (IsInfiniteTime)
            return;
        AttackTime -= deltaTime;
        if (AttackTime <= 0)
            AttackCount = 0;
    }

    /// <summary>Uses it once. False when there is nothing left.</summary>
    public virtual bool Invoke()
    {
        if (IsImpossibility)
            return false;
        if (!IsInfiniteCount)
            AttackCount--;
        InvokeCallback?.Invoke(this);
        return true;
    }

    public void AddCount(int attackCount) => AttackCount = Math.Min(AttackCount + attackCount, InfiniteCount);

    /// <summary>Its owner lets go of it at its next step.</summary>
    public virtual void End() => (AttackTime, AttackCount) = (0, 0);

    public virtual void Destroy() => InvokeCallback = null;

    protected ISoldierUnit? SearchUnit(Vector2 position, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList = default) =>
        SearchOpponentLocalMethod(position, targetType, RangeRate, ignoreList);
}
