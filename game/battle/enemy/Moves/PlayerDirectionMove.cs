namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Runs at its target.</summary>
public sealed class PlayerDirectionMove : DirectionMove
{
    /// <summary>Right above or below its target it doesn't tremble from side to side.</summary>
    const float IgnoreXVelocity = 0.05f;

    bool isPlayerPursuing;
    TermDistanceType termDistanceType;
    float targetTermDistance = 20;

    /// <summary>What happens near the target: nothing, the end, or standing still until the time is over.</summary>
    public enum TermDistanceType { NoneTerm, MoveEnd, MoveStop }

    public override EnemyMovePattern MovePattern => EnemyMovePattern.PlayerDirectionMove;

    public float TargetTermDistance => targetTermDistance * UnitRate;

    public override void StartMoveSetting()
    {
        base.StartMoveSetting();
        SettingVelocity();
    }

    public override void StatusReset()
    {
        base.StatusReset();
        isPlayerPursuing = false;
    }

    protected override void BindItems(ParameterCursor items)
    {
        BindDash(items);
        BindDrop(items);
        BindMovementAttack(items);
        items.Next(ref isPlayerPursuing);
        items.Next(ref moveSpeedRate);
        items.Next(ref termDistanceType);
        if (termDistanceType != TermDistanceType.NoneTerm)
            items.Next(ref targetTermDistance);
    }

    protected override void BeforeStep()
    {
        if (isPlayerPursuing)
            SettingVelocity();
    }

    protected override bool IsArrived() => termDistanceType == TermDistanceType.MoveEnd && IsNear();

    protected override Vector2 Restrain(Vector2 velocity)
    {
        if (termDistanceType == TermDistanceType.MoveStop && IsNear())
            velocity = new(0, Enemy.IsSky ? 0 : velocity.Y);
        if (isPlayerPursuing && MathF.Abs(TargetPosition.X - Enemy.Position.X) <= IgnoreXVelocity)
            velocity.X = 0;
        return velocity;
    }

    protected override void Face() => Enemy.SetDirection(Velocity.X);

    bool IsNear()
    {
        var way = TargetPosition - Enemy.Center;
        return (Enemy.IsSky ? way.Length() : MathF.Abs(way.X)) <= TargetTermDistance;
    }

    void SettingVelocity()
    {
        var way = TargetPosition - Enemy.Center;
        startVelocity = Enemy.IsSky ? way.Normalized() * Enemy.Speed : new(way.X > 0 ? Enemy.Speed : -Enemy.Speed, 0);
    }
}
