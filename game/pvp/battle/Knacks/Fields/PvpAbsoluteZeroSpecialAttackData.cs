/*
 * Keeps the freezing of the base, but lets PvpSides choose who is hit, and hands the same hit to
 * the gates.
 */
namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;
using Tessaron.Pvp.Gimmick;

/// <summary>Freezes everybody but its owner's side, and the gates.</summary>
public sealed class PvpAbsoluteZeroSpecialAttackData(float freezeTime, object? invokeObject) : AbsoluteZeroSpecialAttackData(freezeTime, invokeObject)
{
    protected override bool IsOpponent(object unit, AttackerType attackerType) => !PvpSides.IsSpared(SoldierUnit, unit, attackerType);

    protected override void StrikeField(AttackRelay hit)
    {
        // Only gates are hit here: whatever else the list holds turns to null in the cast and is
        // passed over.
        foreach (var gimmick in gimmickManager.GimmickObjectList)
            (gimmick as EnemyAppearanceGate)?.ReceiveAbnormalIgnoreImmunity(hit);
    }
}
