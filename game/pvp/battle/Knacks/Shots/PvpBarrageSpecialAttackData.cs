/*
 * Gives each shot that the base barrage hands out the rate at which it hurts the other hero.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpBarrageSpecialAttackData(
    float attackRate, float sameTimeFiringCount, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : BarrageSpecialAttackData(attackRate, sameTimeFiringCount, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Null from the base stays null, as Against passes it through.
    /// </summary>
    protected override ShotObject? GetShotObject() => base.GetShotObject().Against(playerDamageRate);
}
