namespace Tessaron.Battle.Enemy;

using System.Numerics;

/// <summary>How an enemy runs on for a while: perhaps faster and faster after some time, and with an eye on ledges.</summary>
public sealed class EnemyRun(EnemyMove move)
{
    /// <summary>How fast a run turns into a dash: it takes half a second.</summary>
    const float DashRampSpeed = 2;

    bool isDash, isDrop, isDropReturn;
    float dashTime = 2, dashRate = 2, moveSpeedRate = 1;
    float moveTimer, dashTimer, maxDashTimer;

    /// <summary>Without the dash and the factor of the speed.</summary>
    public Vector2 StartVelocity { get; set; }

    /// <summary>Whether its time is over.</summary>
    public bool IsOver => moveTimer <= 0;

    public float MoveSpeedRate => moveSpeedRate == 0 ? 1 : moveSpeedRate;

    public void Start() => (moveTimer, dashTimer, maxDashTimer) = (move.MoveTime, dashTime, 0);

    /// <summary>To be called in each step.</summary>
    public void Update() => moveTimer -= move.LocalDeltaTime;

    /// <summary>The velocity of this step, without the factor of the speed.</summary>
    public Vector2 GetVelocity()
    {
        var velocity = isDash ? Dash() : StartVelocity;
        if (!move.Enemy.IsSky)
            velocity.Y = move.Velocity.Y;
        if (!isDrop && move.IsLedgeAhead(velocity))
            velocity.X = isDropReturn ? TurnBack(velocity.X) : 0;
        return velocity;
    }

    /// <summary>Runs the other way from now on.</summary>
    public void TurnBack() => StartVelocity = StartVelocity with { X = -StartVelocity.X };

    /// <summary>Goes back to the usual parameters.</summary>
    public void Reset() => (isDash, dashTime, dashRate, isDrop, isDropReturn, moveSpeedRate) = (false, 2, 2, true, false, 1);

    public void BindDash(ParameterCursor items)
    {
        items.Next(ref isDash);
        if (!isDash)
            return;
        items.Next(ref dashTime);
        items.Next(ref dashRate);
    }

    public void BindDrop(ParameterCursor items)
    {
        items.Next(ref isDrop);
        if (!isDrop)
            items.Next(ref isDropReturn);
    }

    public void BindSpeed(ParameterCursor items) => items.Next(ref moveSpeedRate);

    /// <summary>Runs as before, until it is time to run faster and faster.</summary>
    Vector2 Dash()
    {
        dashTimer -= move.LocalDeltaTime;
        if (dashTimer >= 0)
            return StartVelocity;
        maxDashTimer = Math.Clamp(maxDashTimer + DashRampSpeed * move.LocalDeltaTime, 0, 1);
        // At a ledge it stands.
        if (move.IsRunning())
            move.Enemy.SetAnimation(EnemyObject.AnimationRunDash, isLoop: true);
        return StartVelocity + (StartVelocity * dashRate - StartVelocity) * maxDashTimer;
    }

    float TurnBack(float speed)
    {
        TurnBack();
        return -speed;
    }
}
