/*
 * Gives each ice needle that the base hands out the rate at which it hurts the other hero.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpIceNeedleSpecialAttackData(
    float attackRate, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : IceNeedleSpecialAttackData(attackRate, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// Against marks the needle itself and returns it, or null.
    /// </summary>
    protected override IceNeedleObject? GetIceNeedleObject() => base.GetIceNeedleObject().Against(playerDamageRate);
}
