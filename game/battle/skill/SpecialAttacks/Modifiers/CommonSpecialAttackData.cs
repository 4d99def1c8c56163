namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Changes one value of its owner; the type says which.</summary>
public class CommonSpecialAttackData(
    float common, SpecialAttackType specialAttackType, object? invokeSource, int attackCount, float attackTime, Action<SpecialAttackData>? invokeCallback)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, attackTime, invokeCallback)
{
    public float Common { get; set; } = common;
}
