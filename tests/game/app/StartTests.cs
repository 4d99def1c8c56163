/*
 * Checks the way from the First scene through Splash to MainMenu, by itself, by tap or by key, and
 * with a damaged save. xUnit makes a new instance for each test, so the constructor clears the
 * canvas and loads First anew each time. The tests then move time on with Run and RunUntil and ask
 * the shared SceneManager where the game stands. That state is static, so the "game" collection
 * keeps these tests from running beside others of it.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class StartTests : IDisposable
{
    readonly StartedGame game = new();
    /// <summary>
    /// Must stay below the game field: initializers run from top to bottom, and Director is asked
    /// only once a game has started.
    /// </summary>
    readonly SceneManager scenes = Director.I.Scene;

    public StartTests()
    {
        game.Canvas.Root.Destroy();
        _ = Scene.Load(nameof(SceneName.First));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_game_walks_to_the_main_menu_by_itself()
    {
        game.RunUntil(() => scenes.CheckScene(SceneName.Splash));
        // Measured from the first frame on which Splash is seen, so loading before it doesn't
        // count.
        double start = Time.UnscaledNow;
        game.RunUntil(() => scenes.CheckScene(SceneName.MainMenu));
        Assert.InRange(Time.UnscaledNow - start, 2.2, 2.5);
        game.Run(60);
        Assert.True(scenes.CheckScene(SceneName.MainMenu));
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void A_tap_leads_there_at_once_and_only_once()
    {
        game.RunUntil(() => scenes.CheckScene(SceneName.Splash));
        int changes = 0;
        scenes.OnSceneChange += () => changes++;
        game.Run(5);
        game.Canvas.Tap(500, 300);
        // No frame runs between the two taps, so both meet the same splash.
        game.Canvas.Tap(500, 300);
        game.Run(25);
        Assert.True(scenes.CheckScene(SceneName.MainMenu));
        // At 50 frames a second this is 3 seconds, longer than the splash stands by itself, so its
        // own timer would have shown a second change by now.
        game.Run(150);
        Assert.Equal(1, changes);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    [InlineData(Key.Right)]
    public void So_does_any_key(Key key)
    {
        game.RunUntil(() => scenes.CheckScene(SceneName.Splash));
        game.Run(5);
        InputFeed.Press(key, true);
        game.Run(1);
        InputFeed.Press(key, false);
        game.Run(25);
        Assert.True(scenes.CheckScene(SceneName.MainMenu));
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void The_logo_has_its_jingle_to_itself()
    {
        var music = Director.I.Sound.GetBgmPlayer(BgmType.Main);
        // The music has to be heard first, or its silence on the splash would prove nothing.
        game.RunUntil(() => music.IsPlaying);
        scenes.ChangeScene(SceneName.Splash, true);
        game.RunUntil(() => scenes.CheckScene(SceneName.Splash));
        game.Run(2);
        Assert.False(music.IsPlaying);
        game.RunUntil(() => music.IsPlaying);
        Assert.True(scenes.CheckScene(SceneName.MainMenu));
    }

    [Fact]
    public void With_a_damaged_file_it_still_gets_as_far_as_to_say_so()
    {
        DataStore.User.SetId("123456789");
        game.Files.Damage(Define.SaveFileName.UserFile);
        game.RunUntil(() => scenes.CheckScene(SceneName.MainMenu));
        game.Run(60);
        Assert.True(Scene.Find<StandardCommonDialog>() is { Object.IsActive: true });
        // An open dialog isn't enough: the fade must have gone as well.
        Assert.False(Director.I.Object.Find("Overlay/Fade")!.IsActive);
    }
}
