namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>One ball of a ring that spares the player of its side. A ring that moves on is dangerous as a whole.</summary>
public sealed class PvpEnemyRotatingShotObject : EnemyRotatingShotObject, IPvpAiRecognitionObject, IPvpWatched
{
    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    float IPvpAiRecognitionObject.Range => IsRingFlying ? 2 * RingDistance + circleCollider2D.Width() : this.DangerRange();

    public override void Reflection(ISoldierUnit soldierUnit, Attribute attribute, float damageUpperLimit)
    {
        base.Reflection(soldierUnit, attribute, damageUpperLimit);
        this.TurnOnOpponents(soldierUnit);
    }
}
