namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A circle, a box or a polygon that follows its body. Without an area (a width of 0) nothing can touch it.</summary>
public sealed class ShapeCollider : PhysicsCollider
{
    readonly PlacedShape shape = new();
    PhysicsBody? body;
    Affine placement = Affine.Identity;
    bool isTurnStale = true, isPlaceStale = true;

    public override PhysicsBody? Body => body;

    /// <summary>Layers that it notices beyond those that its own layer meets; they never hold it up.</summary>
    public int SenseMask { get; set; }

    /// <summary>How the shape is turned, scaled and shifted from the body's position.</summary>
    public Affine Placement
    {
        get => placement;
        set
        {
            if (placement == value)
                return;
            placement = value;
            isTurnStale = true;
        }
    }

    public override Bounds Bounds => Shape.Bounds;

    internal override Bounds TouchBounds => Shape is { HasArea: true } placed ? placed.Bounds : Bounds.Nowhere;

    /// <summary>The shape where it stands now.</summary>
    internal PlacedShape Shape
    {
        get
        {
            if (isTurnStale)
                shape.Turn(placement);
            if (isTurnStale || isPlaceStale)
                shape.MoveTo(body?.Position ?? Vector2.Zero);
            isTurnStale = isPlaceStale = false;
            return shape;
        }
    }

    public void SetCircle(Vector2 center, float radius)
    {
        shape.SetCircle(center, radius);
        isTurnStale = true;
    }

    public void SetBox(Vector2 center, Vector2 size)
    {
        shape.SetBox(center, size);
        isTurnStale = true;
    }

    /// <summary>Any polygon that doesn't cross itself; may be set anew in every step.</summary>
    public void SetPolygon(ReadOnlySpan<Vector2> outline)
    {
        shape.SetPolygon(outline);
        isTurnStale = true;
    }

    public override bool Contains(Vector2 point) => IsWithin(point, margin: 0);

    /// <summary>The point itself when it lies inside.</summary>
    public override Vector2 ClosestPoint(Vector2 point)
    {
        var pieces = Shape.Pieces;
        var closest = point;
        float shortest = float.MaxValue;
        for (int i = 0; i < pieces.Count; i++)
        {
            var candidate = pieces[i].ClosestPoint(point);
            float distance = Vectors.Length(point - candidate);
            if (distance < shortest)
                (shortest, closest) = (distance, candidate);
        }
        return closest;
    }

    internal override bool Overlaps(PlacedShape other) => other.Overlaps(Shape);

    internal override bool Meets(PlacedShape other, Vector2 motion, MeetingList found)
    {
        found.Clear();
        if (!other.Meets(Shape, out var meeting))
            return false;
        found.Add(meeting);
        return true;
    }

    internal override void FindHits(in RayCast ray)
    {
        if (IsWithin(ray.Start, RayCast.StartMargin))
        {
            ray.HitAtStart(this);
            return;
        }
        float nearest = float.MaxValue;
        Vector2 normal = default;
        var pieces = Shape.Pieces;
        for (int i = 0; i < pieces.Count; i++)
            if (ray.Enters(pieces[i], out float distance, out var normalHere) && distance < nearest)
                (nearest, normal) = (distance, normalHere);
        if (nearest <= ray.Length)
            ray.Hit(this, nearest, normal);
    }

    internal void BodyMoved() => isPlaceStale = true;

    internal void AttachTo(PhysicsBody? newBody)
    {
        body = newBody;
        isPlaceStale = true;
        RefreshPresence();
    }

    private protected override PhysicsWorld? World => body?.World;

    bool IsWithin(Vector2 point, float margin)
    {
        var pieces = Shape.Pieces;
        for (int i = 0; i < pieces.Count; i++)
            if (pieces[i].Contains(point, margin))
                return true;
        return false;
    }
}
