/*
 * Checks which of two battle buttons may answer when several fingers are down. Make builds each
 * button with IsMultiTap off and lets its events append to one shared text, so a test compares the
 * order of all events at once. The canvas then plays the fingers, told apart by their last
 * argument.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class BattleButtonTests : IDisposable
{
    readonly StartedGame game = new();
    readonly BattleButton left;
    string told = "";

    public BattleButtonTests()
    {
        // Without several touches the second finger could not show that the button itself keeps it
        // off.
        Input.SeveralTouches = true;
        left = Make("left", 100);
        Make("right", 400);
    }

    public void Dispose() => game.Dispose();

    BattleButton Make(string name, float x)
    {
        var button = game.Canvas.AddBox(name, x, 100, 100, 100).Add<BattleButton>();
        (button.IsMultiTap, button.IsSe, button.IsCover) = (false, false, false);
        button.OnPointerDownEvent += () => told += name + " down ";
        button.SetClick(() => told += name + " click ");
        game.Run();
        return button;
    }

    [Fact]
    public void Of_those_for_one_finger_only_one_is_pressed_at_a_time()
    {
        game.Canvas.Press(150, 150, 1);
        game.Canvas.Press(450, 150, 2);
        game.Canvas.Release(450, 150, 2);
        game.Canvas.Release(150, 150, 1);
        game.Canvas.Tap(450, 150);
        Assert.Equal("left down left click right down right click ", told);
    }

    [Fact]
    public void A_long_press_clicks_nothing_and_lets_others_in()
    {
        // Holding for 30 frames sets off the press event, which uses up the click and frees the
        // other button although the finger is still down.
        left.AddPointerPressEvent(() => told += "press ");
        game.Canvas.Press(150, 150, 1);
        game.Run(30);
        game.Canvas.Tap(450, 150);
        game.Canvas.Release(150, 150, 1);
        Assert.Equal("left down press right down right click ", told);
    }

    [Fact]
    public void One_that_is_switched_off_or_broken_off_while_pressed_keeps_nobody_off()
    {
        game.Canvas.Press(150, 150, 1);
        left.Object.IsActiveSelf = false;
        game.Canvas.Tap(450, 150);
        left.Object.IsActiveSelf = true;
        game.Canvas.Release(150, 150, 1);
        game.Canvas.Press(150, 150, 1);
        left.EnforceEnd();
        game.Canvas.Release(150, 150, 1);
        game.Canvas.Tap(450, 150);
        Assert.Equal("left down right down right click left down right down right click ", told);
        // The back key must not stay locked by a press that was broken off.
        Assert.True(Director.I.BackKey.IsEnabled);
    }
}
