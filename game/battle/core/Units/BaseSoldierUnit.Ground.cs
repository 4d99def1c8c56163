namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

// It has a point between its feet and one on each side. The first of them that finds ground carries it.
public abstract partial class BaseSoldierUnit
{
    const float FlatGroundAngle = 90, SteepestGround = 60;

    /// <summary>How far below its feet it still finds ground: less in the air, or it would be drawn down to it.</summary>
    const float LandingCheckOffset = 0.1f, NoneLandingCheckOffset = 0.05f;

    /// <summary>What it climbs at most when it has sunk into the ground.</summary>
    const float LargestLift = 0.32f;

    const float LargestFootWidth = 0.2f;
    const int AnyGround = -1;

    static readonly Func<BaseSoldierUnit, Vector2> middle = static unit => unit.Position;
    static readonly Func<BaseSoldierUnit, Vector2> rightFoot = static unit => unit.BottomRightPoint;
    static readonly Func<BaseSoldierUnit, Vector2> leftFoot = static unit => unit.BottomLeftPoint;

    /// <summary>Keeps it out of walls. It stands on a child of its own and leaves the feet to the rays.</summary>
    public BoxCollider wallCollider;

    readonly List<Hit> raycastHit2DList = new(UsualTouches);
    readonly List<Collider> ignoreGroundColliderList = [];
    readonly Vector2[] normalRayStartPointArray = [default, default];
    readonly Vector2[] rayStartPointArray = [default, default];

    bool isPlatformCollisionEnabled = true;
    float groundColliderAngle = FlatGroundAngle;

    public BoxCollider WallCollider => wallCollider;

    /// <summary>Of the polygon in which it can be hit, as it stands at rest.</summary>
    public float BodyWidth { get; private set; }

    /// <summary>Whether it may walk off ledges.</summary>
    [Derived] public bool IsDropGround { get; set; } = true;

    [Derived] public bool IsGround { get; protected set; }

    /// <summary>What the last ground ray found.</summary>
    [Derived] public Hit? MovementRaycastHit2D { get; protected set; }

    /// <summary>All that the last ground ray met.</summary>
    public IReadOnlyList<Hit> RaycastHit2DList => raycastHit2DList;

    /// <summary>The grounds that it falls through.</summary>
    public IReadOnlyList<Collider> IgnoreGroundColliderList => ignoreGroundColliderList;

    /// <summary>Its feet, seen from the position: the right one, then the left one. On slopes they stand higher.</summary>
    public IReadOnlyList<Vector2> RayStartPointArray => rayStartPointArray;

    public Vector2 BottomRightPoint => Position + rayStartPointArray[0];
    public Vector2 BottomLeftPoint => Position + rayStartPointArray[1];

    public static float GroundColliderOffset => 2 * Physics.ContactOffset;

    float CheckOffset => IsGround ? LandingCheckOffset : NoneLandingCheckOffset;

    int GroundMask => Layer.GroundLayerMask | (isPlatformCollisionEnabled ? Layer.PlatformLayerMask : 0);

    /// <summary>The ground below a spot that lies so far from the position.</summary>
    /// <param name="layer">Its own grounds when -1.</param>
    public Hit? GetMoveRaycastHit2D(Vector2 velocity, bool distanceInfinity = false, int layer = AnyGround) =>
        GetRaycastHit2DExclusionIgnoreCollider(Position + velocity, Vector2.Zero, distanceInfinity, layer);

    /// <summary>The ground close to a point, even one that it falls through.</summary>
    public Hit? GetRaycastHit2D(Vector2 start, int layer = AnyGround)
    {
        CastDown(start, LandingCheckOffset, 2 * LandingCheckOffset, layer);
        Hit? nearest = null;
        foreach (var hit in raycastHit2DList)
            if (nearest is not { } best || Vector2.DistanceSquared(hit.Point, start) < Vector2.DistanceSquared(best.Point, start))
                nearest = hit;
        return nearest;
    }

    /// <summary>Finds out whether it stands on ground, for one that was just put somewhere.</summary>
    public void GroundCheck()
    {
        int mask = Layer.GroundPlatformLayerMask;
        MovementRaycastHit2D = GetRaycastHit2D(Position, mask) ?? GetRaycastHit2D(BottomLeftPoint, mask) ?? GetRaycastHit2D(BottomRightPoint, mask);
        IsGround = MovementRaycastHit2D != null;
    }

    /// <summary>Takes its size from the polygon in which it can be hit.</summary>
    /// <param name="offset">Comes to the scale of that.</param>
    public void SetNormalShapeCollider(PolygonCollider hitCollider, Vector2 offset)
    {
        float left = float.MaxValue, right = float.MinValue, top = float.MinValue;
        foreach (var point in hitCollider.Points)
            (left, right, top) = (Math.Min(left, point.X), Math.Max(right, point.X), Math.Max(top, point.Y));
        var scale = Vector2.Abs(hitCollider.Object.Place.Scale) + offset;
        BodyWidth = (right - left) * scale.X;
        float half = Math.Min(BodyWidth, LargestFootWidth) * 0.5f, gap = GroundColliderOffset;
        normalRayStartPointArray[0] = new(gap - half, 0);
        normalRayStartPointArray[1] = new(half - gap, 0);
        ResetRayStartPoint();
        var size = new Vector2(2 * (half - gap), top * scale.Y - (half + gap));
        var ownScale = Vector2.Abs(Object.Place.Scale);
        wallCollider.Size = size / ownScale;
        wallCollider.Object.LocalPosition = new(0, (half + gap + size.Y * 0.5f) / ownScale.Y);
        ResettingIgnoreCollision();
    }

    /// <summary>Falls through it from now on.</summary>
    public void AddIgnoreGroundCollider(Collider collider)
    {
        CheckPlatformCollisionEnabled(collider, false);
        if (!ignoreGroundColliderList.Contains(collider))
            ignoreGroundColliderList.Add(collider);
    }

    public void RemoveIgnoreGroundCollider(Collider collider)
    {
        CheckPlatformCollisionEnabled(collider, true);
        ignoreGroundColliderList.Remove(collider);
    }

    public void ClearIgnoreGroundCollider()
    {
        for (int i = ignoreGroundColliderList.Count - 1; i >= 0; i--)
            RemoveIgnoreGroundCollider(ignoreGroundColliderList[i]);
    }

    /// <summary>Its wall box passes platforms: they carry it by its rays alone.</summary>
    public void ResettingIgnoreCollision()
    {
        if (!BattleUtility.IsNull && BattleUtility.I.Stage.PlatformCollider2D is { } platforms)
            wallCollider.Ignore(platforms);
    }

    void CheckPlatformCollisionEnabled(Collider collider, bool isEnabled)
    {
        if (collider == BattleUtility.I.Stage.PlatformCollider2D)
            isPlatformCollisionEnabled = isEnabled;
    }

    /// <summary>A fast one would end a step with all its feet inside a wall, where no ray finds the ground any more.</summary>
    float StopAtWall(float way)
    {
        float half = normalRayStartPointArray[1].X;
        if (Math.Abs(way) <= half || !Physics.Raycast(Center, new(Math.Sign(way), 0), Math.Abs(way) + half, Layer.GroundLayerMask, out var wall)
            || Math.Abs(wall.Normal.X) < Math.Abs(wall.Normal.Y) || ignoreGroundColliderList.Contains(wall.Collider))
            return way;
        return Math.Sign(way) * Math.Max(Math.Abs(wall.Point.X - Center.X) - half + GroundColliderOffset, 0);
    }

    void Move(Vector2 way)
    {
        if (RaycastMovement(middle, way))
        {
            IsGround = velocityY <= 0 && IsApplyingGravity;
            return;
        }
        IsGround = RaycastMovement(rightFoot, way) || RaycastMovement(leftFoot, way);
        if (!IsGround && IsDropGround)
            RaycastMovement(middle, way, isForceMove: true);
    }

    /// <summary>Moves so that one of its points goes that way, and down or up to the ground there.</summary>
    /// <param name="isForceMove">Goes even where no ground is.</param>
    bool RaycastMovement(Func<BaseSoldierUnit, Vector2> startPoint, Vector2 move, bool isForceMove = false)
    {
        var feet = startPoint(this) + move;
        if (move.Y > 0 || hitback.Y > 0)
        {
            raycastHit2DList.Clear();
            Position = feet + Position - startPoint(this);
            return true;
        }
        if (!IsApplyingGravity)
        {
            Position = feet;
            IsGround = false;
            return true;
        }
        // What was below it then still carries it.
        float pressed = isPressedDown ? Math.Clamp(LastTimePosition.Y - Position.Y, 0, LargestLift) : 0;
        MovementRaycastHit2D = GetRaycastHit2DExclusionIgnoreCollider(feet, move, distanceInfinity: false, AnyGround, pressed);
        if (MovementRaycastHit2D is { } hit)
        {
            velocityY = 0;
            StandOn(hit, isMiddle: startPoint == middle);
        }
        if (MovementRaycastHit2D is { } ground)
            feet = ground.Point;
        else if (!isForceMove)
            return false;
        Position = feet + Position - startPoint(this);
        return true;
    }

    /// <summary>Walls don't carry it. Its feet take the slope below its middle; beyond an edge they keep the last one.</summary>
    void StandOn(Hit hit, bool isMiddle)
    {
        float angle = BattleUtility.GetAngle(hit.Normal) % 180;
        if (Math.Abs(angle - FlatGroundAngle) > SteepestGround)
            MovementRaycastHit2D = null;
        else if (isMiddle || Math.Abs(angle - FlatGroundAngle) > Math.Abs(groundColliderAngle - FlatGroundAngle))
            ColliderUpdate(angle);
    }

    Hit? GetRaycastHit2DExclusionIgnoreCollider(Vector2 feet, Vector2 velocity, bool distanceInfinity, int layer, float pressed = 0)
    {
        float lift = BattleUtility.I.Stage.IsTouchingGround(Position) ? Math.Min(Center.Y - Position.Y, LargestLift) + Math.Max(-velocity.Y, 0)
            : Math.Max(Math.Max(Math.Abs(velocity.X), Math.Abs(velocity.Y)), CheckOffset) + pressed;
        CastDown(feet, lift, distanceInfinity ? float.PositiveInfinity : lift + CheckOffset, layer);
        var start = new Vector2(feet.X, feet.Y + lift);
        foreach (var hit in raycastHit2DList)
            if (!hit.Point.IsNear(start) && !ignoreGroundColliderList.Contains(hit.Collider))
                return hit;
        return null;
    }

    void CastDown(Vector2 point, float lift, float length, int layer) =>
        Physics.Raycast(new(point.X, point.Y + lift), -Vector2.UnitY, length, layer == AnyGround ? GroundMask : layer, raycastHit2DList);

    void ResetRayStartPoint()
    {
        groundColliderAngle = FlatGroundAngle;
        normalRayStartPointArray.CopyTo(rayStartPointArray, 0);
    }

    /// <summary>Lets both feet stand on a slope.</summary>
    void ColliderUpdate(float angle)
    {
        ResetRayStartPoint();
        groundColliderAngle = angle;
        var normal = BattleUtility.GetVector(angle);
        foreach (ref var foot in rayStartPointArray.AsSpan())
            foot.Y = Math.Abs(normal.X) * Math.Abs(foot.X) / Math.Abs(normal.Y);
    }
}
