/*
 * Adds a range to the freeze values and registers under its own type, not the plain condition's.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Whoever is killed may freeze those around him.</summary>
public class FreezeDeathBombSpecialAttackData(
    float effectiveRange, float occurrenceRate, float time, object? invokeSource, int attackCount, float attackTime)
    : FreezeConditionSpecialAttackData(
        occurrenceRate, time, invokeSource, attackCount, attackTime, SpecialAttackType.FreezeDeathBomb)
{
    /// <summary>
    /// Leaves the inherited priority, Time, untouched.
    /// </summary>
    public float EffectiveRange { get; set; } = effectiveRange;
}
