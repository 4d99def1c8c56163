namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Tells exactly who touches whom, and pushes solid things apart. Game code moves the bodies; equal input gives equal bits
/// on every machine. What changes between two steps, or while a step's events are read, counts from the next one.
/// </summary>
public sealed class PhysicsWorld
{
    /// <summary>Surfaces closer than this count as touching.</summary>
    public const float ContactOffset = 0.01f;

    static readonly Vector2 gravity = new(0, -9.81f);

    readonly List<PhysicsBody> bodies = [];
    readonly ColliderLayer[] layers = new ColliderLayer[PhysicsLayers.Most];
    readonly TouchHistory history = new();
    readonly List<SolidTouch> solidTouches = [];
    readonly TouchFinder finder;
    readonly PlacedShape circle = new();
    readonly MeetingList meetings = new();
    readonly List<PhysicsCollider> near = [];
    uint lastNumber;

    public PhysicsWorld(PhysicsLayers table)
    {
        for (int i = 0; i < layers.Length; i++)
            layers[i] = new();
        finder = new(layers, table, history, solidTouches);
    }

    public IReadOnlyList<PhysicsBody> Bodies => bodies;

    /// <summary>What the last step changed: all ends, then beginnings and stays, in the order in which colliders were switched on.</summary>
    public IReadOnlyList<PhysicsEvent> Events => history.Events;

    /// <summary>Of the last step.</summary>
    internal List<SolidTouch> SolidTouches => solidTouches;

    public void Add(PhysicsBody body)
    {
        body.World?.Remove(body);
        bodies.Add(body);
        body.Enter(this);
    }

    public void Remove(PhysicsBody body)
    {
        if (bodies.Remove(body))
            body.Enter(null);
    }

    public void Add(GroundCollider ground) => ground.Enter(this);

    public void Remove(GroundCollider ground) => ground.Enter(null);

    public void Step(float seconds)
    {
        foreach (var body in bodies)
            body.Move(seconds, gravity);
        solidTouches.Clear();
        finder.Find();
        PushOut.Run(solidTouches);
        history.Compare();
        foreach (var body in bodies)
            body.EndStep();
    }

    /// <summary>All colliders that a ray meets on the layers of the mask, nearest first; triggers, too. The length may be infinite.</summary>
    public void Raycast(Vector2 start, Vector2 direction, float length, int mask, List<RayHit> found)
    {
        found.Clear();
        var ray = new RayCast(start, direction, length, found);
        foreach (var collider in FindNear(ray.Bounds, mask))
            collider.FindHits(ray);
        StableSort.Sort(found, static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    /// <summary>All colliders that overlap a circle, each with the normal of the surface in which the circle is deepest.</summary>
    public void OverlapCircle(Vector2 center, float radius, int mask, List<RayHit> found)
    {
        found.Clear();
        circle.SetCircle(Vector2.Zero, radius);
        circle.Turn(Affine.Identity);
        circle.MoveTo(center);
        foreach (var collider in FindNear(circle.Bounds, mask))
            if (collider.Meets(circle, default, meetings) && meetings.Count > 0)
                found.Add(new(collider, meetings.Deepest.First, meetings.Deepest.Normal, 0));
    }

    /// <summary>The points in which a solid collider touched others in the last step.</summary>
    public void GetContacts(PhysicsCollider collider, List<PhysicsContact> found)
    {
        found.Clear();
        foreach (var touch in solidTouches)
            if (touch.Collider == collider)
                AddPoints(collider, touch.Other, touch.Meeting, found);
            else if (touch.Other == collider)
                AddPoints(collider, touch.Collider, touch.Meeting.Reversed, found);
    }

    /// <summary>The points in which the solid colliders of a body touched others in the last step.</summary>
    public void GetContacts(PhysicsBody body, List<PhysicsContact> found)
    {
        found.Clear();
        foreach (var touch in solidTouches)
            if (touch.Body == body)
                AddPoints(touch.Collider, touch.Other, touch.Meeting, found);
            else if (touch.OtherBody == body)
                AddPoints(touch.Other, touch.Collider, touch.Meeting.Reversed, found);
    }

    internal uint NextNumber(bool isGround) => ++lastNumber | (isGround ? 1u << 31 : 0);

    internal void Admit(PhysicsCollider collider) => layers[collider.Layer].Add(collider);

    internal void Withdraw(PhysicsCollider collider) => layers[collider.Layer].Remove(collider);

    /// <summary>All present colliders whose bounds reach into an area; good until the next query.</summary>
    internal List<PhysicsCollider> FindNear(in Bounds area, int mask)
    {
        near.Clear();
        for (int layer = 0; layer < layers.Length; layer++)
            if (PhysicsLayers.Has(mask, layer))
                for (int i = 0; i < layers[layer].Count; i++)
                    if (area.Overlaps(layers[layer][i].TouchBounds))
                        near.Add(layers[layer][i]);
        return near;
    }

    static void AddPoints(PhysicsCollider collider, PhysicsCollider other, in Meeting meeting, List<PhysicsContact> found)
    {
        found.Add(new(collider, other, meeting.First, meeting.Normal));
        if (meeting.Last != meeting.First)
            found.Add(new(collider, other, meeting.Last, meeting.Normal));
    }
}
