/*
 * Puts the other hero's damage rate on each sniper shot that the base hands out; the range stays
 * with the base.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpSniperShotSpecialAttackData(
    float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : SniperShotSpecialAttackData(attackRate, effectiveRange, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Null from the base is passed on unmarked.
    /// </summary>
    protected override SniperShot? GetSniperShot() => base.GetSniperShot().Against(playerDamageRate);
}
