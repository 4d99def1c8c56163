/*
 * Puts the other hero's damage rate on each kunai that the base hands out; the interval between
 * turns goes to the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpKunaiBoisterousDanceSpecialAttackData(
    float attackRate, AttackerType targetType, object? invokeSource, int attackCount, int directionChangeInterval, float playerDamageRate)
    : KunaiBoisterousDanceSpecialAttackData(attackRate, targetType, invokeSource, attackCount, directionChangeInterval)
{
    /// <summary>
    /// A null kunai is passed on as null.
    /// </summary>
    protected override KunaiObject? GetKunaiObject() => base.GetKunaiObject().Against(playerDamageRate);
}
