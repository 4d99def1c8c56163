namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Whoever is killed may leave a heart.</summary>
public class LifeStealSpecialAttackData(
    float appearanceRate, float recoveryRate, object? invokeSource, int attackCount, float attackTime, Action<SpecialAttackData>? invokeCallback)
    : SpecialAttackData(SpecialAttackType.LifeSteal, invokeSource, attackCount, attackTime, invokeCallback)
{
    public float AppearanceRate { get; set; } = appearanceRate;

    /// <summary>The share of the most hit points that a heart gives.</summary>
    public float RecoveryRate { get; set; } = recoveryRate;

    public override float Priority => RecoveryRate;
}
