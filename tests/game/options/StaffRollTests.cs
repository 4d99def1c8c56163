/*
 * Checks the staff roll by the clock: when the names start, how a finger holds them, and how
 * picture and music end. The constructor waits until the fade has gone, so the seconds in both
 * tests count from there. Position 1 is the beginning of the names and 0 their end.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Option;
using Tessaron.Util;

[Collection("game")]
public sealed class StaffRollTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    public StaffRollTests()
    {
        game.EnterMenu();
        game.OpenSettings();
        game.WaitAndTap("More/Row/Staff");
        game.RunUntil(() => Scene.Find<StaffRoll>() != null && !Director.I.Fade.Object.Find("Overlay/Fade")!.IsActive);
    }

    static ScrollRectListener Names => Scene.Find<StaffRoll>()!.Object.GetBelow<ScrollRectListener>()!;

    /// <summary>
    /// A player that is missing or has stopped reads as None.
    /// </summary>
    static BgmDefine Music => Director.I.Sound.GetBgmPlayer(BgmType.Main) is { IsPlaying: true } player ? player.Bgm : BgmDefine.None;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Names_wait_for_the_opening_and_for_a_finger()
    {
        Wait(7);
        Assert.Equal(1, Names.VerticalPosition);
        Wait(2);
        Assert.InRange(Names.VerticalPosition, 0.9f, 0.999f);
        game.Canvas.Drag(new(700, 600), new(700, 700));
        game.Run();
        // Read after the drag has moved the names, so the comparison shows whether they stand
        // still under the finger.
        float held = Names.VerticalPosition;
        Wait(2);
        Assert.Equal(held, Names.VerticalPosition, 3);
        game.Canvas.Release(700, 700);
        Wait(2);
        Assert.True(Names.VerticalPosition < held - 0.01f);
    }

    [Fact]
    public void The_roll_ends_with_its_music_and_its_last_picture_stays()
    {
        Assert.Equal((BgmDefine.StaffCredits, true), (Music, GameLoop.Host.StaysAwake));
        // After 118 seconds the names are nearly through; 6 seconds later both they and the music
        // have to be over.
        Wait(118);
        Assert.InRange(Names.VerticalPosition, 0.001f, 0.1f);
        Wait(6);
        Assert.Equal((0, BgmDefine.None), (Names.VerticalPosition, Music));
        Assert.Equal(1, Scene.Find<StaffRoll>()!.Object.Find("Ending")!.Get<CanvasGroup>()!.Alpha);
        game.PressBack();
        game.RunUntil(() => Scene.Find<StaffRoll>() == null);
        Assert.Equal((BgmDefine.MainMenu, false), (Music, GameLoop.Host.StaysAwake));
    }

    void Wait(float seconds)
    {
        // Measures by the unscaled clock, not in steps.
        double end = Time.UnscaledNow + seconds;
        game.RunUntil(() => Time.UnscaledNow >= end, 10_000);
    }
}
