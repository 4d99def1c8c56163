/*
 * Turns a bound angle into the run's start velocity when the move starts, and leaves the steps,
 * the end and any turning back to StraightMove.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Runs into a given direction.</summary>
public sealed class OneDirectionMove : StraightMove
{
    float moveAngle;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.OneDirectionMove;

    public override void StartMoveSetting()
    {
        base.StartMoveSetting();
        run.StartVelocity = BattleUtility.GetVector(moveAngle) * Enemy.Speed;
    }

    public override void StatusReset()
    {
        base.StatusReset();
        moveAngle = 0;
    }

    protected override void BindItems(ParameterCursor items)
    {
        // These reads follow the order of the record's numbers, so swapping two lines gives each
        // parameter the other's number.
        run.BindDash(items);
        items.Next(ref moveAngle);
        items.Next(ref isHitReturn);
        run.BindDrop(items);
        BindMovementAttack(items);
        run.BindSpeed(items);
    }
}
