/*
 * Adds a range to the bruise values and registers under its own type, so it can be told from the
 * plain condition.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Whoever is killed may bruise those around him.</summary>
public class BleedingDeathBombSpecialAttackData(
    float effectiveRange, float occurrenceRate, float downRate, float time, object? invokeSource, int attackCount, float attackTime)
    : BleedingConditionSpecialAttackData(
        occurrenceRate, downRate, time, invokeSource, attackCount, attackTime, SpecialAttackType.BleedingDeathBomb)
{
    /// <summary>
    /// Not part of the priority, which stays DownRate.
    /// </summary>
    public float EffectiveRange { get; set; } = effectiveRange;
}
