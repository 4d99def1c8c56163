/*
 * Puts the other hero's damage rate on each missile that the base hands out; lifetime and firing
 * count go to the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpMissileBoisterousDanceSpecialAttackData(
    float attackRate, float existTime, AttackerType targetType, object? invokeSource, int attackCount, int firingCount, float playerDamageRate)
    : MissileBoisterousDanceSpecialAttackData(attackRate, existTime, targetType, invokeSource, attackCount, firingCount)
{
    /// <summary>
    /// No missile from the base means null here too.
    /// </summary>
    protected override MissileObject? GetMissileObject() => base.GetMissileObject().Against(playerDamageRate);
}
