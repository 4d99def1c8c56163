/*
 * Checks the life of a click on a common button, from the press through the springing back to the
 * callback. While it moves, a cover over the screen and a disabled back key keep other input off,
 * and every way out has to undo both. The constructor places a gold button at (200, 100), counts
 * its clicks and waits for the sound, as Heard would otherwise be empty.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class CommonButtonTests : IDisposable
{
    readonly StartedGame game = new();
    readonly CommonButton button;
    int clicks;

    public CommonButtonTests()
    {
        Director.I.Sound.RegisterSe(SoundManager.CommonSeList);
        Director.I.Sound.LoadSound();
        var made = Template.Find("common/GoldButton").Create(game.Canvas.Root);
        var rect = made.Get<CanvasRect>()!;
        (rect.AnchorMin, rect.AnchorMax, rect.Offset) = (default, default, new(200, 100));
        button = made.Get<CommonButton>()!;
        button.SetClick(() => clicks++);
        game.RunUntil(() => Director.I.Sound.IsLoadedSE(SeDefine.ButtonOK));
    }

    static bool IsCovered => Director.I.Overlay.IsCovered;

    /// <summary>
    /// Only players that still play count, so it has to be read soon after the tap.
    /// </summary>
    static SeDefine[] Heard => [.. Director.I.Sound.SeSoundPlayers.Where(player => player.IsPlaying).Select(player => player.Se)];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Acts_once_it_has_sprung_back_and_keeps_everybody_off_until_then()
    {
        game.Canvas.Press(200, 100);
        Assert.False(Director.I.BackKey.IsEnabled);
        game.Canvas.Release(200, 100);
        // On release the sound and the cover are there at once, but the callback waits for the
        // button to spring back.
        Assert.Equal((0, true), (clicks, IsCovered));
        Assert.Equal([SeDefine.ButtonOK], Heard);
        // This tap meets the cover. The 30 frames at the end would bring its click to light.
        game.Canvas.Tap(200, 100);
        game.RunUntil(() => clicks > 0);
        Assert.Equal((false, true), (IsCovered, Director.I.BackKey.IsEnabled));
        game.Run(30);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_finger_that_slides_off_does_nothing()
    {
        game.Canvas.Press(200, 100);
        game.Canvas.Move(600, 400);
        // Sliding off frees the back key before the finger is lifted.
        Assert.True(Director.I.BackKey.IsEnabled);
        game.Canvas.Release(600, 400);
        game.Run(30);
        Assert.Equal(0, clicks);
        Assert.Empty(Heard);
    }

    [Fact]
    public void One_of_no_use_only_says_so()
    {
        button.IsEnable = false;
        Assert.True(button.Object.Find("Stone")!.IsActive);
        game.Canvas.Tap(200, 100);
        Assert.Equal([SeDefine.ButtonDisable], Heard);
        game.Run(30);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void One_that_goes_while_it_moves_lets_everybody_in_again()
    {
        game.Canvas.Tap(200, 100);
        // The button goes before its callback was due, so nothing but its end can take the cover
        // away.
        button.Object.Destroy();
        Assert.Equal((false, true), (IsCovered, Director.I.BackKey.IsEnabled));
    }
}
