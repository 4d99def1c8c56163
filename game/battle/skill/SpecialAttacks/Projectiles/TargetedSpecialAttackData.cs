namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using System.Runtime.InteropServices;
using Tessaron.Define.Battle;

/// <summary>Shoots at the nearest opponents, one after the other: those that it shot at last have to wait.</summary>
public abstract class TargetedSpecialAttackData(
    SpecialAttackType specialAttackType, float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(specialAttackType, attackRate, targetType, invokeSource, attackCount)
{
    public const int IgnoreCount = 5;

    readonly List<ISoldierUnit?> ignoreSoldierUnitList = new(IgnoreCount + 1);

    /// <summary>One unit in front of its owner.</summary>
    protected Vector2 InFront => SoldierUnit.Center + new Vector2(SoldierUnit.Direction, 0);

    protected ISoldierUnit? FindTarget() => SearchUnit(Position, TargetType, CollectionsMarshal.AsSpan(ignoreSoldierUnitList));

    /// <summary>When all in reach had their turn, they have it again.</summary>
    protected ISoldierUnit? FindTargetAnew()
    {
        if (FindTarget() is { } target)
            return target;
        ignoreSoldierUnitList.Clear();
        return FindTarget();
    }

    /// <summary>A shot at nobody counts, too.</summary>
    protected void Remember(ISoldierUnit? target)
    {
        ignoreSoldierUnitList.Add(target);
        if (ignoreSoldierUnitList.Count > IgnoreCount)
            ignoreSoldierUnitList.RemoveAt(0);
    }
}
