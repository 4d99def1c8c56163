/*
 * Gives each water god that the base hands out the rate at which it hurts the other hero.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpWaterGodSpecialAttackData(
    float attackRate, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : WaterGodSpecialAttackData(attackRate, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Null from the base stays null.
    /// </summary>
    protected override WaterGod? GetWaterGod() => base.GetWaterGod().Against(playerDamageRate);
}
