/*
 * Puts the other hero's damage rate on each slash that the base hands out; range and delay go to
 * the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpSlashingSpecialAttackData(
    float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount, float attackDelay, float playerDamageRate)
    : SlashingSpecialAttackData(attackRate, effectiveRange, targetType, invokeSource, attackCount, attackDelay)
{
    /// <summary>
    /// The slash is marked before the caller gets it; null stays null.
    /// </summary>
    protected override SlashingObject? GetSlashingObject() => base.GetSlashingObject().Against(playerDamageRate);
}
