/*
 * Puts the other hero's damage rate on each saw that the base hands out; range and timer stay with
 * the base.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpRotarySawSpecialAttackData(
    float attackRate, float effectiveRange, float timer, AttackerType targetType, object? invokeSource, int attackCount, float playerDamageRate)
    : RotarySawSpecialAttackData(attackRate, effectiveRange, timer, targetType, invokeSource, attackCount)
{
    /// <summary>
    /// A null saw is passed on as null.
    /// </summary>
    protected override SawObject? GetSawObject() => base.GetSawObject().Against(playerDamageRate);
}
