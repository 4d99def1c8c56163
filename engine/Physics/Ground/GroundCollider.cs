namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The merged tiles of one kind. They are one collider, which contacts, hits and events name.</summary>
public sealed class GroundCollider : PhysicsCollider
{
    GroundShape? shape;
    PhysicsWorld? world;

    /// <summary>None: it stands where its tiles are.</summary>
    public override PhysicsBody? Body => null;

    /// <summary>Carries what comes from above and lets everything else pass.</summary>
    public bool IsOneWay { get; set; }

    public bool HasShape => shape != null;

    /// <summary>The empty box at the origin until there is a shape.</summary>
    public override Bounds Bounds => shape?.Bounds ?? default;

    internal override Bounds TouchBounds => shape?.Bounds ?? Bounds.Nowhere;

    /// <summary>For drawing it: the pieces and which of their sides can be felt.</summary>
    internal GroundShape? Shape => shape;

    /// <summary>Takes the place of all tiles before.</summary>
    public void SetTiles(float cellSize, List<GroundTile> tiles) => shape = GroundBuilder.Build(cellSize, tiles);

    public override bool Contains(Vector2 point) => shape?.Contains(point) ?? false;

    /// <summary>On the outline, also for a point inside.</summary>
    public override Vector2 ClosestPoint(Vector2 point) => shape?.ClosestPoint(point) ?? point;

    internal override bool Overlaps(PlacedShape other)
    {
        if (shape == null)
            return false;
        foreach (int piece in shape.PiecesIn(other.Bounds.Grown(PhysicsWorld.ContactOffset)))
            for (int i = 0; i < other.Pieces.Count; i++)
                if (ConvexMeetings.Touch(other.Pieces[i], shape.Pieces[piece]))
                    return true;
        return false;
    }

    internal override bool Meets(PlacedShape other, Vector2 motion, MeetingList found)
    {
        found.Clear();
        return shape != null && new GroundMeetings(shape, other, motion, found).Find(IsOneWay);
    }

    /// <summary>A start inside and the first entry from outside are two hits.</summary>
    internal override void FindHits(in RayCast ray)
    {
        if (shape == null)
            return;
        if (shape.Contains(ray.Start, RayCast.StartMargin))
            ray.HitAtStart(this);
        if (shape.FindEntry(ray, out float distance, out var normal))
            ray.Hit(this, distance, normal);
    }

    internal void Enter(PhysicsWorld? newWorld)
    {
        world = newWorld;
        RefreshPresence();
    }

    private protected override PhysicsWorld? World => world;
}
