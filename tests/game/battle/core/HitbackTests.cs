/*
 * Throws a single unit with ReceiveHitback on small drawn stages and looks at its direction,
 * speed, reach and end. Place builds the field from rows of characters, top row first, and sets
 * the unit one cell above the bottom. The field then runs step by step while the unit's position
 * and hitback state are read.
 */
namespace Tessaron.Tests;

using System.Numerics;

[Collection("game")]
public sealed class HitbackTests : IDisposable
{
    /// <summary>
    /// A body that starts upwards at this speed rises v² / (2 * 9.81) = 1 unit, so a throw of force
    /// 1 is measured against a height of one unit.
    /// </summary>
    static readonly float speed = MathF.Sqrt(2 * 9.81f);

    BattleField? field;

    public void Dispose() => field?.Dispose();

    Unit Place(params string[] stage)
    {
        field = new(stage);
        return Unit.Make(new Vector2(4, 1) * BattleField.Cell);
    }

    /// <summary>
    /// The source is given relative to the unit, and its side decides the way: from x = -1 a walker
    /// is thrown to (1, 1) times speed, while a flyer hit from x = 2 goes level, to (-1, 0).
    /// </summary>
    [Theory]
    [InlineData(-1, 0.4f, true, false, 1, 1)]
    [InlineData(1, 0.4f, true, false, -1, 1)]
    [InlineData(0, -1, true, true, 0, 1)]
    [InlineData(2, 0.4f, false, false, -1, 0)]
    [InlineData(0, 0.4f, false, false, 0, 1)]
    public void Throws_up_and_away_but_flyers_straight_on(float fromX, float fromY, bool hasGravity, bool keepsDirection, float x, float y)
    {
        var unit = Place("########");
        (unit.IsApplyingGravity, unit.VelocityY) = (hasGravity, -2);
        int heard = 0;
        unit.HitbackCallback += _ => heard++;
        // Force zero must change nothing, so the count is still 0 when the real throw follows.
        unit.ReceiveHitback(0, default);
        Assert.False(unit.IsHitback || heard > 0);
        unit.ReceiveHitback(1, unit.Position + new Vector2(fromX, fromY), keepsDirection);
        Assert.Equal(1, heard);
        Assert.Equal(x * speed, unit.Hitback.X, 3);
        Assert.Equal(y * speed, unit.Hitback.Y, 3);
        // A walker loses its fall of -2 to the throw; a flyer keeps it.
        Assert.Equal(hasGravity ? 0 : -2, unit.VelocityY);
    }

    [Theory]
    [InlineData(' ', 1)]
    [InlineData('~', 0.5f)]
    public void Covers_about_its_force_in_air_and_half_of_it_in_water(char air, float expected)
    {
        var unit = Place([.. Enumerable.Repeat(new string(air, 20), 6), new('#', 20)]);
        float start = unit.Position.X, highest = 0;
        unit.ReceiveHitback(1, unit.Position);
        for (int step = 0; step < 100; step++)
        {
            field!.Run();
            highest = Math.Max(highest, unit.Position.Y);
        }
        Assert.False(unit.IsHitback);
        Assert.True(unit.IsGround);
        Assert.InRange(unit.Position.X - start, expected * 0.9f, expected * 1.1f);
        // The unit starts at a height of one cell, so that is taken off. In water the rise may be
        // 0.45 to 0.7.
        Assert.InRange(highest - BattleField.Cell, expected * 0.9f, expected * 1.4f);
    }

    [Fact]
    public void A_level_throw_slides_along_the_ground_until_it_fades()
    {
        var unit = Place(new string('#', 20));
        float start = unit.Position.X;
        unit.ReceiveHitback(1, unit.Center - new Vector2(1, 1e-7f), isKeepForceVector: true);
        field!.Run(50);
        Assert.InRange(unit.Position.X - start, 0.9f, 1.1f);
        Assert.Equal((false, BattleField.Cell), (unit.IsHitback, MathF.Round(unit.Position.Y, 2)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ends_at_a_wall(bool isLevel)
    {
        var unit = Place("      ##", "      ##", "      ##", "########");
        unit.ReceiveHitback(9, isLevel ? unit.Center - Vector2.UnitX : unit.Position, isLevel);
        // The throw must survive its first steps, or ending at once would pass for ending at the
        // wall.
        field!.Run(2);
        Assert.True(unit.IsHitback);
        field.Run(20);
        Assert.False(unit.IsHitback);
    }
}
