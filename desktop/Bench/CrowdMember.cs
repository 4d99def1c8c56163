/*
 * Keeps an object of the scene and a body in a bare physics world alike, so that both sides have
 * the same work. Each shape is added to both with the same layer, size and trigger flag.
 * MoveObject and MoveTwin then move one side each by the same rule.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Engine;

/// <summary>One of many that move through the measured battle: an object of the scene, and its twin in a bare physics world.</summary>
sealed class CrowdMember
{
    readonly SceneObject item;
    readonly PhysicsBody twin;
    readonly Rect arena;
    /// <summary>
    /// Shared by both sides: when one turns back at an edge, the other's next move goes the new way
    /// too.
    /// </summary>
    Vector2 velocity;

    public CrowdMember(PhysicsWorld world, BodyKind kind, Vector2 position, Vector2 velocity, Rect arena)
    {
        (this.velocity, this.arena) = (velocity, arena);
        item = new("Member") { Position = position };
        item.Add<Body>().Kind = kind;
        twin = new() { Kind = kind, Position = position };
        world.Add(twin);
    }

    public void AddBox(string layer, Vector2 offset, Vector2 size, bool isTrigger, int senses = 0)
    {
        // In the scene a box gets an object of its own below the member, with its own layer; the
        // twin holds the shape directly.
        var part = new SceneObject("Part", item) { Layer = Physics.Layers.Find(layer) };
        var collider = part.Add<BoxCollider>();
        (collider.Offset, collider.Size, collider.IsTrigger, collider.SenseMask) = (offset, size, isTrigger, senses);
        var shape = new ShapeCollider { Layer = part.Layer, IsTrigger = isTrigger, SenseMask = senses };
        shape.SetBox(offset, size);
        twin.Add(shape);
    }

    public void AddCircle(string layer, float radius)
    {
        // Sets the layer of the member itself, as the circle has no part of its own.
        item.Layer = Physics.Layers.Find(layer);
        var collider = item.Add<CircleCollider>();
        (collider.Radius, collider.IsTrigger) = (radius, true);
        var shape = new ShapeCollider { Layer = item.Layer, IsTrigger = true };
        shape.SetCircle(Vector2.Zero, radius);
        twin.Add(shape);
    }

    public void MoveObject() => item.Position = Next(item.Position);

    public void MoveTwin() => twin.Position = Next(twin.Position);

    /// <summary>Turns back at the edges.</summary>
    Vector2 Next(Vector2 position)
    {
        // Turns only when outside and still moving outwards. In an arena 10 wide around 0, a
        // member at 5.2 with speed 3 gets speed -3; if it's still outside at the next step, the
        // product is negative and it isn't turned again.
        if ((position.X - arena.Center.X) * velocity.X > 0 && MathF.Abs(position.X - arena.Center.X) > arena.Width / 2)
            velocity.X = -velocity.X;
        if ((position.Y - arena.Center.Y) * velocity.Y > 0 && MathF.Abs(position.Y - arena.Center.Y) > arena.Height / 2)
            velocity.Y = -velocity.Y;
        return position + velocity * Time.FullStep;
    }
}
