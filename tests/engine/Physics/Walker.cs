/*
 * Gives the physics tests a body that is driven by hand: Step drops the part of velocity that the
 * last contacts oppose, works out the way for one step, then either adds it to the position or
 * lets Land put a foot on the ground. IsOnGround carries over from one step to the next and
 * decides about jumping, gravity and how far down Land looks. Both lists are buffers used again by
 * each query.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Moves as the game's units do: it sets its own position, finds the ground with short rays under its feet, and leaves
/// it to the simulation to keep its box out of walls and its body out of others.
/// </summary>
sealed class Walker
{
    public const int Layer = 5;
    const float HalfWidth = 0.1f, Margin = 2 * PhysicsWorld.ContactOffset, Height = 0.8f;

    readonly TestStage stage;
    readonly List<RayHit> hits = [];
    readonly List<PhysicsContact> contacts = [];
    Vector2 velocity;

    public Walker(TestStage stage, Vector2 position, float mass)
    {
        this.stage = stage;
        stage.Layers.LetMeet(Layer, Layer);
        Body = new() { Position = position, Kind = BodyKind.Dynamic, Mass = mass };
        float bottom = HalfWidth + Margin;
        var box = new ShapeCollider { Layer = TestStage.Probe };
        // The centre is the mean of bottom and Height and the size their difference, so the box
        // begins a little over HalfWidth above the feet and the ground they stand on lies below
        // it.
        box.SetBox(new(0, (bottom + Height) / 2), new(2 * (HalfWidth - Margin), Height - bottom));
        var hull = new ShapeCollider { Layer = Layer };
        hull.SetPolygon([new(-0.2f, 0), new(0.2f, 0), new(0.25f, 0.5f), new(0, Height), new(-0.25f, 0.5f)]);
        Body.Add(box);
        Body.Add(hull);
        stage.World.Add(Body);
    }

    public PhysicsBody Body { get; }
    public bool IsOnGround { get; private set; }
    public Vector2 Center => Body.Position + new Vector2(0, Height / 2);

    public void Step(float run, bool jumps)
    {
        StopAtContacts();
        velocity.X = run;
        if (jumps && IsOnGround)
            velocity.Y = 5;
        else if (!IsOnGround)
            velocity.Y -= 9.81f * TestStage.Step;
        var way = velocity * TestStage.Step;
        // On the way up no ray is cast, otherwise the ground just left would catch the jump at
        // once.
        if (way.Y > 0)
        {
            Body.Position += way;
            IsOnGround = false;
            return;
        }
        // The middle foot goes first, then the right, then the left. Land moves the body when it
        // succeeds, so the search must stop at the first hit.
        IsOnGround = Land(default, way) || Land(new(HalfWidth - Margin, 0), way) || Land(new(Margin - HalfWidth, 0), way);
        if (IsOnGround)
            velocity.Y = 0;
        else
            Body.Position += way;
    }

    bool Land(Vector2 foot, Vector2 way)
    {
        var goal = Body.Position + foot + way;
        float below = IsOnGround ? 0.1f : 0.05f;
        bool isSunk = stage.Solid.Contains(Body.Position) || stage.Platforms.Contains(Body.Position);
        // The ray starts at least as high above the goal as the step is long. Falling by 0.12 with
        // below at 0.05, it starts 0.12 above the goal, at the foot's old height, and ends 0.05
        // under it, so thin ground is not skipped.
        float lift = isSunk ? 0.32f : MathF.Max(below, MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)));
        stage.World.Raycast(goal + new Vector2(0, lift), -Vector2.UnitY, lift + below, TestStage.GroundMask, hits);
        // A distance of about zero means that the ray began in or on a shape. A normal with Y of
        // 0.5 stands for a slope of 60 degrees, the steepest that carries.
        int ground = hits.FindIndex(hit => hit.Distance > 1e-5f && hit.Normal.Y >= 0.5f);
        if (ground < 0)
            return false;
        // Puts the foot on the hit point. The ray stood at the goal's X, so the sideways way is
        // included.
        Body.Position += hits[ground].Point - foot - Body.Position;
        return true;
    }

    /// <summary>
    /// Falling at 4, a contact with a normal Y of 1 leaves 0, one of 0.5 leaves 2. X needs no care,
    /// since Step sets it anew.
    /// </summary>
    void StopAtContacts()
    {
        stage.World.GetContacts(Body, contacts);
        foreach (var contact in contacts)
            if (velocity.Y * contact.Normal.Y < 0)
                velocity.Y += MathF.Abs(velocity.Y) * contact.Normal.Y;
    }
}
