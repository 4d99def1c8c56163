namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// A collider with a shape of its own. The nearest <see cref="Engine.Body"/> on its object or above carries it; without one it
/// stands by itself.
/// </summary>
public abstract class BodyCollider : Collider
{
    PhysicsBody? ownBody;
    Vector2 offset;

    private protected BodyCollider() : base(new ShapeCollider { IsEnabled = false }) { }

    /// <summary>From the object's position, in its own measure.</summary>
    public Vector2 Offset
    {
        get => offset;
        set
        {
            offset = value;
            Reshape();
        }
    }

    /// <summary>Layers that it notices beyond those that its own layer meets; they never hold it up.</summary>
    public LayerMask SenseMask { get => Shape.SenseMask; set => Shape.SenseMask = value; }

    private protected ShapeCollider Shape => (ShapeCollider)Inner;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (ownBody != null)
            ScenePhysics.World.Add(ownBody);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        ownBody?.World?.Remove(ownBody);
    }

    /// <summary>Hands size and offset to the shape.</summary>
    private protected abstract void Reshape();

    private protected override void Refresh()
    {
        base.Refresh();
        FindBody();
        // The way from the body is reckoned without the body's place, so that it stays the same while that only moves.
        var carrier = Body?.Object ?? Object;
        var way = Vector2.Zero;
        for (var at = Object; at != carrier; at = at.Parent!)
            way = at.Place.Local.Apply(way);
        way = carrier.Place.World.ApplyDirection(way);
        Shape.Placement = Object.Place.World with { X = way.X, Y = way.Y };
    }

    void FindBody()
    {
        var carrier = Object.GetAbove<Body>()?.Inner;
        if (carrier == null)
        {
            carrier = ownBody ??= new() { Kind = BodyKind.Static };
            carrier.Position = Object.Position;
        }
        if (Shape.Body == carrier)
            return;
        Shape.Body?.Remove(Shape);
        carrier.Add(Shape);
    }
}
