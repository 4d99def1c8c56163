namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Releases units from its owner's middle at a fixed pace, without taking aim.</summary>
public abstract class EmittingSpecialAttackData(
    SpecialAttackType specialAttackType, float attackInterval, float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(specialAttackType, attackRate, targetType, invokeSource, attackCount)
{
    float interval;

    protected Vector2 Center => SoldierUnit.Center;

    /// <summary>Where its owner looks.</summary>
    protected float Facing => SoldierUnit.Direction;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (IsWaiting(deltaTime))
            return;
        interval -= deltaTime;
        if (interval > 0 || IsImpossibility)
            return;
        Release();
        interval = attackInterval;
    }

    /// <summary>Whether it hasn't begun yet.</summary>
    protected virtual bool IsWaiting(float deltaTime) => false;

    /// <summary>Releases what is due and uses itself once for each.</summary>
    protected abstract void Release();

    /// <summary>Seen from its owner: mirrored when that one looks left.</summary>
    protected Vector2 GetFacingVector(float angle)
    {
        var vector = BattleUtility.GetVector(angle);
        return vector with { X = vector.X * Facing };
    }

    /// <summary>All uses of some rings.</summary>
    protected static int CountAll(int perRing, int ringCount) => (int)Math.Clamp((long)perRing * ringCount, 0, InfiniteCount);
}
