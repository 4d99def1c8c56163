namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Something that can be touched: a shape on a body, or the ground.</summary>
public abstract class PhysicsCollider
{
    readonly List<PhysicsCollider> ignored = [];
    PhysicsWorld? present;
    int layer;
    bool isEnabled = true;

    private protected PhysicsCollider() { }

    /// <summary>Whatever events and hits should lead back to.</summary>
    public object? Owner { get; set; }

    /// <summary>None for the ground.</summary>
    public abstract PhysicsBody? Body { get; }

    /// <summary>Which others it meets hangs on the layers of both. A touch that the new layer also allows goes on.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            present?.Withdraw(this);
            layer = value;
            present?.Admit(this);
        }
    }

    /// <summary>Notices others without holding them up.</summary>
    public bool IsTrigger { get; set; }

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            RefreshPresence();
        }
    }

    public abstract Bounds Bounds { get; }

    /// <summary>The edge counts as inside.</summary>
    public abstract bool Contains(Vector2 point);

    public abstract Vector2 ClosestPoint(Vector2 point);

    /// <summary>Whether the two touch where they stand now, whatever their layers.</summary>
    public bool Touches(PhysicsCollider other)
    {
        if (!IsPresent || !other.IsPresent || !TouchBounds.Grown(PhysicsWorld.ContactOffset).Overlaps(other.TouchBounds))
            return false;
        return this is ShapeCollider shape ? other.Overlaps(shape.Shape) : other is ShapeCollider && other.Touches(this);
    }

    /// <summary>
    /// The two pass each other unnoticed from the next step on, until this one is switched off: whoever takes it from a pool
    /// again starts afresh.
    /// </summary>
    public void Ignore(PhysicsCollider other)
    {
        if (!ignored.Contains(other))
            ignored.Add(other);
    }

    /// <summary>
    /// Given anew at each switching on, and the order of everything in the world: not the creation decides, since pools
    /// grow with the frame rate and a replay must not.
    /// </summary>
    internal uint Number { get; private set; }

    internal bool IsPresent => present != null;

    /// <summary>The world that it belongs to, whether or not it is switched on.</summary>
    private protected abstract PhysicsWorld? World { get; }

    /// <summary>Where it can be touched; nowhere without an area.</summary>
    internal abstract Bounds TouchBounds { get; }

    internal abstract void FindHits(in RayCast ray);

    internal abstract bool Overlaps(PlacedShape shape);

    /// <summary>Lists the surfaces of this collider that a solid shape presses on; true when the two touch.</summary>
    /// <param name="motion">The way of the shape since the last step.</param>
    internal abstract bool Meets(PlacedShape shape, Vector2 motion, MeetingList found);

    internal bool Ignores(PhysicsCollider other) => ignored.Contains(other) || other.ignored.Contains(this);

    internal void RefreshPresence()
    {
        var world = isEnabled ? World : null;
        if (world == present)
            return;
        present?.Withdraw(this);
        present = world;
        if (world == null)
        {
            ignored.Clear();
            return;
        }
        Number = world.NextNumber(isGround: this is GroundCollider);
        world.Admit(this);
    }
}
