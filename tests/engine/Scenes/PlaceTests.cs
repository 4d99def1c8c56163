/*
 * Checks that the place where an object is drawn follows at once when its parent is shifted or it
 * jumps itself, even if that place was asked for shortly before. Each test uses a fresh game that
 * Dispose ends.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class PlaceTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Also when somebody has asked for its place before, in the same frame, and when it looks the other way.</summary>
    [Fact]
    public void Whatever_hangs_on_a_thing_that_is_drawn_beside_its_place_is_drawn_there_too()
    {
        var unit = new SceneObject("Unit") { Position = new(1, 0), LocalScale = new(-1, 1) };
        var gauge = new SceneObject("Gauge", unit) { Position = new(1, 2) };
        Assert.Equal(new(1, 2), gauge.Place.Drawn.Origin);
        unit.Place.DrawnShift = new(3, 0);
        // The shift of 3 moves the gauge from 1 to 4 and not to -2, so the parent's mirroring
        // doesn't turn it round; Position stays as it was.
        Assert.Equal((new Vector2(1, 2), new Vector2(4, 2), new Vector2(4, 2)), (gauge.Position, gauge.Place.SeenPosition, gauge.Place.Drawn.Origin));
    }

    [Fact]
    public void Whoever_jumps_is_drawn_there_at_once_even_if_somebody_has_just_asked_where_he_is_seen()
    {
        var unit = new SceneObject("Unit");
        Assert.Equal(Vector2.Zero, unit.Place.SeenPosition);
        unit.Position = new(5, 0);
        unit.Place.Jump();
        Assert.Equal(new(5, 0), unit.Place.Drawn.Origin);
    }
}
