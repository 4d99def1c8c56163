/*
 * Puts the other hero's damage rate on each ogre fire that the base hands out; the firing count
 * goes to the base unchanged.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <inheritdoc/>
public sealed class PvpRadiationOgreFireSpecialAttackData(
    float attackRate, AttackerType targetType, object? invokeSource, int attackCount, int firingCount, float playerDamageRate)
    : RadiationOgreFireSpecialAttackData(attackRate, targetType, invokeSource, attackCount, firingCount)
{
    /// <summary>
    /// Null from the base stays null.
    /// </summary>
    protected override OgreFireObject? GetOgreFireObject() => base.GetOgreFireObject().Against(playerDamageRate);
}
