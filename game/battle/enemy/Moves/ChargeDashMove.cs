/*
 * Moves an enemy in rounds of four phases: it follows its target, gathers itself, dashes in a
 * direction fixed beforehand, and rests. StartMoveSetting begins with the pursuit, and Movement
 * then runs the current phase once per call. Without attack motions, timers lead from phase to
 * phase; with them, the end of a motion starts the dash and later the next pursuit, through
 * startDash and endDash. BindItems reads which of the two ways holds.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Follows its target, gathers itself when that is near, and dashes straight on, again and again.</summary>
public sealed class ChargeDashMove : EnemyMove
{
    const float IgnoreXVelocity = 0.05f;
    const float ChargeTime = 1;

    /// <summary>It slows down in the last part of a dash.</summary>
    const float DecelerationShare = 1 / 3f;

    /// <summary>How much of its motion it dashes, if it goes by that.</summary>
    const float AnimatedDashShare = 1 / 5f;

    /// <summary>
    /// Set in the constructor, since a field initializer can't reach instance methods.
    /// </summary>
    readonly Action<PlayingMotion> startDash, endDash;

    float moveSpeedRate = 1, dashRange = 30, dashRate = 12, attackRate = 1, hitbackRate = 1, dashTime = 0.5f, coolTime = 0.5f;
    bool isDrop;

    MovementStatus movementStatus;
    Vector2 dashTargetDirection, dashStartPosition;
    float moveTimer, chargeTimer, coolTimer, dashTimer;

    public ChargeDashMove() => (startDash, endDash) = (_ => StartAnimatedDash(), _ => Pursue());

    public enum MovementStatus { Pursuing, Charge, Dash, CoolTime }

    public override EnemyMovePattern MovePattern => EnemyMovePattern.ChargeDashMove;

    /// <summary>The factors of what a touch does.</summary>
    public float AttackRate => movementStatus == MovementStatus.Dash ? attackRate : 1;

    public float HitbackRate => movementStatus == MovementStatus.Dash ? hitbackRate : 1;

    /// <summary>Whether it follows the motions of its attack; otherwise it has times of its own.</summary>
    bool IsAnimated => movementAttackIsAttackMotion;

    float AnimationLength => Enemy.SkeletonAnimation.FirstItem?.Length ?? 0;
    float AnimatedDashTime => AnimationLength * AnimatedDashShare;
    /// <summary>
    /// Time left in the dash. An attack motion of length 1.5 gives a dash of 0.3, which slows down
    /// in its last 0.1.
    /// </summary>
    float DashTimer => IsAnimated ? AnimatedDashTime - (Enemy.SkeletonAnimation.FirstItem?.MotionTime ?? 0) : dashTimer;
    float DecelerationTime => (IsAnimated ? AnimatedDashTime : dashTime) * DecelerationShare;

    public override void StartMoveSetting() => (IsEnd, movementStatus, moveTimer) = (false, MovementStatus.Pursuing, moveTime);

    public override void Movement()
    {
        // Runs on in all phases, but is checked in the pursuit alone, so a round that has begun is
        // finished first. With the default times, a charge begun at 0.4 left overruns by about
        // 1.6.
        moveTimer -= LocalDeltaTime;
        switch (movementStatus)
        {
            case MovementStatus.Pursuing:
                Pursuing();
                break;
            case MovementStatus.Charge:
                Charge();
                break;
            case MovementStatus.Dash:
                Dash();
                break;
            default:
                CoolDown();
                break;
        }
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (moveSpeedRate, dashRange, dashRate, attackRate, hitbackRate, dashTime, coolTime, isDrop) = (1, 30, 12, 1, 1, 0.5f, 0.5f, true);
    }

    /// <summary>
    /// The order of the calls is the order of the parameters. The motion flag has to be read before
    /// the times, as it decides whether they follow.
    /// </summary>
    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref moveSpeedRate);
        items.Next(ref dashRange);
        items.Next(ref dashRate);
        items.Next(ref attackRate);
        items.Next(ref hitbackRate);
        items.Next(ref isDrop);
        items.Next(ref movementAttackIsAttackMotion);
        if (IsAnimated)
            return;
        items.Next(ref dashTime);
        items.Next(ref coolTime);
    }

    void Pursuing()
    {
        if (moveTimer <= 0)
        {
            (moveTimer, IsEnd, Velocity) = (0, true, Vector2.Zero);
            return;
        }
        var way = TargetPosition - Center;
        // Measured in a straight line, so height counts too, even for those who walk.
        if (way.Length() <= dashRange * UnitRate)
        {
            StartCharge(way.Normalized());
            return;
        }
        float speed = Enemy.Speed * moveSpeedRate;
        // Walkers keep their vertical speed, which belongs to gravity; flyers head straight for
        // the target.
        var velocity = Enemy.IsSky ? way.Normalized() * speed : new(way.X > 0 ? speed : -speed, Velocity.Y);
        // Right below or above the target it would turn to and fro in each step. A zero here also
        // leaves its facing as it is.
        if (MathF.Abs(way.X) <= IgnoreXVelocity || !isDrop && IsLedgeAhead(velocity))
            velocity.X = 0;
        Velocity = velocity;
        Enemy.SetDirection(velocity.X);
        ShowGait();
    }

    void StartCharge(Vector2 direction)
    {
        movementStatus = MovementStatus.Charge;
        dashTargetDirection = direction;
        Stop();
        Enemy.SetDirection(direction.X);
        if (IsAnimated)
        {
            // Only those who attack while they move may show it.
            isMovementAttack = true;
            Enemy.SetAnimation(EnemyObject.AnimationAttackStart, isLoop: false);
            isMovementAttack = false;
            // Hangs on the motion that plays now, so it has to follow SetAnimation.
            Enemy.SkeletonAnimation.FirstItem?.Completed += startDash;
            return;
        }
        (chargeTimer, dashStartPosition) = (ChargeTime, Enemy.Center);
        // Loops through the dash as well, which sets no motion of its own in this mode.
        Enemy.SetAnimation(EnemyObject.AnimationRunDash, isLoop: true);
    }

    void Charge()
    {
        if (IsAnimated || (chargeTimer -= LocalDeltaTime) > 0)
            return;
        // Undoes whatever shifted it while it gathered itself.
        Enemy.Center = dashStartPosition;
        (movementStatus, dashTimer) = (MovementStatus.Dash, dashTime);
    }

    void StartAnimatedDash()
    {
        movementStatus = MovementStatus.Dash;
        // SetAnimation accepts the end motion only while the attack motion plays, so this one is
        // set first and replaced at once.
        Enemy.SetAnimation(EnemyObject.AnimationAttack, isLoop: false);
        Enemy.SetAnimation(EnemyObject.AnimationAttackEnd, isLoop: false);
        Enemy.SkeletonAnimation.FirstItem?.Completed += endDash;
    }

    void Dash()
    {
        dashTimer -= LocalDeltaTime;
        var velocity = GetDashVelocity();
        if (DashTimer <= 0)
        {
            (movementStatus, coolTimer) = (MovementStatus.CoolTime, coolTime);
            if (!IsAnimated)
                Enemy.SetAnimation(EnemyObject.AnimationWait, isLoop: true);
        }
        // In the last step the horizontal part is 0, which stops it without turning it.
        Velocity = velocity;
        Enemy.SetDirection(velocity.X);
    }

    Vector2 GetDashVelocity()
    {
        float timeLeft = DashTimer, speed = dashRate * Enemy.Speed;
        if (timeLeft <= 0)
            return new(0, Enemy.IsSky ? 0 : Velocity.Y);
        var velocity = Enemy.IsSky ? dashTargetDirection * speed : new(dashTargetDirection.X >= 0 ? speed : -speed, Hover());
        // Can't divide by zero: the time left is above 0 here. With half of the slowing time left,
        // a quarter of the speed remains.
        float slowness = timeLeft <= DecelerationTime ? timeLeft / DecelerationTime : 1;
        return velocity * (slowness * slowness);
    }

    /// <summary>Just what gravity takes from it in this step, so that it dashes on level beyond a ledge.</summary>
    float Hover() => Enemy.IsGround || Enemy.IsHitback ? 0 : Enemy.GravityScale * -BattleUtility.Gravity * LocalDeltaTime;

    void CoolDown()
    {
        coolTimer -= LocalDeltaTime;
        Velocity = Vector2.Zero;
        // With attack motions it waits for endDash instead, however long the rest of the motion
        // takes.
        if (coolTimer <= 0 && !IsAnimated)
            Pursue();
    }

    void Pursue()
    {
        movementStatus = MovementStatus.Pursuing;
        Enemy.SetAnimation(EnemyObject.AnimationRun, isLoop: true);
    }
}
