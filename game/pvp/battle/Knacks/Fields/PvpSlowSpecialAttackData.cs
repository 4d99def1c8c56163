/*
 * Keeps the slowing of the base, with the rate and time given, but lets PvpSides choose who is
 * slowed.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <summary>Slows everybody but its owner's side.</summary>
public sealed class PvpSlowSpecialAttackData(object? invokeObject, float rate, float operationTime) : SlowSpecialAttackData(invokeObject, rate, operationTime)
{
    /// <summary>
    /// IsSpared names the spared, so its answer is turned round.
    /// </summary>
    protected override bool IsOpponent(object unit, AttackerType attackerType) => !PvpSides.IsSpared(SoldierUnit, unit, attackerType);
}
