/*
 * Runs, drops and lands a single unit on drawn stages and compares its place after a number of
 * steps. Place builds the field and the unit, the test sets speed, kind or time scale, and each
 * Run moves the world on by 0.02 seconds. Rows are drawn from top to bottom while cells count from
 * the bottom, so the top of row y lies at (y + 1) * Cell.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;

[Collection("game")]
public sealed class SoldierMovementTests : IDisposable
{
    const float Cell = BattleField.Cell;

    BattleField? field;
    Unit unit = null!;

    public void Dispose() => field?.Dispose();

    [Theory]
    [InlineData(4, "     /##\\   ", "   uU####\\  ", "############")]
    [InlineData(-4, "     /##\\   ", "   uU####\\  ", "############")]
    [InlineData(1.3f, "     /\\     ", "    /##\\/\\  ", "############")]
    public void Runs_glued_to_every_slope(float speed, params string[] stage)
    {
        Place(speed > 0 ? 1 : 10, 1, stage);
        unit.Speed = speed;
        // The loop ends only when the unit has crossed nearly the whole stage; one that got stuck
        // would keep it running for ever.
        while (unit.Position.X is > 0.5f * Cell and < 11.5f * Cell)
        {
            float lastHeight = unit.Position.Y;
            field!.Run();
            Assert.True(unit.IsGround);
            // At speed 4 a step covers 4 * 0.02 = 0.08, and a slope of 45 degrees changes the
            // height by as much. More than that would be a hop or a fall.
            Assert.InRange(unit.Position.Y - lastHeight, -0.0801f, 0.0801f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Stays_level_to_the_very_edge_and_falls_only_if_it_may(bool mayFall)
    {
        Place(0, 3, "  /##   ", "#####   ", "        ", "############");
        (unit.Speed, unit.IsDropGround) = (3, mayFall);
        // Brings the unit up the slope in the third cell, on to the level top at 4 cells, before
        // the heights are compared.
        while (unit.Position.X < 3 * Cell)
            field!.Run();
        float edge = 5 * Cell;
        for (int step = 0; step < 70; step++)
        {
            field!.Run();
            // The last ground cell ends at the edge. Up to a little beyond it the height must not
            // change, whether the unit may fall or not.
            if (unit.Position.X < edge + 0.08f)
                Assert.Equal(4 * Cell, unit.Position.Y, 4);
        }
        Assert.Equal(mayFall ? 1 * Cell : 4 * Cell, unit.Position.Y, 4);
        Assert.Equal(mayFall, unit.Position.X > edge + 0.1f);
    }

    [Fact]
    public void Platforms_carry_what_comes_from_above_unless_it_drops()
    {
        Place(1, 1, "   ", "===", "   ", "###");
        // Jumps from below through the platform, which must let it pass on the way up and hold it
        // on the way down, at 3 cells.
        unit.VelocityY = 6;
        field!.Run(100);
        Assert.Equal(3 * Cell, unit.Position.Y, 4);
        unit.AddIgnoreGroundCollider(field.Hub.Stage.PlatformCollider2D);
        field.Run(40);
        Assert.Equal(1 * Cell, unit.Position.Y, 4);
        unit.ClearIgnoreGroundCollider();
        unit.Position = new(Cell, 3.5f * Cell);
        field.Run(40);
        Assert.Equal(3 * Cell, unit.Position.Y, 4);
    }

    /// <summary>A heavy one comes down on whoever stands on a platform, or is just landing there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Platforms_carry_whoever_is_landed_on(float clock)
    {
        const float platform = 4 * Cell;
        Place(1, 4, "   ", "   ", "===", "   ", "   ", "###");
        for (float height = 0; height < 0.3f; height += 0.02f)
        {
            // With clock 1 the unit is caught at different heights while landing; with clock 0 it
            // stands on the platform, its time halted, and only the height of the heavy one
            // varies.
            unit.Position = new(Cell, platform + height * clock);
            field!.Run();
            unit.AddTimeScale(this, new(isTimeStop: true, new(() => clock), grayScale: 0));
            var other = Unit.Make(new(1.1f * Cell, platform + 1 + height), Layer.Enemy);
            other.Rigidbody2D.Mass = EnemyObject.EnemyDefaultMass;
            other.VelocityY = -4;
            field.Run(60);
            other.Object.Destroy();
            // Time must flow again before the check: a unit that was pushed into the platform
            // would then fall through, while a halted one might only seem to be carried.
            unit.RemoveTimeScale(this);
            field.Run(30);
            Assert.Equal(platform, unit.Position.Y, 4);
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(20)]
    public void Climbs_out_of_the_ground_and_can_not_run_into_it(float speed)
    {
        Place(1, 1, "    #", "    #", "#####");
        // Begins 0.3 deep in the floor; a single step must lift it out.
        unit.Position -= new Vector2(0, 0.3f);
        field!.Run();
        Assert.Equal(Cell, unit.Position.Y, 4);
        unit.Speed = speed;
        field.Run(60);
        float atWall = unit.Position.X;
        field.Run();
        // Compared exactly, as a unit that trembles at the wall would differ from step to step. At
        // speed 20 a step would cover 0.4, so the wall must also stop long strides.
        Assert.Equal(atWall, unit.Position.X);
        Assert.InRange(atWall, 4 * Cell - 0.1f, 4 * Cell - 0.07f);
    }

    /// <summary>
    /// Ten steps last 0.2 seconds: speed 1 leads 0.2 along, and gravity gives -9.81 * 0.2, or half
    /// of that in water. The stage has no ground that could end the fall.
    /// </summary>
    [Theory]
    [InlineData(MoveType.Normal, "   ", 1, -9.81f * 0.2f)]
    [InlineData(MoveType.Normal, "~~~", 1, -9.81f * 0.1f)]
    [InlineData(MoveType.GravityOnly, "   ", 0, -9.81f * 0.2f)]
    [InlineData(MoveType.NoneMove, "   ", 0, 0)]
    public void Falls_and_runs_as_its_state_lets_it(MoveType kind, string air, float way, float speed)
    {
        Place(1, 20, [.. Enumerable.Repeat(air, 25)]);
        (unit.Kind, unit.Speed) = (kind, 1);
        float start = unit.Position.X;
        field!.Run(10);
        Assert.Equal(way * 0.2f, unit.Position.X - start, 4);
        Assert.Equal(speed, unit.VelocityY, 3);
    }

    /// <summary>Stands in the middle of a cell's lower edge.</summary>
    void Place(int x, int y, params string[] stage)
    {
        field = new(stage);
        unit = Unit.Make(new Vector2(x + 0.5f, y) * Cell);
    }
}
