/*
 * Checks the way from one scene to the next through SceneManager. ChangeScene only begins a
 * change; IsSceneChange stays true while frames run, and tests wait for it to fall before they
 * look at the result. OldScene holds the way back, and the Director outlives the scenes. The later
 * tests look at singletons that belong to a scene, which must be found anew and let go with it.
 */
namespace Tessaron.Tests;

using System.Runtime.CompilerServices;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class SceneManagerTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TestContent content = new();
    readonly SceneManager scenes = Director.I.Scene;

    public SceneManagerTests()
    {
        // Friend is left out, and the test of an unreadable scene relies on that. Tests that need
        // it add a template of their own.
        foreach (var scene in new[] { SceneName.MainMenu, SceneName.Gacha, SceneName.Battle })
            content.AddTemplate($"scenes/{scene}", "<Scene><Object name=\"Camera\"><Camera/></Object></Scene>");
    }

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void A_change_tidies_up_at_once_while_the_old_scene_still_stands()
    {
        var (old, root) = (game.Canvas.Root, Director.I);
        bool wasThere = false;
        // The handler records both conditions at the moment of the call: the old root still lives,
        // and time, stopped just below, runs again.
        scenes.OnSceneChange += () => wasThere = old.IsAlive() && Time.Scale == 1;
        Time.Scale = 0;
        int pressed = 0;
        Director.I.BackKey.AddKeyCallback(old, () => pressed++, true);

        scenes.ChangeScene(SceneName.Gacha, true);
        // Escape comes in the very first frame of the change. The callback of the old scene must
        // no longer hear it, or it could act on a scene that is about to go.
        InputFeed.Press(Key.Escape, true);
        game.Run();

        Assert.True(wasThere);
        Assert.True(scenes.IsSceneChange);
        Assert.Equal((0, true), (pressed, StartedGame.IsCovered));
        game.RunUntil(() => !scenes.IsSceneChange);
        Assert.False(StartedGame.IsCovered);
        Assert.True(scenes.CheckScene(SceneName.Gacha));
        Assert.False(old.IsAlive());
        Assert.Same(root, Director.I);
    }

    [Fact]
    public void A_request_during_a_change_is_dropped()
    {
        scenes.ChangeScene(SceneName.Gacha, true);
        scenes.ChangeScene(SceneName.Battle, true);
        game.RunUntil(() => !scenes.IsSceneChange);
        game.Run(10);

        Assert.True(scenes.CheckScene(SceneName.Gacha));
        // One entry, for the scene left by the first request. The dropped one leaves no trace in
        // the way back.
        Assert.Single(scenes.OldScene);
    }

    [Fact]
    public void Only_battles_are_played_with_several_fingers_and_the_main_menu_forgets_the_way()
    {
        Go(SceneName.Battle);
        Assert.True(Input.SeveralTouches);
        Go(SceneName.Gacha);
        Assert.False(Input.SeveralTouches);
        // The scene left last comes first, so going back means taking from the front.
        Assert.Equal(["Battle", ""], scenes.OldScene);
        Go(SceneName.MainMenu);
        Assert.Empty(scenes.OldScene);

        void Go(SceneName scene)
        {
            scenes.ChangeScene(scene, true);
            game.RunUntil(() => !scenes.IsSceneChange);
        }
    }

    [Fact]
    public void A_scene_that_cant_be_read_leaves_the_old_one_in_sight()
    {
        // The change starts from a darkened screen, so a failure must also lift the fade, or the
        // old scene would stand there unseen.
        Director.I.Fade.FadeOut(() => scenes.ChangeScene(SceneName.Friend, true), 0, true);
        // The change begins only when the fade calls back. Without this wait the next line would
        // be content at once, before anything had happened.
        game.RunUntil(() => scenes.IsSceneChange);
        game.RunUntil(() => !scenes.IsSceneChange);
        game.Run(30);

        Assert.True(game.Canvas.Root.IsAlive());
        Assert.False(Director.I.Object.Find("Overlay/Fade")!.IsActive);
        Assert.Empty(scenes.OldScene);
        Assert.NotEqual(0, Log.ErrorCount);
    }

    [Fact]
    public void A_manager_of_a_scene_is_found_anew_in_each_scene()
    {
        // The guide lies on an inactive object and must be found all the same. In the other scene
        // there are two: the first is kept, while the second loses its component but not its
        // object.
        content.AddTemplate("scenes/Option", """<Scene><Object name="Root" active="false"><Guide/></Object></Scene>""");
        content.AddTemplate("scenes/Friend", """<Scene><Object name="Root"><Guide/></Object><Object name="Second"><Guide/></Object></Scene>""");
        scenes.ChangeScene(SceneName.Option, true);
        game.RunUntil(() => !scenes.IsSceneChange);
        var first = Guide.I;
        scenes.ChangeScene(SceneName.Friend, true);
        game.RunUntil(() => !scenes.IsSceneChange);

        Assert.False(first.IsAlive());
        Assert.Equal("Root", Guide.I.Object.Name);
        Assert.Null(Scene.Current.Roots.Single(root => root.Name == "Second").Get<Guide>());
    }

    [Fact]
    public void A_scene_that_was_left_goes_from_memory_with_its_singletons()
    {
        content.AddTemplate("scenes/Option", """<Scene><Object name="Root"><Guide/></Object></Scene>""");
        content.AddTemplate("scenes/Friend", "<Scene/>");
        Visit(SceneName.Option);
        var left = Remember();
        Visit(SceneName.Friend);
        game.Run(3);
        GC.Collect();

        Assert.False(left.IsAlive);

        void Visit(SceneName name)
        {
            scenes.ChangeScene(name, false);
            game.RunUntil(() => !scenes.IsSceneChange);
        }

        // A method of its own, never inlined, keeps the strong reference out of the test's stack
        // frame. Otherwise the guide could survive the collection merely because the test itself
        // still held it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Remember() => new(Guide.I);
    }

    /// <summary>
    /// The templates name it by its plain class name, though it is nested here.
    /// </summary>
    public sealed class Guide : SingletonComponent<Guide>;
}
