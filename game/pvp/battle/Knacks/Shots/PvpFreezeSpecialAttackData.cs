/*
 * Puts the other hero's damage rate on each freezing object that the base hands out; the chance
 * and time of freezing stay with the base.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpFreezeSpecialAttackData(
    float attackRate, Attribute attribute, float freezeRate, float freezeTime, AttackerType targetType, object? invokeSource, int attackCount,
    float playerDamageRate)
    : FreezeSpecialAttackData(attackRate, attribute, freezeRate, freezeTime, targetType, invokeSource, attackCount, isChangeColor: true)
{
    /// <summary>
    /// Null from the base is passed on unmarked.
    /// </summary>
    protected override FreezeObject? GetFreezeObject() => base.GetFreezeObject().Against(playerDamageRate);
}
