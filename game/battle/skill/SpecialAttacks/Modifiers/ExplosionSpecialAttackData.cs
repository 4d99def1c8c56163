/*
 * Holds the strength and range of a burst; only its count limits it, as its time is infinite.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>A hit bursts.</summary>
public class ExplosionSpecialAttackData(
    float attackRate, float effectiveRange, object? invokeSource, int attackCount, Action<SpecialAttackData>? invokeCallback)
    : SpecialAttackData(SpecialAttackType.Explosion, invokeSource, attackCount, InfiniteTime, invokeCallback)
{
    public float AttackRate { get; set; } = attackRate;
    public float EffectiveRange { get; set; } = effectiveRange;

    /// <summary>
    /// A wider EffectiveRange doesn't raise it.
    /// </summary>
    public override float Priority => AttackRate;
}
