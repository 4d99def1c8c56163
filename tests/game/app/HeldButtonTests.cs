/*
 * Presses, holds and drags buttons on a test canvas and counts clicks and repeats. Add places a
 * button whose clicks are counted, and Hold presses it for a time given in seconds, which it turns
 * into frames. A press may end as a click, as repeats, as a drag of the list around it or as a way
 * home, and mustn't count as a click too.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class HeldButtonTests : IDisposable
{
    const int FramesOfSecond = 50;

    readonly StartedGame game = new();
    int clicks;

    public void Dispose()
    {
        // The switch is static and would otherwise stay on for the tests that follow.
        Log.IsStrict = false;
        game.Dispose();
    }

    [Theory]
    [InlineData(0.3f, 1, 0)]
    [InlineData(1.05f, 0, 5)]
    public void A_short_press_clicks_and_a_long_one_repeats(float seconds, int expectedClicks, int expectedRepeats)
    {
        int repeats = 0;
        // True lets the repeats go on. 1.05 seconds are 52 frames, enough for five repeats; 0.3
        // seconds are 15 and only click.
        Add<CommonLongPressButton>().SetLongPress(() => ++repeats > 0);
        Hold(seconds);
        Assert.Equal((expectedClicks, expectedRepeats), (clicks, repeats));
    }

    [Fact]
    public void A_repeated_action_ends_the_press_itself()
    {
        int repeats = 0;
        // The second call gives false, so the count stays at 2 although the button is held for 100
        // frames.
        Add<CommonLongPressButton>().SetLongPress(() => ++repeats < 2);
        Hold(2);
        Assert.Equal((0, 2), (clicks, repeats));
        Assert.True(Director.I.BackKey.IsEnabled);
    }

    /// <param name="isHidden">Whether the button goes meanwhile, as in a row that leaves the list and comes back with another entry.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_that_becomes_a_drag_moves_the_list(bool isHidden)
    {
        var list = game.Canvas.AddBox("List", 100, 0, 300, 200).Add<ScrollView>();
        // Without inertia the list moves only as far as the finger takes it.
        list.HasInertia = false;
        list.Content = game.Canvas.AddBox("Content", 0, -800, 300, 1000, list.Object).Get<CanvasRect>()!;
        var row = game.Canvas.AddBox("Row", 0, 850, 300, 100, list.Content.Object).Add<CommonScrollButton>();
        row.SetClick(() => clicks++);
        game.Canvas.Drag(new(200, 80), new(200, 140));
        // A hidden row may miss the release, yet the list must be let go.
        row.Object.IsActiveSelf = !isHidden;
        game.Canvas.Release(200, 140);
        row.Object.IsActiveSelf = true;
        Assert.False(list.IsDragged);
        game.Run(20);
        Assert.True(list.Content.Offset.Y > -790);
        Assert.Equal(0, clicks);

        // A later tap must click again, so nothing of the dragged press may be left in the row.
        game.Canvas.Tap(200, 140);
        game.Run(20);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_back_button_leads_home_when_it_is_held_even_if_it_is_of_no_use()
    {
        using var content = new TestContent();
        // A bare scene with a camera takes the menu's place, so only the way there is tested.
        content.AddTemplate("scenes/MainMenu", "<Scene><Object name='Camera'><Camera/></Object></Scene>");
        // A leftover target, which the way home has to clear; otherwise it would still be there
        // for the menu.
        Director.I.TempData.Add(TempKey.ToPvpTop, 1);
        Add<BackButton>().IsEnable = false;
        Log.IsStrict = true;
        Hold(0.6f);
        game.RunUntil(() => Director.I.Scene.CheckScene(SceneName.MainMenu));
        Assert.DoesNotContain(Log.Errors, error => error.StartsWith("BGM", StringComparison.Ordinal));
        Assert.Equal(MainMenuManager.PageIndex.Home, Director.I.TempData.Get(TempKey.ToMainMenu, MainMenuManager.PageIndex.None));
        Assert.False(Director.I.TempData.Exists(TempKey.ToPvpTop));
        Assert.Equal(0, clicks);
    }

    T Add<T>() where T : CommonButton, new()
    {
        var button = game.Canvas.AddBox("Button", 100, 100, 200, 80).Add<T>();
        button.SetClick(() => clicks++);
        return button;
    }

    void Hold(float seconds)
    {
        game.Canvas.Press(200, 140);
        // The fraction of a frame is cut off: 1.05 * 50 gives 52.
        game.Run((int)(seconds * FramesOfSecond));
        game.Canvas.Release(200, 140);
        game.Run(20);
    }
}
