namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// The body of a hero or an enemy. It moves itself, by its own clock, and stands on the ground by rays; the physics only
/// reports what it touches.
/// </summary>
public abstract partial class BaseSoldierUnit : BaseBattleObject
{
    const float InWaterSpeedRate = 0.5f;
    const float MeasurementErrorRange = 0.001f;

    /// <summary>Room for what it touches at once is made with the unit, not in the middle of a fight.</summary>
    const int UsualTouches = 8;

    public Body rigidbody2d;

    /// <summary>Shows it on the ground.</summary>
    public Footing? footing;

    /// <summary>The share of its speed below which somebody who runs is held up.</summary>
    const float HeldUpShare = 0.2f;

    protected float velocityX, velocityY;

    float gravity, lastStartX, lastVelocityX;

    public abstract Vector2 Center { get; set; }
    public virtual float GravityRate => 1;
    public virtual MoveType UnitMoveType => MoveType.Normal;

    /// <summary>Units per second.</summary>
    [Derived] public Vector2 Velocity { get => new(velocityX, velocityY); set => (velocityX, velocityY) = (value.X, value.Y); }
    [Derived] public float VelocityX { get => velocityX; set => velocityX = value; }
    [Derived] public float VelocityY { get => velocityY; set => velocityY = value; }

    public Body Rigidbody2D => rigidbody2d;
    [Derived] public bool IsInWater { get; protected set; }
    [Derived] public bool IsApplyingGravity { get; set; } = true;

    /// <summary>Whether it flies.</summary>
    [Derived] public bool IsSky { get => !IsApplyingGravity; set => IsApplyingGravity = !value; }

    /// <summary>The last centre that wasn't inside solid ground.</summary>
    [Derived] public Vector2 LastPosition { get; protected set; }

    /// <summary>Where it stood at the end of the last step.</summary>
    [Derived] public Vector2 LastTimePosition { get; protected set; }

    /// <summary>It runs and gets nowhere. That changes what one sees and hears, and nothing else.</summary>
    public bool IsHeldUp { get; private set; }

    /// <summary>A motion in which it is seen at once, whatever it plays.</summary>
    public virtual string? StandIn => null;

    /// <summary>Where one sees its feet: what is shown on it begins there, or at its middle, and follows it if it is given this.</summary>
    public Reference<Vector2> SeenFeet => field ??= new(() => Object.Place.SeenPosition);

    public Reference<Vector2> SeenCenter => field ??= new(() => Object.Place.See(Center));

    /// <summary>Less in water.</summary>
    public float GravityScale => IsInWater ? GravityRate * InWaterSpeedRate : GravityRate;

    /// <summary>The seconds in which its body moves.</summary>
    protected virtual float BodyDeltaTime => LocalDeltaTime;

    public virtual void Initialize() => rigidbody2d.Kind = BodyKind.Dynamic;

    /// <summary>One step of its way; the owner has set the velocity that it wants.</summary>
    public virtual void ObjectMovement()
    {
        if (!BattleUtility.I.Stage.IsTouchingGroundNonePlatform(Center))
            LastPosition = Center;
        if (BodyDeltaTime == 0)
        {
            // Others press it down all the same.
            if (IsGround && isPressedDown)
                Move(Vector2.Zero);
            isPressedDown = false;
            return;
        }
        IsHeldUp = IsGround && velocityX * lastVelocityX > 0 && Math.Abs(Position.X - lastStartX) < Math.Abs(lastVelocityX) * BodyDeltaTime * HeldUpShare;
        (lastStartX, lastVelocityX) = (Position.X, velocityX);
        StatusUpdate();
        rigidbody2d.Velocity = Vector2.Zero;
        if (Math.Abs(velocityY) <= MeasurementErrorRange)
            velocityY = 0;
        if (IsHitback)
            HitbackMove();
        TakeUpGravity();
        Move(new(StopAtWall(velocityX * BodyDeltaTime), velocityY * BodyDeltaTime));
        if (IsApplyingGravity && IsGround)
            velocityY = 0;
        else if (groundColliderAngle != FlatGroundAngle)
            ResetRayStartPoint();
        LastTimePosition = Position;
        isPressedDown = false;
    }

    /// <summary>Stands still and falls through nothing.</summary>
    public void StatusReset()
    {
        ignoreGroundColliderList.Clear();
        Velocity = Vector2.Zero;
        ResetHitback();
    }

    protected override void OnEnabled() => ResettingIgnoreCollision();

    protected override void OnDestroyed() => HitbackCallback = null;

    /// <summary>Finds out whether it is in water, and what pulls it down in this step.</summary>
    void StatusUpdate()
    {
        IsInWater = BattleUtility.I.Stage.IsTouchingWater(wallCollider);
        gravity = UnitMoveType switch
        {
            MoveType.NoneMove => 0,
            MoveType.GravityOnly => IsGround ? 0 : IsApplyingGravity ? GravityScale : 1,
            MoveType.Normal => IsApplyingGravity && (!IsGround || velocityY > MeasurementErrorRange) ? GravityScale : 0,
            _ => gravity,
        };
    }

    void TakeUpGravity()
    {
        if (UnitMoveType == MoveType.NoneMove)
        {
            Velocity = Vector2.Zero;
            return;
        }
        if (UnitMoveType == MoveType.GravityOnly)
            velocityX = 0;
        velocityY += gravity * BattleUtility.Gravity * BodyDeltaTime;
    }
}
