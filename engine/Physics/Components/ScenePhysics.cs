/*
 * Runs one scene's world and answers questions about it in terms of components. Parts that moved
 * wait in a queue, which FollowObjects empties before a step, a raycast or a circle query, so that
 * shapes stand where their objects do. Simulate then steps the world, lets bodies move their
 * objects and reports touches. Queries write into shared lists that Translate copies out, so what
 * those lists hold counts only until the next query.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The physics world of one scene, kept in line with its objects.</summary>
sealed class ScenePhysics
{
    readonly List<PhysicsPart> moved = [];
    readonly List<Body> newBodies = [];
    readonly List<RayHit> hits = [];
    readonly List<PhysicsContact> contacts = [];
    readonly TouchReports reports = new();
    bool isSimulating;

    public PhysicsWorld World { get; } = new(Physics.Layers);

    public bool IsAutomatic { get; set; } = true;

    public void AddMoved(PhysicsPart part) => moved.Add(part);

    /// <summary>It glides between steps only after the first one, since until then it may still be put in its place.</summary>
    public void AddNew(Body body) => newBodies.Add(body);

    public void Step()
    {
        if (IsAutomatic)
            Simulate(Time.StepLength);
    }

    public void Simulate(float seconds)
    {
        // Hooks run while the world's events and the shared list of receivers are still being
        // walked, and a nested step would disturb both.
        if (isSimulating)
            throw new InvalidOperationException("A hook that tells of a touch can't start a simulation.");
        isSimulating = true;
        FollowObjects();
        World.Step(seconds);
        // The body that a BodyCollider makes for itself gets no Body as owner, so the cast gives
        // null and it is passed over.
        for (int i = 0; i < World.Bodies.Count; i++)
            (World.Bodies[i].Owner as Body)?.MoveObject();
        foreach (var body in newBodies)
            body.Object.Place.MovesInSteps = body.IsRunning;
        newBodies.Clear();
        // Comes after the objects have moved, so that hooks find them at their new places.
        reports.Deliver(World.Events);
        isSimulating = false;
    }

    /// <summary>Takes over all moves of objects since the last look.</summary>
    public void FollowObjects()
    {
        // RefreshIfRunning lets a part queue again, and counting by index also reaches one that is
        // added during the loop.
        for (int i = 0; i < moved.Count; i++)
            moved[i].RefreshIfRunning();
        moved.Clear();
    }

    public void Raycast(Vector2 start, Vector2 direction, float length, int mask, List<Hit> found)
    {
        FollowObjects();
        World.Raycast(start, direction, length, mask, hits);
        Translate(found);
    }

    public bool Raycast(Vector2 start, Vector2 direction, float length, int mask, out Hit nearest)
    {
        FollowObjects();
        return Look(start, direction, length, mask, out nearest);
    }

    public bool Look(Vector2 start, Vector2 direction, float length, int mask, out Hit nearest)
    {
        // Skips FollowObjects, so moves still in the queue don't show. The first hit is taken as
        // the nearest, which needs the world to sort them.
        World.Raycast(start, direction, length, mask, hits);
        nearest = hits.Count > 0 ? Translate(hits[0]) : default;
        return hits.Count > 0;
    }

    public void OverlapCircle(Vector2 center, float radius, int mask, List<Hit> found)
    {
        FollowObjects();
        World.OverlapCircle(center, radius, mask, hits);
        Translate(found);
    }

    public void GetContacts(PhysicsBody body, List<ContactPoint> found)
    {
        World.GetContacts(body, contacts);
        Translate(found, with: null);
    }

    /// <param name="with">Only those with this other collider.</param>
    public void GetContacts(PhysicsCollider collider, Collider? with, List<ContactPoint> found)
    {
        World.GetContacts(collider, contacts);
        Translate(found, with);
    }

    void Translate(List<Hit> found)
    {
        found.Clear();
        foreach (var hit in hits)
            found.Add(Translate(hit));
    }

    static Hit Translate(in RayHit hit) => new((Collider)hit.Collider.Owner!, hit.Point, hit.Normal, hit.Distance);

    void Translate(List<ContactPoint> found, Collider? with)
    {
        found.Clear();
        foreach (var contact in contacts)
            if (with == null || contact.Other.Owner == with)
                found.Add(new((Collider)contact.Collider.Owner!, (Collider)contact.Other.Owner!, contact.Point, contact.Normal));
    }
}
