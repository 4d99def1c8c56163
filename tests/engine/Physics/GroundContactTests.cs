/*
 * Checks how solid ground pushes shapes out and which normals it reports. Each test sets or moves
 * a body into the ground, lets the world step, and then reads the corrected position and the
 * contacts of that step. The cases are flat seams, a gentle slope and a corner of floor and wall.
 */
namespace Tessaron.Tests;

using System.Numerics;

public class GroundContactTests
{
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.4f)]
    [InlineData(1)]
    public void Seams_between_tiles_are_not_felt(float radius)
    {
        var stage = new TestStage(new string('#', 60), new string('#', 60));
        var circle = stage.AddCircle(default, radius);
        // The distance of 0.037 doesn't divide a cell of 0.64 evenly, so the circle meets seams at
        // many offsets. The range keeps even the radius of 1 away from both ends of the ground,
        // where other normals would be right.
        for (float x = 2; x < 58 * TestStage.Cell - 1; x += 0.037f)
        {
            circle.Body!.Place(new(x, 2 * TestStage.Cell + radius - 0.1f));
            stage.Run();
            Assert.All(stage.ContactsOf(circle), contact => Assert.Equal(Vector2.UnitY, contact.Normal));
            Assert.Equal(2 * TestStage.Cell + radius, circle.Body!.Position.Y, 4);
        }
    }

    [Fact]
    public void A_gentle_slope_leads_onto_its_plateau_without_a_jolt()
    {
        var stage = new TestStage("         uU#####", "     uU#########", "################");
        var circle = stage.AddCircle(new(1, TestStage.Cell + 0.3f), 0.3f);
        // The halves rise by 0.5 in each cell, which gives a normal Y of about 0.894. A smaller
        // one would mean that an inner edge was felt.
        float slope = Vector2.Normalize(new Vector2(-0.5f, 1)).Y;
        for (int step = 0; step < 500; step++)
        {
            // The downward part presses the circle to the ground, so it can't skip over the
            // joints.
            circle.Body!.Position += new Vector2(0.02f, -0.02f);
            stage.Run();
            Assert.All(stage.ContactsOf(circle), contact => Assert.InRange(contact.Normal.Y, slope - 1e-4f, 1));
        }
        Assert.Equal(3 * TestStage.Cell + 0.3f, circle.Body!.Position.Y, 2);
    }

    [Fact]
    public void A_unit_is_out_of_a_wall_after_one_step_and_then_stands_before_it()
    {
        var stage = new TestStage("....#", "....#", "....#", "#####");
        const float wall = 4 * TestStage.Cell, floor = TestStage.Cell;
        // Its right side starts at 2.66, which is 0.1 inside the wall at 2.56.
        var unit = stage.AddBox(new(wall - 0.1f, floor + 0.4f), 0.4f, 0.8f);
        stage.Run();
        Assert.Equal(wall - 0.2f, unit.Body!.Position.X, 5);
        for (int step = 0; step < 50; step++)
        {
            unit.Body!.Position += new Vector2(4 * TestStage.Step, 0);
            stage.Run();
            Assert.Equal(wall - 0.2f, unit.Body!.Position.X, 5);
            Assert.Equal(floor + 0.4f, unit.Body!.Position.Y, 5);
        }
        // Flat on a wall, it touches with both ends of its side.
        var atWall = stage.ContactsOf(unit).Where(contact => contact.Normal == -Vector2.UnitX).Select(contact => contact.Point.Y).Order();
        // The side spans 0.64 to 1.44, and the seam of the wall tiles at 1.28 must not add a third
        // point.
        Assert.Equal([floor, floor + 0.8f], atWall, (a, b) => MathF.Abs(a - b) < 1e-4f);
    }
}
