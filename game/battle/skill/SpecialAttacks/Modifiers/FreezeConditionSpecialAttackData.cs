/*
 * Holds the chance and length of a freeze for as long as its count and time last.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Hits may freeze.</summary>
public class FreezeConditionSpecialAttackData(
    float occurrenceRate, float time, object? invokeSource, int attackCount, float attackTime,
    SpecialAttackType specialAttackType = SpecialAttackType.FreezeCondition)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, attackTime, null)
{
    public float OccurrenceRate { get; set; } = occurrenceRate;
    public float Time { get; set; } = time;

    /// <summary>
    /// The length alone counts; OccurrenceRate doesn't weigh in, however high it is.
    /// </summary>
    public override float Priority => Time;
}
