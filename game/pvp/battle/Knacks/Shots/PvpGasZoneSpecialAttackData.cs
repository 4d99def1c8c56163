/*
 * Puts the other hero's damage rate on each gas object that the base hands out; movement, gas time
 * and firing count stay with the base.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpGasZoneSpecialAttackData(
    float attackRate, float effectiveRange, float moveTime, float gasTime, AttackerType targetType, object? invokeSource, int attackCount,
    int firingCount, float playerDamageRate)
    : GasZoneSpecialAttackData(attackRate, effectiveRange, moveTime, gasTime, targetType, invokeSource, attackCount, firingCount)
{
    /// <summary>
    /// Null from the base stays null.
    /// </summary>
    protected override GasObject? GetGasObject() => base.GetGasObject().Against(playerDamageRate);
}
