namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Lets the colliders of its object and of all below it take part as one. Game code moves the object; the simulation
/// pushes it out of solid things.
/// </summary>
public class Body : PhysicsPart
{
    bool isSimulated = true;
    Vector2 objectPosition;

    public Body() => Inner = new() { Owner = this, Kind = BodyKind.Dynamic };

    public BodyKind Kind { get => Inner.Kind; set => Inner.Kind = value; }

    /// <summary>Off, its colliders are absent.</summary>
    public bool IsSimulated
    {
        get => isSimulated;
        set
        {
            isSimulated = value;
            RefreshPresence();
        }
    }

    public Vector2 Velocity { get => Inner.Velocity; set => Inner.Velocity = value; }

    /// <summary>Of two dynamic bodies that meet, the lighter one gives way more.</summary>
    public float Mass { get => Inner.Mass; set => Inner.Mass = value; }

    /// <summary>The share of gravity that pulls it; 0 for those that fall by their own code.</summary>
    public float GravityFactor { get => Inner.GravityFactor; set => Inner.GravityFactor = value; }

    internal PhysicsBody Inner { get; }

    /// <summary>The points in which its solid colliders touched others in the last step.</summary>
    public void GetContacts(List<ContactPoint> found) => ScenePhysics.GetContacts(Inner, found);

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        RefreshPresence();
        ScenePhysics.AddNew(this);
    }

    protected internal override void OnDisabled()
    {
        RefreshPresence();
        Object.Place.MovesInSteps = false;
    }

    /// <summary>Moves the object to where the simulation has pushed the body.</summary>
    internal void MoveObject()
    {
        if (Inner.Position != objectPosition)
            Object.Position = Inner.Position;
    }

    private protected override void Refresh() => Inner.Position = objectPosition = Object.Position;

    void RefreshPresence()
    {
        bool shouldBePresent = IsRunning && isSimulated;
        if (shouldBePresent == (Inner.World != null))
            return;
        if (!shouldBePresent)
        {
            Inner.World!.Remove(Inner);
            return;
        }
        Refresh();
        ScenePhysics.World.Add(Inner);
    }
}
