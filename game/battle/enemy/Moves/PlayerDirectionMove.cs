namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Runs at its target.</summary>
public sealed class PlayerDirectionMove : EnemyMove
{
    /// <summary>Right above or below its target it doesn't tremble from side to side.</summary>
    const float IgnoreXVelocity = 0.05f;

    readonly EnemyRun run;
    bool isPlayerPursuing;
    TermDistanceType termDistanceType;
    float targetTermDistance = 20;

    /// <summary>What happens near the target: nothing, the end, or standing still until the time is over.</summary>
    public enum TermDistanceType { NoneTerm, MoveEnd, MoveStop }

    public PlayerDirectionMove() => run = new(this);

    public override EnemyMovePattern MovePattern => EnemyMovePattern.PlayerDirectionMove;

    public float TargetTermDistance => targetTermDistance * UnitRate;

    public override void StartMoveSetting()
    {
        IsEnd = false;
        run.Start();
        SettingVelocity();
    }

    public override void Movement()
    {
        if (isPlayerPursuing)
            SettingVelocity();
        run.Update();
        if (run.IsOver || termDistanceType == TermDistanceType.MoveEnd && IsNear())
        {
            IsEnd = true;
            Stop();
            return;
        }
        Velocity = run.MoveSpeedRate * Restrain(run.GetVelocity());
        Enemy.SetDirection(Velocity.X);
        ShowGait();
    }

    public override void StatusReset()
    {
        base.StatusReset();
        run.Reset();
        isPlayerPursuing = false;
    }

    protected override void BindItems(ParameterCursor items)
    {
        run.BindDash(items);
        run.BindDrop(items);
        BindMovementAttack(items);
        items.Next(ref isPlayerPursuing);
        run.BindSpeed(items);
        items.Next(ref termDistanceType);
        if (termDistanceType != TermDistanceType.NoneTerm)
            items.Next(ref targetTermDistance);
    }

    /// <summary>Stands still near its target, if it is to wait there, and right above or below it.</summary>
    Vector2 Restrain(Vector2 velocity)
    {
        if (termDistanceType == TermDistanceType.MoveStop && IsNear())
            velocity = new(0, Enemy.IsSky ? 0 : velocity.Y);
        if (isPlayerPursuing && MathF.Abs(TargetPosition.X - Enemy.Position.X) <= IgnoreXVelocity)
            velocity.X = 0;
        return velocity;
    }

    bool IsNear()
    {
        var way = TargetPosition - Enemy.Center;
        return (Enemy.IsSky ? way.Length() : MathF.Abs(way.X)) <= TargetTermDistance;
    }

    void SettingVelocity()
    {
        var way = TargetPosition - Center;
        run.StartVelocity = Enemy.IsSky ? way.Normalized() * Enemy.Speed : new(way.X > 0 ? Enemy.Speed : -Enemy.Speed, 0);
    }
}
