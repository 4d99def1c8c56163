/*
 * Gives each caltrop that the base hands out the rate at which it hurts the other hero.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpCaltropSpecialAttackData(
    float attackRate, float caltropTimer, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : CaltropSpecialAttackData(attackRate, caltropTimer, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Against returns the same caltrop, or null if there was none.
    /// </summary>
    protected override CaltropObject? GetCaltropObject() => base.GetCaltropObject().Against(playerDamageRate);
}
