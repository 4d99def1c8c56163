namespace Tessaron.Battle.Enemy;

using System.Numerics;

/// <summary>Runs on, perhaps faster after a while, and minds ledges.</summary>
public abstract class DirectionMove : EnemyMove
{
    /// <summary>How fast a run turns into a dash: it takes half a second.</summary>
    const float DashRampSpeed = 2;

    protected bool isDash, isDrop, isDropReturn;
    protected float dashTime = 2, dashRate = 2, moveSpeedRate = 1;

    /// <summary>Without the dash and the factor of the speed.</summary>
    protected Vector2 startVelocity;

    float moveTimer, dashTimer, maxDashTimer;

    public float MoveSpeedRate => moveSpeedRate == 0 ? 1 : moveSpeedRate;

    public override void StartMoveSetting() =>
        (IsEnd, moveTimer, dashTimer, maxDashTimer) = (false, moveTime, dashTime, 0);

    public override void Movement()
    {
        BeforeStep();
        moveTimer -= LocalDeltaTime;
        if (moveTimer <= 0 || IsArrived())
        {
            End();
            return;
        }
        var velocity = isDash ? Dash() : startVelocity;
        if (!Enemy.IsSky)
            velocity.Y = Velocity.Y;
        if (!isDrop && IsLedgeAhead(velocity))
            velocity.X = isDropReturn ? TurnBack(velocity.X) : 0;
        Velocity = MoveSpeedRate * Restrain(velocity);
        Face();
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (isDash, dashTime, dashRate, isDrop, isDropReturn, moveSpeedRate) = (false, 2, 2, true, false, 1);
    }

    /// <summary>For those that follow somebody.</summary>
    protected virtual void BeforeStep() { }

    /// <summary>Whether it ends before its time is over.</summary>
    protected virtual bool IsArrived() => false;

    /// <summary>Holds back some of the velocity.</summary>
    protected virtual Vector2 Restrain(Vector2 velocity) => velocity;

    protected virtual void Face()
    {
        if (IsRunning())
            Enemy.SetDirection(Velocity.X);
    }

    protected virtual void End()
    {
        (moveTimer, IsEnd) = (0, true);
        Stop();
    }

    protected void BindDash(ParameterCursor items)
    {
        items.Next(ref isDash);
        if (!isDash)
            return;
        items.Next(ref dashTime);
        items.Next(ref dashRate);
    }

    protected void BindDrop(ParameterCursor items)
    {
        items.Next(ref isDrop);
        if (!isDrop)
            items.Next(ref isDropReturn);
    }

    /// <summary>Runs as before, until it is time to run faster and faster.</summary>
    Vector2 Dash()
    {
        dashTimer -= LocalDeltaTime;
        if (dashTimer >= 0)
            return startVelocity;
        maxDashTimer = Math.Clamp(maxDashTimer + DashRampSpeed * LocalDeltaTime, 0, 1);
        Enemy.SetAnimation(EnemyObject.AnimationRunDash, isLoop: true);
        return startVelocity + (startVelocity * dashRate - startVelocity) * maxDashTimer;
    }

    float TurnBack(float speed)
    {
        startVelocity.X = -startVelocity.X;
        return -speed;
    }
}
