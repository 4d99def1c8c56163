/*
 * Puts the other hero's damage rate on each thunderbolt that the base hands out; the chance and
 * time of the electric shock stay with the base.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpThunderSpecialAttackData(
    float attackRate, Attribute attribute, float electricShockRate, float electricShockTime, AttackerType targetType, object? invokeSource,
    int attackCount, float playerDamageRate)
    : ThunderSpecialAttackData(attackRate, attribute, electricShockRate, electricShockTime, targetType, invokeSource, attackCount, isChangeColor: true)
{
    /// <summary>
    /// The same object comes back marked, or null if there was none.
    /// </summary>
    protected override ThunderObject? GetThunderObject() => base.GetThunderObject().Against(playerDamageRate);
}
