/*
 * Holds the chance, damage rate and length of a poisoning for as long as its count and time last.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Hits may poison.</summary>
public class PoisonConditionSpecialAttackData(
    float occurrenceRate, float damageRate, float time, object? invokeSource, int attackCount, float attackTime,
    SpecialAttackType specialAttackType = SpecialAttackType.PoisonCondition)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, attackTime, null)
{
    public float OccurrenceRate { get; set; } = occurrenceRate;
    public float DamageRate { get; set; } = damageRate;
    public float Time { get; set; } = time;

    /// <summary>
    /// Neither Time nor OccurrenceRate counts here, so a short strong poison outranks a long weak
    /// one.
    /// </summary>
    public override float Priority => DamageRate;
}
