namespace Tessaron.Pvp.Enemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>An enemy that fights for one side of a match, or for itself.</summary>
public class PvpEnemyObject : EnemyObject, IPvpMode
{
    [Derived] public MemberType MemberType { get; set; }

    /// <summary>The side that last poisoned it.</summary>
    [Derived] public MemberType LastPoisonReceive { get; set; }

    public void StartPvpBattle() { }
}
