namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Lets an object be touched. Its object's layer decides by whom.</summary>
public abstract class Collider : PhysicsPart
{
    private protected Collider(PhysicsCollider inner)
    {
        Inner = inner;
        inner.Owner = this;
    }

    /// <summary>Notices others without holding them up.</summary>
    public bool IsTrigger { get => Inner.IsTrigger; set => Inner.IsTrigger = value; }

    /// <summary>What carries it; null for what stands by itself.</summary>
    public Body? Body => Inner.Body?.Owner as Body;

    public Bounds Bounds => Current.Bounds;

    internal PhysicsCollider Inner { get; }

    /// <summary>At its present place, even if it is switched off.</summary>
    PhysicsCollider Current
    {
        get
        {
            ScenePhysics.FollowObjects();
            if (!IsRunning)
                Refresh();
            return Inner;
        }
    }

    /// <summary>The edge counts as inside.</summary>
    public bool Contains(Vector2 point) => Current.Contains(point);

    /// <summary>Of the ground always on the outline; of others the point itself when it lies inside.</summary>
    public Vector2 ClosestPoint(Vector2 point) => Current.ClosestPoint(point);

    /// <summary>Whether the two touch where they stand now, whatever their layers.</summary>
    public bool Touches(Collider other) => Current.Touches(other.Inner);

    /// <summary>The two pass each other from the next step on, until this one is switched off.</summary>
    public void Ignore(Collider other) => Inner.Ignore(other.Inner);

    /// <summary>The points in which it touched other solid colliders in the last step.</summary>
    public void GetContacts(List<ContactPoint> found) => ScenePhysics.GetContacts(Inner, with: null, found);

    internal void GetContactsWith(Collider other, List<ContactPoint> found) => ScenePhysics.GetContacts(Inner, other, found);

    protected internal override void OnEnabled()
    {
        Refresh();
        base.OnEnabled();
        Inner.IsEnabled = true;
    }

    protected internal override void OnDisabled() => Inner.IsEnabled = false;

    private protected override void Refresh() => Inner.Layer = Object.Layer;
}
