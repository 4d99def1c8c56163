namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class HookOrderTests : IDisposable
{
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
        Assert.Equal(["early step", "a step", "b step", "late step"], calls.Where(call => call.EndsWith(" step")));
    }

    [Fact]
    public void WhatAppearsDuringAStepIsSteppedOnceInIt()
    {
        var pooled = new SceneObject("pooled") { IsActiveSelf = false };
        pooled.Add<Noter>();
        new SceneObject("weapon").Add<Spawner>().Pooled = pooled;
        game.Run();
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
