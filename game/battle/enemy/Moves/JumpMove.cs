/*
 * Moves by jumps whose speed is worked out from the height and width wanted. Movement starts a
 * jump whenever none is under way, or in JumpAndRun lets RunOrJump run until the target is above
 * and near enough. JumpStart sets the velocity once; after that the callbacks that Listen
 * registers turn the enemy at walls and end the jump on the ground. isJump links the two halves:
 * while it is set, Movement starts nothing new and doesn't end the move, even if its time is over.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Hops on and on, or runs at its target and jumps up to it.</summary>
public sealed class JumpMove : EnemyMove
{
    /// <summary>Closer than what it runs in so many seconds it stands still.</summary>
    const float StandTime = 0.1f;

    /// <summary>
    /// Rising faster than this, it can't land.
    /// </summary>
    const float RisingSpeed = 0.001f;

    /// <summary>Whoever moves less in a step is still. At the top of a jump that lasts a step or two.</summary>
    const float Standstill = 0.002f;

    /// <summary>
    /// So many still steps in a row end a jump that no ground contact has ended.
    /// </summary>
    const int MostStillSteps = 5;

    static readonly int[] sides = [1, -1];

    readonly Action<Collider> onSideEnter, onGroundStay;

    JumpStatus jumpStatus;
    EnemyActionDirectionType moveDirection = EnemyActionDirectionType.InputSelection;
    float horizontalMoveAmount = 30, heightReach = 30, moveSpeedRate = 1, jumpStartRange, jumpInterval;
    bool autoHeightReach, isDrop, isIgnorePlatform, isNotWallTurn;

    float jumpPossibleTimer, jumpTime, moveTimer;
    Vector2 lastPosition;
    int stillSteps;
    /// <summary>
    /// isSky is isJump as it was at the start of the step, so it lags behind at take-off.
    /// </summary>
    bool isSky, isJump, isListening;

    public JumpMove() => (onSideEnter, onGroundStay) = (OnSideEnter, OnGroundStay);

    public enum JumpStatus { JumpOnly, JumpAndRun }

    public override EnemyMovePattern MovePattern => EnemyMovePattern.JumpMove;

    /// <summary>
    /// With isListening cleared, the first jump registers the callbacks again.
    /// </summary>
    public override void StartMoveSetting() => (jumpPossibleTimer, IsEnd, moveTimer, isListening) = (0, false, moveTime, false);

    public override void Movement()
    {
        moveTimer -= LocalDeltaTime;
        if (isJump && HasStuck())
            EndJump();
        // A jump is always finished first, so the move may last longer than moveTime.
        if (moveTimer <= 0 && !isJump)
        {
            IsEnd = true;
            Enemy.SideNotice.Clear();
            Enemy.FeetNotice.Clear();
            Velocity = Vector2.Zero;
            return;
        }
        // Taken before JumpStart can set isJump: in the step of the take-off it may still turn
        // towards its jump, and from the next one on its direction is held.
        isSky = isJump;
        if (!isJump && jumpStatus == JumpStatus.JumpOnly)
            JumpStart();
        else if (!isJump)
            RunOrJump();
        StretchAnimation();
        if (IsRunning())
            SetDirection(Velocity.X);
    }

    public override void AttackForcedTermination()
    {
        base.AttackForcedTermination();
        if (isJump)
            EndJump();
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (jumpStatus, moveDirection, horizontalMoveAmount, heightReach) = (JumpStatus.JumpOnly, EnemyActionDirectionType.InputSelection, 30, 30);
        (autoHeightReach, isDrop, moveSpeedRate, jumpStartRange, jumpInterval) = (false, true, 1, 10, 0.5f);
    }

    protected override void BindItems(ParameterCursor items)
    {
        // Has to come first, as it decides which parameters follow.
        items.Next(ref jumpStatus);
        if (jumpStatus == JumpStatus.JumpAndRun)
        {
            items.Next(ref moveSpeedRate);
            items.Next(ref isDrop);
            items.Next(ref jumpStartRange);
            items.Next(ref jumpInterval);
        }
        else
            items.Next(ref moveDirection);
        items.Next(ref horizontalMoveAmount);
        items.Next(ref heightReach);
        if (jumpStatus == JumpStatus.JumpAndRun)
            items.Next(ref autoHeightReach);
        BindMovementAttack(items);
        items.Next(ref isIgnorePlatform);
        items.Next(ref isNotWallTurn);
    }

    /// <summary>Whether it hangs with its shoulder on somebody whom its feet don't feel.</summary>
    bool HasStuck()
    {
        // The limit shrinks with the time scale. At a scale of 0 no distance is below it, so an
        // enemy frozen in the air doesn't count as stuck.
        bool isStill = Vector2.Distance(Enemy.Position, lastPosition) < Enemy.LocalTimeScale * Standstill;
        (stillSteps, lastPosition) = (isStill ? stillSteps + 1 : 0, Enemy.Position);
        return stillSteps >= MostStillSteps;
    }

    void RunOrJump()
    {
        // Runs down only between jumps, so jumpInterval is time spent on the ground, not time
        // since the last take-off.
        jumpPossibleTimer -= LocalDeltaTime;
        float way = MathF.Abs(TargetPosition.X - Enemy.Center.X);
        if (jumpPossibleTimer <= 0 && Enemy.IsGround && TargetPosition.Y > Enemy.Collider.Bounds.Max.Y && way <= jumpStartRange * UnitRate)
        {
            (moveDirection, jumpPossibleTimer) = (EnemyActionDirectionType.Player, jumpInterval);
            JumpStart();
            return;
        }
        var velocity = GetVelocity();
        if (!isDrop && IsLedgeAhead(velocity))
            velocity.X = 0;
        Velocity = velocity;
        SetDirection(velocity.X);
        ShowGait();
    }

    Vector2 GetVelocity()
    {
        var way = TargetPosition - Enemy.Center;
        if (Enemy.IsSky)
            return way.Normalized() * Enemy.Speed;
        float speed = moveSpeedRate * Enemy.Speed;
        // At a speed of 3 it stands once the target is less than 0.3 units away to the side;
        // otherwise it would step over it to and fro.
        return new(speed * StandTime > MathF.Abs(way.X) ? 0 : way.X > 0 ? speed : -speed, Velocity.Y);
    }

    void JumpStart()
    {
        float height = heightReach * UnitRate;
        // Jumps just as high as the target is above its own position, with heightReach as the
        // upper limit.
        if (autoHeightReach)
            height = Math.Min(TargetPosition.Y - Enemy.Position.Y, height);
        float gravity = Enemy.GravityRate * -BattleUtility.Gravity;
        // Without a positive height and gravity the root and the division below give no usable
        // jump. Velocity then stays as it was.
        if (Enemy.IsSky || height <= 0 || gravity <= 0)
            return;
        if (isIgnorePlatform && BattleUtility.I.Stage.PlatformCollider2D is { } platforms)
            Enemy.AddIgnoreGroundCollider(platforms);
        isJump = true;
        // Goes by the planned width, as Velocity isn't set yet. It may change the animation, so
        // the rewind has to come after it.
        ShowGait(horizontalMoveAmount);
        // The speed that gravity uses up exactly at the wanted height; rising and falling back
        // take equally long. With gravity 24 and height 3 the speed is 12 and the jump lasts 1
        // second, so a horizontalMoveAmount of 30 gives 3 units per second to the side.
        float speed = MathF.Sqrt(2 * gravity * height);
        jumpTime = 2 * speed / gravity;
        if (Enemy.SkeletonAnimation.FirstItem is { } playing)
            playing.Time = 0;
        Velocity = new(horizontalMoveAmount * UnitRate * GetSide() / jumpTime, speed);
        Listen();
    }

    /// <summary>
    /// With InputSelection the sign of horizontalMoveAmount alone decides the side; 0 means
    /// straight up.
    /// </summary>
    int GetSide() => moveDirection switch
    {
        EnemyActionDirectionType.InputSelection => 1,
        EnemyActionDirectionType.Player => TargetPosition.X - Enemy.Center.X >= 0 ? 1 : -1,
        EnemyActionDirectionType.Random => Random.Select<int>(sides),
        _ => 0,
    };

    /// <summary>Once for all of its jumps, or every other wall would turn it twice.</summary>
    void Listen()
    {
        if (isListening)
            return;
        isListening = true;
        Enemy.SideNotice.PutOnTriggerEnter(onSideEnter);
        Enemy.FeetNotice.PutOnTriggerEnter(onGroundStay);
        // The enter may come while it still rises and is then ignored; the stay lets the same
        // contact end the jump later.
        Enemy.FeetNotice.PutOnTriggerStay(onGroundStay);
    }

    /// <summary>One play of the motion lasts as long as the jump.</summary>
    void StretchAnimation()
    {
        if (Enemy.SkeletonAnimation.FirstItem is not { } playing)
            return;
        playing.IsLoop = !isJump;
        // A motion of 0.5 seconds in a jump of 1 second plays at half speed. jumpTime is above 0
        // here, because JumpStart sets it along with isJump.
        if (isJump)
            Enemy.SkeletonAnimation.Player.Speed = playing.Length / jumpTime;
    }

    /// <summary>In the air it looks where it did when it jumped.</summary>
    void SetDirection(float direction)
    {
        if (!isSky)
            Enemy.SetDirection(direction);
    }

    void OnSideEnter(Collider other)
    {
        if (isNotWallTurn || !IsObstacle(other))
            return;
        Enemy.VelocityX = -Enemy.VelocityX;
        // Whoever has just come down jumps on in the next step, perhaps the other way again.
        if (Velocity.Y != 0)
            Enemy.SetDirection(Enemy.VelocityX);
    }

    /// <summary>
    /// Platform tiles are not among those that turn it, and other enemies do so only if neither
    /// collider is a trigger.
    /// </summary>
    bool IsObstacle(Collider other) => other.Object.Tag switch
    {
        "Enemy" => IsSolid(other),
        "Ground" => BattleUtility.I.Stage.GetTileType(other) is TileType.Normal or TileType.NotIgnore,
        "Gimmick" => BattleUtility.I.Component.GetComponent<GimmickObject>(other.MainObject()) is { IsObstacle: true },
        _ => false,
    };

    void OnGroundStay(Collider other)
    {
        if (!isJump || Velocity.Y > RisingSpeed || !other.Enabled)
            return;
        // Ground that merely touches the feet isn't enough: it must be what the enemy's own
        // movement ray has hit, and no platform while those are ignored.
        bool isGround = other.Object.Tag == "Ground" && Enemy.MovementRaycastHit2D?.Collider == other
            && !(isIgnorePlatform && BattleUtility.I.Stage.GetTileType(other) == TileType.Platform);
        if (!isGround && !(other.Object.Tag == "Enemy" && IsSolid(other)))
            return;
        EndJump();
        Enemy.VelocityX = 0;
    }

    bool IsSolid(Collider other) => !other.IsTrigger && !Enemy.Collider.IsTrigger;

    /// <summary>
    /// Each way out of a jump leads through here, since the platforms ignored at take-off would
    /// otherwise stay ignored. The velocity is left to the caller.
    /// </summary>
    void EndJump()
    {
        isJump = false;
        if (isIgnorePlatform && BattleUtility.I.Stage.PlatformCollider2D is { } platforms)
            Enemy.RemoveIgnoreGroundCollider(platforms);
    }
}
