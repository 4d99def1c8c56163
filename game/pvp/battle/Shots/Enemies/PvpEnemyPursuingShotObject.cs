namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A dart of an enemy that spares the player of its side.</summary>
public sealed class PvpEnemyPursuingShotObject : EnemyPursuingShotObject, IPvpAiRecognitionObject, IPvpWatched
{
    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    float IPvpAiRecognitionObject.Range => this.DangerRange();

    public override void Reflection(ISoldierUnit soldierUnit, Attribute attribute, float damageUpperLimit)
    {
        base.Reflection(soldierUnit, attribute, damageUpperLimit);
        this.TurnOnOpponents(soldierUnit);
    }
}
