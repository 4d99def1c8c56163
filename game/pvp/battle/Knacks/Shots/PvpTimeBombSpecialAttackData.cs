/*
 * Puts the other hero's damage rate on each time bomb that the base hands out; range and explosion
 * timer go to the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpTimeBombSpecialAttackData(
    float attackRate, float effectiveRange, float explosionTimer, AttackerType targetType, object? invokeSource, int attackCount,
    float playerDamageRate)
    : TimeBombSpecialAttackData(attackRate, effectiveRange, explosionTimer, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// No bomb from the base means null here too.
    /// </summary>
    protected override TimeBombObject? GetTimeBombObject() => base.GetTimeBombObject().Against(playerDamageRate);
}
