namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// The body of a hero or an enemy. It moves itself, by its own clock, and stands on the ground by rays; the physics only
/// reports what it touches.
/// </summary>
// To come: the step with its ground rays, slopes and platforms, knock-back and what contacts do to the speed.
public abstract class BaseSoldierUnit : BaseBattleObject
{
    public Body rigidbody2d;
    public BoxCollider wallCollider;

    protected float velocityX, velocityY;
    protected Vector2 hitback;

    readonly List<Collider> ignoreGroundColliderList = [];
    readonly List<Hit> raycastHit2DList = [];

    /// <summary>Somebody knocked it back.</summary>
    public event Action<BaseSoldierUnit>? HitbackCallback;

    public abstract Vector2 Center { get; set; }
    public virtual float HitbackRate => 1;
    public virtual float GravityRate => 1;
    public virtual MoveType UnitMoveType => MoveType.Normal;

    /// <summary>Units per second.</summary>
    [Derived] public Vector2 Velocity { get => new(velocityX, velocityY); set => (velocityX, velocityY) = (value.X, value.Y); }
    [Derived] public float VelocityX { get => velocityX; set => velocityX = value; }
    [Derived] public float VelocityY { get => velocityY; set => velocityY = value; }

    public Vector2 Hitback => hitback;
    public bool IsHitback => !hitback.IsNear(Vector2.Zero);

    public Body Rigidbody2D => rigidbody2d;
    public BoxCollider WallCollider => wallCollider;

    /// <summary>Whether it may walk off ledges.</summary>
    [Derived] public bool IsDropGround { get; set; } = true;
    [Derived] public bool IsGround { get; protected set; }
    [Derived] public bool IsInWater { get; protected set; }
    [Derived] public bool IsApplyingGravity { get; set; } = true;

    /// <summary>Whether it flies.</summary>
    [Derived] public bool IsSky { get => !IsApplyingGravity; set => IsApplyingGravity = !value; }

    /// <summary>The last centre that wasn't inside solid ground.</summary>
    [Derived] public Vector2 LastPosition { get; protected set; }

    /// <summary>What it stood on at the end of the last step.</summary>
    [Derived] public Vector2 LastTimePosition { get; protected set; }

    /// <summary>What the last ground ray found.</summary>
    [Derived] public Hit? MovementRaycastHit2D { get; protected set; }

    /// <summary>Where the foot rays start, seen from the position: the right one, then the left one.</summary>
    [Derived] public Vector2[] RayStartPointArray { get; protected set; } = [default, default];

    public Vector2 BottomRightPoint => Position + RayStartPointArray[0];
    public Vector2 BottomLeftPoint => Position + RayStartPointArray[1];

    /// <summary>All that the last ground ray met.</summary>
    public IReadOnlyList<Hit> RaycastHit2DList => raycastHit2DList;

    /// <summary>The grounds that it falls through.</summary>
    public IReadOnlyList<Collider> IgnoreGroundColliderList => ignoreGroundColliderList;

    public static float GroundColliderOffset => 2 * Physics.ContactOffset;

    public virtual void Initialize() => rigidbody2d.Kind = BodyKind.Dynamic;

    /// <summary>One step of its way; the owner has set the velocity that it wants.</summary>
    public virtual void ObjectMovement() { }

    public virtual void ReceiveHitback(AttackRelay attackRelay) => ReceiveHitback(attackRelay.Force, attackRelay.ProvidePosition);

    /// <param name="isKeepForceVector">Throws it straight away from the position; otherwise up and away.</param>
    public void ReceiveHitback(float force, Vector2 providePosition, bool isKeepForceVector = false, bool isIgnoreHitbackRate = false) =>
        HitbackCallback?.Invoke(this);

    public void ResetHitback() => hitback = Vector2.Zero;

    /// <summary>The ground below a spot that lies so far from the position.</summary>
    /// <param name="layer">Its own grounds when -1.</param>
    public Hit? GetMoveRaycastHit2D(Vector2 velocity, bool distanceInfinity = false, int layer = -1) => null;

    /// <summary>Finds out whether it stands on ground, for one that was just put somewhere.</summary>
    public void GroundCheck() { }

    /// <summary>Takes its size from the polygon in which it can be hit.</summary>
    public void SetNormalShapeCollider(PolygonCollider hitCollider, Vector2 offset) { }

    public void AddIgnoreGroundCollider(Collider collider) { }

    public void RemoveIgnoreGroundCollider(Collider collider) { }

    public void ClearIgnoreGroundCollider() { }

    /// <summary>Its wall box passes platforms again.</summary>
    public void ResettingIgnoreCollision() { }

    /// <summary>Stands still and falls through nothing.</summary>
    public void StatusReset() { }

    protected override void OnDestroyed() => HitbackCallback = null;
}
