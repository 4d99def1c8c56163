/*
 * Keeps the time stop of the base for the time given, but lets PvpSides choose who is stopped.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

/// <summary>Stops everybody but its owner's side.</summary>
public sealed class PvpTimeStopSpecialAttackData(object? invokeObject, float operationTime) : TimeStopSpecialAttackData(invokeObject, operationTime)
{
    /// <summary>
    /// A unit is an opponent just when it is not spared.
    /// </summary>
    protected override bool IsOpponent(object unit, AttackerType attackerType) => !PvpSides.IsSpared(SoldierUnit, unit, attackerType);
}
