/*
 * Puts the other hero's damage rate on each megalith that the base hands out; the range goes to
 * the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpRollingMegalithSpecialAttackData(
    float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : RollingMegalithSpecialAttackData(attackRate, effectiveRange, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Against returns the same megalith, or null if there was none.
    /// </summary>
    protected override MegalithObject? GetMegalithObject() => base.GetMegalithObject().Against(playerDamageRate);
}
