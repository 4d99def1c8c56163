/*
 * Adds a range to the poison values and registers under its own type, so it can be told from the
 * plain condition.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Whoever is killed may poison those around him.</summary>
public class PoisonDeathBombSpecialAttackData(
    float effectiveRange, float occurrenceRate, float damageRate, float time, object? invokeSource, int attackCount, float attackTime)
    : PoisonConditionSpecialAttackData(
        occurrenceRate, damageRate, time, invokeSource, attackCount, attackTime, SpecialAttackType.PoisonDeathBomb)
{
    /// <summary>
    /// Doesn't change the priority, which stays DamageRate.
    /// </summary>
    public float EffectiveRange { get; set; } = effectiveRange;
}
