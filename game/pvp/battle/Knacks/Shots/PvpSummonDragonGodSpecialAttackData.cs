/*
 * Gives each dragon god that the base hands out the rate at which it hurts the other hero.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpSummonDragonGodSpecialAttackData(
    float attackRate, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : SummonDragonGodSpecialAttackData(attackRate, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Without a dragon god, null is returned.
    /// </summary>
    protected override DragonGod? GetDragonGod() => base.GetDragonGod().Against(playerDamageRate);
}
