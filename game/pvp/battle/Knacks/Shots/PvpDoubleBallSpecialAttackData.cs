/*
 * Puts the other hero's damage rate on each ball that the base hands out, and has the base change
 * colours.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpDoubleBallSpecialAttackData(
    float attackRate, Attribute attribute, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : DoubleBallSpecialAttackData(attackRate, attribute, targetType, invokeSource, attackCount, isChangeColor: true)
{
    /// <summary>
    /// The rate is set before the caller gets the ball; null passes through.
    /// </summary>
    protected override DoubleBallObject? GetDoubleBallObject() => base.GetDoubleBallObject().Against(playerDamageRate);
}
