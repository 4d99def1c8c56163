namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Releases units into the stage at a fixed pace until its uses are spent.</summary>
/// <param name="attackInterval">Seconds between two releases; with 0 there is one in each step.</param>
public abstract class ReleasingSpecialAttackData(
    SpecialAttackType specialAttackType, float attackInterval, float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, InfiniteTime, null)
{
    float interval;

    protected AttackerType TargetType { get; } = targetType;

    protected float Damage => attackRate * Attack;

    protected Vector2 Center => SoldierUnit.Center;

    /// <summary>Where its owner looks.</summary>
    protected float Facing => SoldierUnit.Direction;

    /// <summary>One unit in front of its owner.</summary>
    protected Vector2 InFront => Center + new Vector2(Facing, 0);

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

    /// <summary>Null only when there is no template of this kind.</summary>
    protected T? GetBattleUnit<T>() where T : BattleUnit.BaseBattleUnit => BattleUtility.I.BattleUnit.GetBattleUnit<T>(SoldierUnit, TargetType);

    /// <summary>Seen from its owner: mirrored when that one looks left.</summary>
    protected Vector2 GetFacingVector(float angle)
    {
        var vector = BattleUtility.GetVector(angle);
        return vector with { X = vector.X * Facing };
    }

    /// <summary>All uses of some rings.</summary>
    protected static int CountAll(int perRing, int ringCount) => (int)Math.Clamp((long)perRing * ringCount, 0, InfiniteCount);
}
