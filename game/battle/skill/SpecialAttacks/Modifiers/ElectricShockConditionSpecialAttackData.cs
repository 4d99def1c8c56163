/*
 * Holds the chance and length of a shock for as long as its count and time last.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Hits may shock.</summary>
public class ElectricShockConditionSpecialAttackData(
    float occurrenceRate, float time, object? invokeSource, int attackCount, float attackTime,
    SpecialAttackType specialAttackType = SpecialAttackType.ElectricShockCondition)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, attackTime, null)
{
    public float OccurrenceRate { get; set; } = occurrenceRate;
    public float Time { get; set; } = time;

    /// <summary>
    /// The length alone counts: 3 seconds at a low chance outrank 2 at a high one.
    /// </summary>
    public override float Priority => Time;
}
