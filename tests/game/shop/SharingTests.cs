/*
 * Checks that the callbacks of screenshots and sharing come when the thing is really done, and
 * that a dropped, cancelled or failed request doesn't call them.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class SharingTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void One_picture_is_taken_at_a_time()
    {
        var screenshot = new SceneObject("Screenshot").Add<Screenshot>();
        string heard = "";
        screenshot.TakeScreenShot(() => heard += "first ");
        // The first picture still waits for its frame, so this request is dropped together with
        // its callback, not queued.
        screenshot.TakeScreenShot(() => heard += "ignored ");
        Assert.Null(screenshot.ScreenshotTexture);
        game.Run(2);
        Assert.NotNull(screenshot.ScreenshotTexture);
        screenshot.TakeScreenShot(() => heard += "second");
        game.Run(2);
        Assert.Equal("first second", heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_thinks_better_of_it_has_shared_nothing(bool isShared)
    {
        Services.Sharing = new SharingStandIn(isShared);
        bool isDone = false;
        _ = new SnsShare().Share("Hello", null, () => isDone = true);
        game.Run(5);
        // Five frames have passed by now: the callback must have come if it was shared, and must
        // be missing if not.
        Assert.Equal(isShared, isDone);
    }

    [Fact]
    public void A_picture_that_cant_be_saved_is_told()
    {
        Services.Sharing = new SharingStandIn(isShared: false, isSeen: false);
        // The callback fails the test, so the dialog has to be the one answer to a picture that
        // wasn't saved.
        _ = new SnsShare().Share("Hello", new PixelImage(2, 2), () => Assert.Fail("It isn't shared."));
        game.RunUntil(() => Scene.Find<TipsDialog>() != null);
    }
}
