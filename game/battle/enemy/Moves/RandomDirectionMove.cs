/*
 * Draws a new direction each time the move starts and hands it to the run as its start velocity;
 * StraightMove carries out the steps.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Runs anywhere: those on their feet left or right.</summary>
public sealed class RandomDirectionMove : StraightMove
{
    static readonly int[] sides = [1, -1];

    public override EnemyMovePattern MovePattern => EnemyMovePattern.RandomDirectionMove;

    public override void StartMoveSetting()
    {
        base.StartMoveSetting();
        // Whoever isn't in the sky gets plus or minus its speed on X and 0 on Y.
        run.StartVelocity = Enemy.IsSky ? BattleUtility.GetVector(Random.Range(0, 360)) * Enemy.Speed : new(Enemy.Speed * Random.Select<int>(sides), 0);
    }

    protected override void BindItems(ParameterCursor items)
    {
        run.BindDash(items);
        items.Next(ref isHitReturn);
        run.BindDrop(items);
        BindMovementAttack(items);
        run.BindSpeed(items);
    }
}
