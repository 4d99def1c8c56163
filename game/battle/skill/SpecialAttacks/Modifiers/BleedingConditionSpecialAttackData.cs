/*
 * Holds the chance, strength and length of a bruise for as long as its count and time last.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Hits may bruise.</summary>
public class BleedingConditionSpecialAttackData(
    float occurrenceRate, float downRate, float time, object? invokeSource, int attackCount, float attackTime,
    SpecialAttackType specialAttackType = SpecialAttackType.BleedingCondition)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, attackTime, null)
{
    public float OccurrenceRate { get; set; } = occurrenceRate;
    public float DownRate { get; set; } = downRate;
    public float Time { get; set; } = time;

    /// <summary>
    /// Only DownRate counts: a longer Time or a higher OccurrenceRate leaves the priority as it is.
    /// </summary>
    public override float Priority => DownRate;
}
