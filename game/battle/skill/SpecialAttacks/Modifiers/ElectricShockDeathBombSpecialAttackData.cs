/*
 * Adds a range to the shock values and registers under its own type instead of the plain
 * condition's.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Whoever is killed may shock those around him.</summary>
public class ElectricShockDeathBombSpecialAttackData(
    float effectiveRange, float occurrenceRate, float time, object? invokeSource, int attackCount, float attackTime)
    : ElectricShockConditionSpecialAttackData(
        occurrenceRate, time, invokeSource, attackCount, attackTime, SpecialAttackType.ElectricShockDeathBomb)
{
    /// <summary>
    /// Has no say in the priority, which stays Time.
    /// </summary>
    public float EffectiveRange { get; set; } = effectiveRange;
}
