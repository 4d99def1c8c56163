/*
 * Checks physics as scene objects see it: hooks, layers by name, templates, manual simulation,
 * drawn places and allocation. AddUnit and AddShot build objects whose Listener components write
 * each hook they hear into one shared list, and game.Run drives the steps that call those hooks.
 * The tests then compare the list, word for word and in order, or read places and contacts
 * directly. Layers are defined in the constructor, before any helper looks them up by name.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Classes of one xUnit collection don't run side by side, which matters here because Physics,
/// Content and Log hold state for the whole process.
/// </summary>
[Collection("game")]
public sealed class SceneTouchTests : IDisposable
{
    readonly RunningGame game = new();
    readonly List<string> heard = [];
    bool isQuiet;

    /// <summary>
    /// Units meet units and shots, while shots don't meet each other and ghosts meet nobody by
    /// layer.
    /// </summary>
    public SceneTouchTests() => Physics.Layers.Define(("Unit", ["Unit"]), ("Shot", ["Unit"]), ("Ghost", []));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Both_sides_hear_on_the_collider_s_object_then_on_the_body_s()
    {
        var unit = AddUnit("unit", default);
        var hull = unit.Object.Children[0];
        var shot = AddShot("shot", new(0.5f, 0));
        // The first step brings Enter and the second Stay. The shot has its collider and body on
        // one object and hears each touch once, whereas the unit is told on its hull and again on
        // itself.
        game.Run(2);
        shot.Object.Destroy();
        game.Run();
        Assert.Equal(
        [
            "hull: Enter shot", "unit: Enter shot", "shot: Enter hull",
            "hull: Stay shot", "unit: Stay shot", "shot: Stay hull",
            "hull: Exit shot", "unit: Exit shot",
        ], heard);
        Assert.Same(unit, hull.Get<Collider>()!.Body);
    }

    [Fact]
    public void Whoever_is_switched_off_by_another_one_s_hook_hears_nothing_more()
    {
        var first = AddUnit("first", default);
        var second = AddUnit("second", new(0.1f, 0));
        // The pair is already found when this runs, so the second unit must be checked again
        // before it is told. Once it is off, the next step has no touch that could stay.
        first.Get<Listener>()!.Reaction = () => second.Object.IsActiveSelf = false;
        game.Run(2);
        Assert.DoesNotContain(heard, words => words.StartsWith("second") || words.Contains("Stay"));
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void Solid_bodies_part_and_can_be_asked_where_they_touch()
    {
        var heavy = AddUnit("heavy", default);
        var light = AddUnit("light", new(0.9f, 0));
        heavy.Mass = 1000;
        game.Run();
        // The boxes overlap by 0.1 and end exactly 1 apart. With a mass of 1000 on one side, the
        // light one makes nearly all of that way.
        Assert.Equal(1, light.Position.X - heavy.Position.X, 4);
        Assert.Equal(0, heavy.Position.X, 3);
        var points = new List<ContactPoint>();
        light.GetContacts(points);
        // A side can touch at more than one point, hence Distinct. The normal points towards the
        // body that was asked, here to the right.
        Assert.Equal([(light.Object.Children[0], Vector2.UnitX)], points.Select(point => (point.Collider.Object, point.Normal)).Distinct());
    }

    [Fact]
    public void Moves_turns_layers_and_queries_of_the_same_step_are_seen_at_once()
    {
        var unit = AddUnit("unit", new(3, 0));
        var hull = unit.Object.Children[0];
        // Turned by 90 degrees, the local (2, 0) of the hull lands at (3, 2), and its scaled width
        // of 3 becomes its height. The ray at height 2 therefore meets its left side at 2.5. No
        // step runs in between.
        unit.Object.Rotation = 90;
        hull.LocalPosition = new(2, 0);
        hull.LocalScale = new(3, 1);
        Assert.True(Physics.Raycast(new(0, 2), Vector2.UnitX, 10, -1, out var hit));
        Assert.Equal(2.5f, hit.Point.X, 5);
        Assert.Equal(new(3, 2), hull.Get<Collider>()!.Bounds.Center);
        Assert.Equal(3, hull.Get<Collider>()!.Bounds.Size.Y, 5);
        hull.Layer = Physics.Layers.Find("Ghost");
        Assert.False(Physics.Raycast(new(0, 2), Vector2.UnitX, 10, PhysicsLayers.MaskOf(Physics.Layers.Find("Unit")), out _));
        hull.Get<Collider>()!.Enabled = false;
        unit.Position = new(7, 0);
        // A collider that is switched off must still follow its body.
        Assert.Equal(new(7, 2), hull.Get<Collider>()!.Bounds.Center);
    }

    [Fact]
    public void Templates_name_layers_and_place_colliders()
    {
        using var folder = new TemporaryFolder();
        string contentFolder = Content.Folder;
        Content.Folder = folder.Path;
        Directory.CreateDirectory(Content.PathOf("templates"));
        File.WriteAllText(Content.PathOf("templates/Foe.xml"), """
            <Object name="Foe" position="4 0" layer="Unit">
              <Body mass="500"/>
              <PolygonCollider points="0 0, 2 0, 1 1"/>
              <Object name="Feet" layer="Ghost">
                <BoxCollider size="2 0.2" isTrigger="true" senseMask="Unit, Shot"/>
              </Object>
            </Object>
            """);
        var foe = Template.Find("Foe").Create();
        // The folder is a global setting, so it is put back as soon as the template has been read
        // and used.
        Content.Folder = contentFolder;
        // The box reaches from -0.8 to 0.2 and so overlaps both the triangle above 0 and the feet
        // around 0. Only the triangle pushes it down; the feet sit on a layer that meets nobody
        // and notice it through their mask. Foe has no listener, so only the other unit's side is
        // heard.
        var other = AddUnit("other", new(5, -0.3f));
        game.Run();
        Assert.Equal(["hull: Enter Foe", "other: Enter Foe", "hull: Enter Feet", "other: Enter Feet"], heard);
        Assert.Equal(500, foe.Get<Body>()!.Mass);
        Assert.True(other.Position.Y < -0.4f);
    }

    [Fact]
    public void Code_may_take_over_the_simulation()
    {
        var unit = AddUnit("unit", default);
        var shot = AddShot("shot", default);
        Physics.IsAutomatic = false;
        game.Run(3);
        Assert.Empty(heard);
        Physics.Simulate(Time.FullStep);
        // One touch makes three words: hull, unit and shot.
        Assert.Equal(3, heard.Count);
        heard.Clear();
        // A hook that is being told can't start the next simulation, and takes nobody with it.
        unit.Get<Listener>()!.Reaction = () => Physics.Simulate(Time.FullStep);
        Physics.Simulate(Time.FullStep);
        Assert.Equal(3, heard.Count);
        Assert.Equal(1, Log.ErrorCount);
        // The error was expected, and the count must not carry over to later tests.
        Log.ResetErrors();
    }

    [Fact]
    public void An_object_from_a_pool_appears_at_its_place_and_glides_from_there()
    {
        var shot = AddShot("shot", default);
        game.Run(2);
        shot.Object.IsActiveSelf = false;
        game.Run();
        shot.Object.IsActiveSelf = true;
        shot.Position = new(10, 0);
        game.Host.FrameSeconds = Time.FullStep / 2;
        game.Run();
        // Half a step after the jump from 0 to 10, any blend of the old and the new place would
        // show as a value below 10.
        Assert.Equal(10, shot.Object.Place.Drawn.X);
        game.Run();
        shot.Get<Listener>()!.Step = () => shot.Position += Vector2.UnitX;
        // Two frames of half a step make one step, which moves the shot to 11. The drawn place
        // must still be on its way there.
        game.Run(2);
        Assert.InRange(shot.Object.Place.Drawn.X, 10, 10.9f);
    }

    [Fact]
    public void Steady_play_allocates_nothing()
    {
        // Noting what is heard would build strings and grow the list, and so spoil the count.
        isQuiet = true;
        for (int i = 0; i < 20; i++)
            AddUnit("unit", new(i * 0.9f, 0));
        var shots = Enumerable.Range(0, 50).Select(i => AddShot("shot", new(i * 0.4f, 0.3f))).ToList();
        var hits = new List<Hit>();
        foreach (var shot in shots)
            shot.Get<Listener>()!.Step = () =>
            {
                shot.Position += new Vector2(0.01f, 0);
                Physics.Raycast(shot.Position, Vector2.UnitY, 1, -1, hits);
            };
        game.Run(200);
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Run(100);
        // The limit allows 20 bytes for each of 100 runs, less than the smallest object takes in a
        // 64-bit process.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
    }

    /// <summary>A body with its collider on a child, as units have it.</summary>
    Body AddUnit(string name, Vector2 position)
    {
        var unit = new SceneObject(name);
        var body = unit.Add<Body>();
        unit.Position = position;
        Listen(unit);
        // The layer is set on the child because that is where the collider sits; the collider
        // still joins the body of its parent.
        var hull = new SceneObject("hull", unit) { Layer = Physics.Layers.Find("Unit") };
        hull.Add<BoxCollider>();
        Listen(hull);
        return body;
    }

    Body AddShot(string name, Vector2 position)
    {
        var shot = new SceneObject(name) { Layer = Physics.Layers.Find("Shot"), Position = position };
        var body = shot.Add<Body>();
        body.Kind = BodyKind.Kinematic;
        shot.Add<CircleCollider>().IsTrigger = true;
        Listen(shot);
        return body;
    }

    void Listen(SceneObject item) => item.Add<Listener>().Test = this;

    sealed class Listener : Component
    {
        public SceneTouchTests Test = null!;
        public Action? Reaction, Step;

        /// <summary>
        /// It runs within the step, so a test can move things from here as game code would.
        /// </summary>
        protected internal override void OnStep() => Step?.Invoke();
        protected internal override void OnTriggerEnter(Collider other) => Hear("Enter", other);
        protected internal override void OnTriggerStay(Collider other) => Hear("Stay", other);
        protected internal override void OnTriggerExit(Collider other) => Hear("Exit", other);
        protected internal override void OnContactEnter(Contact contact) => Hear("Enter", contact.Other);
        protected internal override void OnContactStay(Contact contact) => Hear("Stay", contact.Other);
        protected internal override void OnContactExit(Contact contact) => Hear("Exit", contact.Other);

        /// <summary>
        /// Trigger and contact hooks end up here alike, so the list doesn't tell solid touches from
        /// others. When quiet, it also skips the reaction.
        /// </summary>
        void Hear(string what, Collider other)
        {
            if (Test.isQuiet)
                return;
            Test.heard.Add($"{Object.Name}: {what} {other.Object.Name}");
            Reaction?.Invoke();
        }
    }
}
