/*
 * Checks bodies that move freely over ground drawn in text: a bouncing drop, bodies that a thin
 * platform carries or lets through, and a boulder steered by the test. The first two are moved by
 * the world's steps alone. For the boulder the loop runs in a circle: the world steps, the
 * contacts give the next velocity, and that velocity moves the body before the following step.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

public class FreeBodyTests
{
    const float Cell = TestStage.Cell, Gravity = 9.81f;

    [Fact]
    public void A_drop_bounces_and_comes_to_rest()
    {
        var stage = new TestStage("#........#", "#........#", "#......../", "##########");
        var drop = stage.AddCircle(new(3, 1.5f), 0.1f, TestStage.Probe);
        drop.Body!.GravityFactor = 1;
        drop.Body!.Velocity = new(3, 3);
        int bounces = 0;
        for (int step = 0; step < 300; step++)
        {
            // The sign is read before the step, so a bounce counts only where a single step turns
            // a fall into a rise.
            bool isFalling = drop.Body!.Velocity.Y < 0;
            stage.Run();
            if (isFalling && drop.Body!.Velocity.Y > 0)
                bounces++;
        }
        Assert.InRange(bounces, 1, 4);
        Assert.Equal(Vector2.Zero, drop.Body!.Velocity);
        Assert.Equal(Cell + 0.1f, drop.Body!.Position.Y, 4);
        // At rest it still touches the floor.
        Assert.Equal([PhysicsEventKind.Stay], stage.World.Events.Select(touch => touch.Kind));
    }

    /// <summary>
    /// The platform is 0.01 thick, while a body at speed 12 covers 0.24 in one step, so looking
    /// only at its places after each step would miss it. The body that starts at 0.6 has its lower
    /// edge at 0.5, already under the top at 0.64, and must go on falling.
    /// </summary>
    [Theory]
    [InlineData("from above", 1, -12, true)]
    [InlineData("from below", 0.5f, 12, false)]
    [InlineData("falling back inside", 0.6f, -1, false)]
    public void A_platform_of_one_pixel_carries_only_what_comes(string from, float y, float speed, bool isCarried)
    {
        const float top = Cell;
        foreach (var shape in new[] { "circle", "box" })
        {
            var stage = new TestStage("====");
            // The platform ends at 2.56. The box reaches from 2.5 to 2.7, so it must be carried by
            // its edge although its centre is past the end.
            var body = (shape == "circle" ? stage.AddCircle(new(1.3f, y), 0.1f, TestStage.Probe) : stage.AddBox(new(2.6f, y), 0.2f, 0.2f, TestStage.Probe)).Body!;
            body.Bounce = 0;
            body.Velocity = new(0, speed);
            stage.Run(5);
            Assert.True(isCarried == (MathF.Abs(body.Position.Y - top - 0.1f) < 1e-4f), $"{shape} {from}: {body.Position}");
        }
    }

    /// <summary>The boulder of a special attack: it moves itself by the contacts that it finds, and breaks at anything steep.</summary>
    [Fact]
    public void A_boulder_rolls_over_seams_and_down_slopes_and_breaks_only_at_the_wall()
    {
        var stage = new TestStage("###\\.........#", "####\\........#", "##############");
        const float radius = 0.5f;
        // It is set a little into the floor, and must be out of it before it looks.
        var boulder = stage.AddCircle(new(1, 3 * Cell + radius - 0.1f), radius, TestStage.Probe);
        var velocity = new Vector2(2, 0);
        var way = velocity * TestStage.Step;
        bool isOnGround = false, isBroken = false;
        for (int step = 0; step < 400 && !isBroken; step++)
        {
            stage.Run();
            var contacts = stage.ContactsOf(boulder);
            isBroken = contacts.Any(IsObstacle);
            // On the ground each normal adds its share of gravity to X: about 0.14 on a slope of
            // 45 degrees, nothing on the flat. In the air the velocity is thrown back with 0.3 of
            // its part along the normal. ToList settles this with the state of the step before,
            // since velocity and isOnGround change below.
            var vectors = contacts.Select(contact => contact.Normal).Select(normal => isOnGround
                ? new Vector2(velocity.X + TestStage.Step * Gravity * normal.X, TestStage.Step * Gravity * normal.Y)
                : velocity - 1.3f * Vector2.Dot(velocity, normal) * normal).ToList();
            if (vectors.Count > 0)
                velocity = vectors.Aggregate((a, b) => a + b) / vectors.Count;
            // Flat ground gives a Y of about 0.2 here, which is dropped so that the boulder rolls
            // on instead of hopping.
            if (velocity.Y < 0.5f && vectors.Count > 0)
                velocity.Y = 0;
            isOnGround = vectors.Count > 0;
            velocity.Y -= TestStage.Step * Gravity;
            way = velocity * TestStage.Step;
            boulder.Body!.Position += way;
        }
        Assert.True(isBroken);
        Assert.InRange(boulder.Body!.Position.X, 13 * Cell - radius - 0.05f, 13 * Cell - radius + 0.1f);
        Assert.Equal(Cell + radius, boulder.Body!.Position.Y, 1);

        // Too steep, or sunk in deeper than it moved.
        bool IsObstacle(PhysicsContact contact)
        {
            // The move is the one made before the last step, but the position is the one after it.
            // A slope of 45 degrees has a normal Y of 0.71 and passes, while the wall has 0.
            float approach = -Vector2.Dot(way, contact.Normal), overlap = radius - Vector2.Dot(boulder.Body!.Position - contact.Point, contact.Normal);
            return contact.Normal.Y <= 0.5f || approach >= 0 && approach <= overlap - 2 * PhysicsWorld.ContactOffset;
        }
    }
}
