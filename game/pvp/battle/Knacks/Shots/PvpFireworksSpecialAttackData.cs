/*
 * Puts the other hero's damage rate on each firework that the base hands out; range and explosion
 * timer go to the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpFireworksSpecialAttackData(
    float attackRate, float effectiveRange, float explosionTimer, AttackerType targetType, object? invokeSource, int attackCount,
    float playerDamageRate)
    : FireworksSpecialAttackData(attackRate, effectiveRange, explosionTimer, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Without a firework there is nothing to mark, and null is returned.
    /// </summary>
    protected override FireworksObject? GetFireworksObject() => base.GetFireworksObject().Against(playerDamageRate);
}
