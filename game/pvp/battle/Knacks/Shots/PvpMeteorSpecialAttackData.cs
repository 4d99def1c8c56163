/*
 * Puts the other hero's damage rate on each meteor that the base hands out, and has the base
 * change colours.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpMeteorSpecialAttackData(
    float attackRate, Attribute attribute, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : MeteorSpecialAttackData(attackRate, attribute, targetType, invokeSource, attackCount, isChangeColor: true)
{
    /// <summary>
    /// The meteor is marked before the caller sees it; null stays null.
    /// </summary>
    protected override MeteorObject? GetMeteorObject() => base.GetMeteorObject().Against(playerDamageRate);
}
