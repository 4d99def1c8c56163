/*
 * Checks how one scene gives way to another: the order of the hooks, the moment at which the task
 * of Scene.Load ends, failed loads, and that the old scene can be collected. The constructor adds
 * scenes as templates, whose SceneNoter components write their hooks into a static list that it
 * empties first. Scene.Load just begins a change; the frames that a test runs afterwards carry it
 * out, and Change does both in one go.
 */
namespace Tessaron.Tests;

using System.Runtime.CompilerServices;
using Tessaron.Engine;

[Collection("game")]
public sealed class SceneChangeTests : IDisposable
{
    static readonly List<string> calls = [];

    readonly RunningGame game = new();
    readonly TestContent content = new();

    public SceneChangeTests()
    {
        calls.Clear();
        content.AddTemplate("scenes/Menu", """<Scene><Object name="Menu"><SceneNoter/></Object></Scene>""");
        content.AddTemplate("scenes/Battle", """
            <Scene>
              <Object name="Hub"><SceneNoter/></Object>
              <Object name="Result" active="false"><SceneNoter/></Object>
            </Scene>
            """);
    }

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void A_scene_replaces_another_in_order_and_never_within_two_frames()
    {
        new SceneObject("Root").KeepForEver();
        Change("Menu");
        calls.Clear();
        var loading = Note(Scene.Load("Battle"));
        // The first frame leaves the old scene untouched; the whole exchange falls into the
        // second.
        game.Run();
        Assert.Empty(calls);
        game.Run();
        Assert.True(loading.IsCompletedSuccessfully);
        // Result is inactive, so it is created but neither enabled nor started. Whoever awaits the
        // load goes on before Hub is started.
        Assert.Equal(["Menu disabled", "Menu destroyed", "Hub created", "Result created", "Hub enabled", "loaded", "Hub started"], calls);
        Assert.Equal(("Battle", true, false), (Scene.Current.Name, Scene.IsLoaded("Battle"), Scene.IsLoaded("Menu")));
        Assert.Single(Scene.Lasting.Roots);

        static async Task Note(Task loading)
        {
            await loading;
            calls.Add("loaded");
        }
    }

    [Fact]
    public void A_failed_change_is_reported_and_leaves_the_old_scene()
    {
        Change("Menu");
        var loading = Scene.Load("Nowhere");
        // A second request during a change is refused by a task that has failed at once, and
        // "Battle" doesn't take the place of the pending "Nowhere".
        Assert.True(Scene.Load("Battle").IsFaulted);
        game.Run(3);
        Assert.True(loading.IsFaulted);
        Assert.False(Scene.IsChanging);
        Assert.True(Scene.IsLoaded("Menu"));
    }

    [Fact]
    public void Nothing_of_a_scene_stays_in_memory_because_a_finger_or_a_key_was_there()
    {
        content.AddTemplate("scenes/Result", """
            <Scene>
              <Object name="Camera"><Camera/></Object>
              <Object name="Canvas"><Canvas/><Object name="Continue" rect="center 300x100"><Image/><Button/></Object></Object>
            </Scene>
            """);
        var left = PlayResult();
        Change("Menu");
        GC.Collect();
        Assert.False(left.IsAlive);
    }

    /// <summary>On its own, so that the test itself holds nothing.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference PlayResult()
    {
        Change("Result");
        game.Run();
        // The button lies in the middle of the window, so the touch hits it. Frames run between
        // the inputs so that each is taken in by itself.
        InputFeed.Touch(0, GameLoop.Host.WindowSize / 2);
        game.Run();
        InputFeed.EndTouch(0, GameLoop.Host.WindowSize / 2);
        game.Run();
        InputFeed.Press(Key.Tab, true);
        game.Run(2);
        InputFeed.Press(Key.Tab, false);
        game.Run(3);
        // Makes sure that the focus really held an object of this scene; otherwise the memory test
        // could pass without testing anything.
        Assert.Equal("Continue", KeyFocus.Current?.Name);
        return new(Scene.Current);
    }

    void Change(string name)
    {
        Scene.Load(name);
        game.Run(2);
        Assert.True(Scene.IsLoaded(name));
    }

    sealed class SceneNoter : Component
    {
        void Note(string what) => calls.Add($"{Object.Name} {what}");
        protected internal override void OnCreated() => Note("created");
        protected internal override void OnEnabled() => Note("enabled");
        protected internal override void OnStarted() => Note("started");
        protected internal override void OnDisabled() => Note("disabled");
        protected internal override void OnDestroyed() => Note("destroyed");
    }
}
