/*
 * Puts the other hero's damage rate on each wave that the base hands out; the range goes to the
 * base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpWaveMotionSpecialAttackData(
    float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : WaveMotionSpecialAttackData(attackRate, effectiveRange, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// A null wave is passed on as null.
    /// </summary>
    protected override WaveMotion? GetWaveMotion() => base.GetWaveMotion().Against(playerDamageRate);
}
