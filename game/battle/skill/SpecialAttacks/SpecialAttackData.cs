namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>One effect that its owner has for a while or for some uses.</summary>
// To come: its budget and what the kinds do.
public class SpecialAttackData
{
    /// <summary>A count or time that never ends.</summary>
    public const int InfiniteCount = 999999;

    public event Action<SpecialAttackData>? InvokeCallback;

    public SpecialAttackData() { }

    public SpecialAttackData(SpecialAttackType specialAttackType, object? invokeSource, int attackCount, float attackTime, Action<SpecialAttackData>? invokeCallback) =>
        SetData(specialAttackType, invokeSource, attackCount, attackTime, invokeCallback);

    public SpecialAttackType SpecialAttackType { get; protected set; }
    public object? InvokeSource { get; protected set; }
    public float AttackTime { get; protected set; }
    public int AttackCount { get; protected set; }

    /// <summary>What its owner's attack was worth when it got the effect.</summary>
    public float Attack { get; private set; }

    public ISoldierUnit SoldierUnit { get; private set; } = null!;
    public Reference<Vector2> Position { get; private set; } = new();

    /// <summary>The strongest answers first.</summary>
    public virtual float Priority => 0;

    public void SetData(SpecialAttackType specialAttackType, object? invokeSource, int attackCount, float attackTime, Action<SpecialAttackData>? invokeCallback)
    {
        (SpecialAttackType, InvokeSource) = (specialAttackType, invokeSource);
        (AttackCount, AttackTime) = (Math.Min(attackCount, InfiniteCount), Math.Min(attackTime, InfiniteCount));
        InvokeCallback = invokeCallback;
    }

    public virtual void Initialize(float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, OpponentSearch searchOpponentLocalMethod) =>
        (Attack, Position, SoldierUnit) = (attack, position, soldierUnit);

    public virtual void Update(float deltaTime) { }

    /// <summary>Uses it once. False when there is nothing left.</summary>
    public virtual bool Invoke() => false;

    public virtual void Destroy() => InvokeCallback = null;
}
