namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>A cloud of an enemy that the player of its side can breathe.</summary>
public sealed class PvpGas : EnemyGas, IPvpAiRecognitionObject
{
    /// <summary>Its chances come from where it is, which mustn't be where its pool has left it.</summary>
    public override void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        base.SetSoldierUnit(soldierUnit, targetAttacker);
        Position = soldierUnit.Center;
    }
}
