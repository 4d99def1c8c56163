/*
 * Checks which touch events each step reports, and in which order. A box unit and a round blade
 * that overlap are set up in a low corridor, with the blade switched off, so each test decides
 * when their touch begins. A test changes a collider, runs one step and reads the events of just
 * that step. Two helpers pick out the events between blade and unit.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class TouchEventTests
{
    readonly TestStage stage = new("####", "....", "####");
    readonly ShapeCollider unit, blade;

    public TouchEventTests()
    {
        // The corridor is open from 0.64 to 1.28 and the box fills 0.66 to 1.26, so it touches
        // neither floor nor ceiling and adds no events with the ground.
        unit = stage.AddBox(new(1, 0.96f), 0.4f, 0.6f);
        blade = stage.AddCircle(new(1, 1), 0.2f, TestStage.Shot, BodyKind.Kinematic);
        blade.IsTrigger = true;
        // While it is off, the blade overlaps the unit without a touch, so switching it on is
        // enough to begin one.
        blade.IsEnabled = false;
    }

    /// <summary>Each lets the two touch for exactly one step, whatever their bodies do.</summary>
    public static TheoryData<string, Action<ShapeCollider>, Action<ShapeCollider>> ShortTouches => new()
    {
        { "switched on", c => c.IsEnabled = true, c => c.IsEnabled = false },
        { "taken out of the world", c => c.IsEnabled = true, c => c.Body!.World!.Remove(c.Body) },
        { "moved", c => (c.IsEnabled, c.Body!.Position) = (true, new(1, 1)), c => c.Body!.Position = new(5, 1) },
        { "grown from no width", c => { c.IsEnabled = true; c.SetBox(default, new(0.1f, 0.1f)); }, c => c.SetBox(default, new(0, 0.1f)) },
        { "scaled", c => (c.IsEnabled, c.Placement) = (true, Affine.Identity), c => c.Placement = Affine.From(default, 45, default) },
        { "put on another layer", c => (c.IsEnabled, c.Layer) = (true, TestStage.Shot), c => c.Layer = TestStage.Probe },
        { "removed", c => c.IsEnabled = true, c => c.Body!.Remove(c) },
    };

    /// <summary>
    /// The ways to end a touch include a box of no width, a scale of zero and a layer that doesn't
    /// meet the unit's. Each must give one Exit in the next step and nothing after that, even where
    /// the collider has left its body or the world.
    /// </summary>
    [Theory]
    [MemberData(nameof(ShortTouches))]
    public void A_touch_of_one_step_enters_and_exits_once(string how, Action<ShapeCollider> begin, Action<ShapeCollider> end)
    {
        Assert.NotEmpty(how);
        stage.Run(3);
        begin(blade);
        stage.Run();
        Assert.Equal([PhysicsEventKind.Enter], KindsOfBlade());
        end(blade);
        stage.Run();
        Assert.Equal([PhysicsEventKind.Exit], KindsOfBlade());
        stage.Run();
        Assert.Empty(KindsOfBlade());
    }

    [Fact]
    public void A_touch_stays_at_rest_and_across_layers_that_both_meet_the_other()
    {
        blade.IsEnabled = true;
        stage.Run();
        // Without this the move to the other layer would end the touch, as one of the short
        // touches shows. With it, both the old and the new layer meet the unit, so the change must
        // go unnoticed.
        stage.Layers.LetMeet(TestStage.Unit, TestStage.Probe);
        blade.Layer = TestStage.Probe;
        for (int step = 0; step < 5; step++)
        {
            stage.Run();
            Assert.Equal([PhysicsEventKind.Stay], KindsOfBlade());
        }
    }

    [Fact]
    public void A_trigger_made_solid_ends_one_touch_and_begins_another()
    {
        blade.IsEnabled = true;
        stage.Run();
        blade.IsTrigger = false;
        stage.Run();
        // Solid and trigger touches count as different ones, so a single step reports the end of
        // the old and then the start of the new.
        Assert.Equal([(PhysicsEventKind.Exit, false), (PhysicsEventKind.Enter, true)], stage.World.Events.Where(IsOfBlade).Select(e => (e.Kind, e.IsSolid)));
        Assert.NotEmpty(stage.ContactsOf(blade));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ignored_pairs_pass_each_other_until_the_one_that_ignores_is_switched_off(bool isBlade)
    {
        // Only one side asks to ignore the other, yet both must pass. Each side takes its turn, so
        // the rule can't depend on who comes first in the pair.
        var (one, other) = isBlade ? (blade, unit) : (unit, blade);
        blade.IsEnabled = true;
        one.Ignore(other);
        stage.Run();
        Assert.Empty(KindsOfBlade());

        // Back from its pool, it has forgotten whom it ignored.
        one.IsEnabled = false;
        one.IsEnabled = true;
        stage.Run();
        Assert.Equal([PhysicsEventKind.Enter], KindsOfBlade());
    }

    [Fact]
    public void A_sensor_notices_layers_that_its_own_doesnt_meet_without_holding_them_up()
    {
        // No layer was set to meet layer 9, so the mask alone lets it notice others. It spans 0.5
        // to 0.9 in height and so overlaps both the floor and the unit, but the touches aren't
        // solid and push nobody.
        var sensor = stage.AddBox(new(1, 0.7f), 1, 0.4f, layer: 9, BodyKind.Kinematic);
        sensor.SenseMask = TestStage.GroundMask | 1 << TestStage.Unit;
        var place = unit.Body!.Position;
        stage.Run();
        Assert.Equal([(unit, false), (stage.Solid, false)], stage.World.Events.Where(e => e.First == sensor || e.Second == sensor)
            .Select(e => ((PhysicsCollider, bool))(e.First == sensor ? e.Second : e.First, e.IsSolid)));
        Assert.Equal(place, unit.Body!.Position);
    }

    [Fact]
    public void Events_come_in_the_order_of_switching_on_with_ends_first_and_the_ground_last()
    {
        var first = stage.AddCircle(new(1, 0.64f), 0.1f, TestStage.Shot, BodyKind.Kinematic);
        var second = stage.AddCircle(new(1.1f, 0.64f), 0.1f, TestStage.Shot, BodyKind.Kinematic);
        first.IsTrigger = second.IsTrigger = true;
        // A pool that reuses an older object must not change the order.
        first.IsEnabled = false;
        first.IsEnabled = true;
        // The lower edge is now at 0.63, just inside the floor at 0.64, so the ground joins the
        // events.
        unit.Body!.Place(new(1, 0.93f));
        blade.IsEnabled = true;
        stage.Run();
        // The blade was switched on last, so its Exit leads the list only because ends come before
        // touches that stay.
        blade.IsEnabled = false;
        stage.Run();
        Assert.Equal([(PhysicsEventKind.Exit, blade), (PhysicsEventKind.Stay, second), (PhysicsEventKind.Stay, first), (PhysicsEventKind.Stay, stage.Solid)],
            stage.World.Events.Where(e => e.First == unit).Select(e => (e.Kind, (PhysicsCollider)e.Second)));
    }

    /// <summary>
    /// Either collider may be named first in an event, so both orders are accepted.
    /// </summary>
    bool IsOfBlade(PhysicsEvent touch) => touch.First == blade && touch.Second == unit || touch.First == unit && touch.Second == blade;

    List<PhysicsEventKind> KindsOfBlade() => [.. stage.World.Events.Where(IsOfBlade).Select(e => e.Kind)];
}
