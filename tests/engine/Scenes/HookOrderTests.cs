/*
 * Checks in which order the engine calls the hooks of components, by letting small nested
 * components write a line into one shared list when a hook is called. A test builds scene objects,
 * lets the game run and compares the list, or just its steps, with what it expects. xUnit makes a
 * new instance of the class for each test, so the constructor empties the static list and every
 * test starts with a fresh game.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class HookOrderTests : IDisposable
{
    /// <summary>
    /// Static, so that the nested components can write to it without a reference to the test. That
    /// needs tests that don't overlap, which the shared collection ensures, as xUnit runs the tests
    /// of one collection one after another.
    /// </summary>
    static readonly List<string> calls = [];
    readonly RunningGame game = new();

    public HookOrderTests() => calls.Clear();

    public void Dispose() => game.Dispose();

    [Fact]
    public void HooksOfAFrameAndAStepComeInOrder()
    {
        new SceneObject("a").Add<Noter>();
        game.Run();
        Assert.Equal(["a created", "a enabled", "a started", "a step", "a frame", "a animate", "a after"], calls);
        calls.Clear();
        game.Run();
        Assert.Equal(["a step", "a frame", "a animate", "a after"], calls);
    }

    [Fact]
    public void OrderAmongEqualsIsCreationUnlessATypeDeclaresItsOwn()
    {
        new SceneObject("a").Add<Noter>();
        new SceneObject("late").Add<LateNoter>();
        new SceneObject("early").Add<EarlyNoter>();
        new SceneObject("b").Add<Noter>();
        game.Run();
        // Without an attribute the order lies between int.MinValue and 10: "early" was created
        // third and comes first, "late" was created before "b" and comes after it.
        Assert.Equal(["early step", "a step", "b step", "late step"], calls.Where(call => call.EndsWith(" step")));
    }

    [Fact]
    public void AStepIsHooksThenContactsThenWaitsOfTheFirstAndOfTheOthers()
    {
        Physics.Layers.Define(("Unit", ["Unit"]));
        Physics.IsAutomatic = false;
        // Its order of int.MinValue puts its wait before those of the units, so the contacts are
        // found before "a waited" is written, although both routines wait for the end of the same
        // step.
        var replay = new SceneObject("replay").Add<Replay>();
        var units = new[] { Unit("a"), Unit("b") };
        replay.StartRoutine(SimulateByHand());
        units[0].StartRoutine(Wait("a waited"));
        game.Run();
        Assert.Equal(["a step", "b step", "a met b", "b met a", "a waited", "a after meeting", "b after meeting"], calls);

        IEnumerator<Wait> SimulateByHand()
        {
            // Engine has to be named here, because within this class the plain name Wait in an
            // expression means the method below.
            yield return Engine.Wait.EndOfStep;
            Physics.Simulate(Time.StepLength);
        }

        static Toucher Unit(string name)
        {
            var item = new SceneObject(name) { Layer = Physics.Layers.Find("Unit") };
            item.Add<Body>().Kind = BodyKind.Kinematic;
            // Both units stay at the default position, so their circles overlap from the start and
            // meet in the first simulation.
            item.Add<CircleCollider>().IsTrigger = true;
            return item.Add<Toucher>();
        }
    }

    static IEnumerator<Wait> Wait(string then)
    {
        yield return Engine.Wait.EndOfStep;
        calls.Add(then);
    }

    [Fact]
    public void WhatAppearsDuringAStepIsSteppedOnceInIt()
    {
        var pooled = new SceneObject("pooled") { IsActiveSelf = false };
        pooled.Add<Noter>();
        new SceneObject("weapon").Add<Spawner>().Pooled = pooled;
        game.Run();
        // Sorted backwards, since the order of the two doesn't matter here; a second step of
        // either would show as a third element.
        Assert.Equal(["pooled step", "new step"], calls.Where(call => call.EndsWith(" step")).Order(StringComparer.Ordinal).Reverse());
    }

    [Fact]
    public void DestroyingStopsHooksAtOnceAndIsHarmlessTwice()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent).Add<Noter>();
        calls.Clear();
        parent.Destroy();
        parent.Destroy();
        game.Run();
        Assert.Equal(["child disabled", "child destroyed"], calls);
        Assert.False(child.IsAlive());
        Assert.Null(Scene.Find<Noter>());
    }

    class Noter : Component
    {
        void Note(string what) => calls.Add($"{Object.Name} {what}");
        protected internal override void OnCreated() => Note("created");
        protected internal override void OnEnabled() => Note("enabled");
        protected internal override void OnStarted() => Note("started");
        protected internal override void OnStep() => Note("step");
        protected internal override void OnFrame() => Note("frame");
        protected internal override void OnAnimate() => Note("animate");
        protected internal override void OnAfterFrame() => Note("after");
        protected internal override void OnDisabled() => Note("disabled");
        protected internal override void OnDestroyed() => Note("destroyed");
    }

    [ExecutionOrder(int.MinValue)]
    sealed class EarlyNoter : Noter;

    [ExecutionOrder(10)]
    sealed class LateNoter : Noter;

    [ExecutionOrder(int.MinValue)]
    sealed class Replay : Component;

    sealed class Toucher : Component
    {
        protected internal override void OnStep() => calls.Add($"{Object.Name} step");

        protected internal override void OnTriggerEnter(Collider other)
        {
            calls.Add($"{Object.Name} met {other.Object.Name}");
            StartRoutine(Wait($"{Object.Name} after meeting"));
        }
    }

    sealed class Spawner : Component
    {
        public SceneObject Pooled = null!;

        protected internal override void OnStep()
        {
            if (Pooled.IsActiveSelf)
                return;
            Pooled.IsActiveSelf = true;
            new SceneObject("new").Add<Noter>();
        }
    }
}
