namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Further weapons circle with the others for a while.</summary>
public class ExceptionalWeaponSpecialAttackData(
    int id, int count, SpecialAttackType specialAttackType, object? invokeSource, float attackTime, Action<SpecialAttackData>? invokeCallback)
    : SpecialAttackData(specialAttackType, invokeSource, InfiniteCount, attackTime, invokeCallback)
{
    /// <summary>Which weapon.</summary>
    public int Id { get; set; } = id;

    public int Count { get; set; } = count;
}
