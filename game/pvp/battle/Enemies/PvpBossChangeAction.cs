namespace Tessaron.Pvp.Enemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;

/// <summary>A point in an enemy's list of actions at which it may turn on whoever hurt it more.</summary>
public class PvpBossChangeAction : EnemyMove
{
    public override EnemyMovePattern MovePattern => EnemyMovePattern.PvpBossChangeAction;

    public override void StartMoveSetting() { }

    public override void Movement() { }
}
