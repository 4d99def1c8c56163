namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Carries colliders through a <see cref="PhysicsWorld"/>.</summary>
public sealed class PhysicsBody
{
    /// <summary>A drop that meets a surface more slowly than this doesn't bounce, so that it comes to rest.</summary>
    const float SlowestBounce = 1;

    const float Friction = 0.4f;

    readonly List<ShapeCollider> colliders = [];
    Vector2 position;
    bool isNew = true;

    /// <summary>Where it takes part; none until it is added to a world.</summary>
    public PhysicsWorld? World { get; private set; }

    /// <summary>Whatever events should lead back to.</summary>
    public object? Owner { get; set; }

    public BodyKind Kind { get; set; }

    /// <summary>Units per second, for bodies that don't stand still between the moves of game code.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Of two dynamic bodies that meet, the lighter one gives way more.</summary>
    public float Mass { get; set; } = 1;

    /// <summary>The share of the world's gravity that pulls it while it is dynamic.</summary>
    public float GravityFactor { get; set; }

    /// <summary>The share of speed that a surface throws back.</summary>
    public float Bounce { get; set; } = 0.3f;

    /// <summary>
    /// Where it stands. A change is a way that it went, since platforms that let pass from below ask where it came from;
    /// only before its first step in a world it is simply placed.
    /// </summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            if (isNew)
                LastPosition = value;
            if (position == value)
                return;
            position = value;
            foreach (var collider in colliders)
                collider.BodyMoved();
        }
    }

    /// <summary>Where it stood after the last step.</summary>
    public Vector2 LastPosition { get; private set; }

    /// <summary>Puts it somewhere without a way that leads there.</summary>
    public void Place(Vector2 at)
    {
        Position = at;
        LastPosition = at;
    }

    public void Add(ShapeCollider collider)
    {
        colliders.Add(collider);
        collider.AttachTo(this);
    }

    public void Remove(ShapeCollider collider)
    {
        colliders.Remove(collider);
        collider.AttachTo(null);
    }

    internal void Enter(PhysicsWorld? world)
    {
        World = world;
        isNew = true;
        LastPosition = position;
        foreach (var collider in colliders)
            collider.RefreshPresence();
    }

    /// <summary>How far the present simulation has pushed it out of others.</summary>
    internal Vector2 Push { get; set; }

    internal void Move(float seconds, Vector2 gravity)
    {
        if (Kind == BodyKind.Static)
            return;
        if (Kind == BodyKind.Dynamic && GravityFactor != 0)
            Velocity += gravity * (GravityFactor * seconds);
        Position += Velocity * seconds;
    }

    internal void TakePush()
    {
        Position += Push;
        Push = default;
    }

    /// <summary>Takes away the speed into a surface, or throws a part of it back; friction slows the rest.</summary>
    internal void LoseSpeedInto(Vector2 normal)
    {
        float speed = -Dot(Velocity, normal);
        if (speed <= 0 || Kind != BodyKind.Dynamic)
            return;
        float thrownBack = speed > SlowestBounce ? speed * Bounce : 0;
        var sliding = Velocity + normal * speed;
        float slide = Length(sliding), loss = Friction * (speed + thrownBack);
        sliding = slide > loss ? sliding * ((slide - loss) / slide) : Vector2.Zero;
        Velocity = sliding + normal * thrownBack;
    }

    internal void EndStep()
    {
        isNew = false;
        LastPosition = position;
    }
}
