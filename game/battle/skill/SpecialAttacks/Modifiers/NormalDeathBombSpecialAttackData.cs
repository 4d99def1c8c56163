/*
 * Holds the range and damage rate of a burst at death, limited by both count and time.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Whoever is killed bursts.</summary>
public class NormalDeathBombSpecialAttackData(float effectiveRange, float damageRate, object? invokeSource, int attackCount, float attackTime)
    : SpecialAttackData(SpecialAttackType.DeathBomb, invokeSource, attackCount, attackTime, null)
{
    public float EffectiveRange { get; set; } = effectiveRange;
    public float DamageRate { get; set; } = damageRate;

    /// <summary>
    /// Damage alone counts, not how far the burst reaches.
    /// </summary>
    public override float Priority => DamageRate;
}
