/*
 * Shows sparks at its owner, then strikes all opponents once with an electric shock of
 * electricTime.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Shocks all opponents.</summary>
public class WorldSparkSpecialAttackData(float electricTime, object? invokeObject)
    : FieldConditionSpecialAttackData(SpecialAttackType.WorldSpark, invokeObject)
{
    protected virtual void ElectricProcessing()
    {
        var owner = SoldierUnit;
        // Only the owner gets this effect; the opponents get theirs, if any, through the hit that
        // follows.
        BattleUtility.I.Effect.GetEffect(EffectType.SparkEffect, owner.SeenCenter);
        Strike(SeDefine.WorldSpark, ConditionType.ElectricShock, electricTime);
    }

    protected sealed override void Strike() => ElectricProcessing();
}
