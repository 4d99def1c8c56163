/*
 * Runs screen fades frame by frame in a started game and checks them by how often their callbacks
 * came and by the opacity of the overlay image. Opacity 1 means covered, 0 means clear, and after
 * a fade-in the image must also be inactive. The test framework makes a new instance for each
 * test, so the counter starts at zero.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class FadeManagerTests : IDisposable
{
    readonly StartedGame game = new();
    readonly FadeManager fade = Director.I.Fade;
    readonly SceneObject image = Director.I.Object.Find("Overlay/Fade")!;
    int calls;

    float Opacity => image.Get<CanvasGroup>()!.Alpha;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_callback_comes_one_frame_after_the_end_and_the_screen_stays_covered()
    {
        fade.FadeOut(() => calls++, 0, true);
        Assert.Equal((0, 1), (calls, Opacity));
        // Even with a duration of zero the callback hasn't come when FadeOut returns; it needs
        // this one frame.
        game.Run();
        Assert.Equal(1, calls);
        game.Run(10);
        Assert.True(image.IsActive);
    }

    [Fact]
    public void It_goes_on_while_the_game_stands_still()
    {
        // With the game's clock stopped, five frames must still reach about the middle and twelve
        // the end.
        Time.Scale = 0;
        fade.FadeOut(() => calls++, FadeManager.FadeTime, false);
        game.Run(5);
        Assert.InRange(Opacity, 0.4f, 0.6f);
        game.Run(7);
        Assert.Equal((1, 1), (calls, Opacity));
    }

    [Fact]
    public void A_new_fade_goes_on_from_where_the_old_one_was_and_takes_its_place()
    {
        // The 100 makes the replaced callback visible in the sum: a final 1 proves that it never
        // ran.
        fade.FadeOut(() => calls += 100, FadeManager.FadeTime, false);
        game.Run(5);
        fade.SetFadeColor(1, 1, 1, 1);
        fade.FadeIn(() => calls++, FadeManager.FadeTime);
        Assert.InRange(Opacity, 0.4f, 0.6f);
        game.Run(20);
        Assert.Equal((1, 0), (calls, Opacity));
        Assert.False(image.IsActive);
        Assert.Equal(Palette.Read("ink"), image.Get<Image>()!.Color);
    }

    [Fact]
    public void A_fade_that_begins_at_the_end_of_another_is_seen()
    {
        // The inner fade starts from within the end of the first, whose hiding of the image
        // mustn't undo it.
        fade.FadeIn(() => fade.FadeOut(null, FadeManager.FadeTime, false), 0);
        game.Run(20);
        Assert.True(image.IsActive);
        Assert.Equal(1, Opacity);
    }

    [Fact]
    public void A_new_scene_stays_covered_while_it_stutters_but_not_for_ever()
    {
        fade.FadeOut(null, 0, true);
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 0.1;
        fade.FadeIn(() => calls++, FadeManager.FadeTime);
        // Five frames are 0.5 seconds here, yet nothing may have faded; after fifteen it must be
        // over.
        game.Run(5);
        Assert.Equal(1, Opacity);
        game.Run(10);
        Assert.Equal((1, 0), (calls, Opacity));
    }
}
