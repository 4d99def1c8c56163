/*
 * Tries the services for videos, outside links and sharing in a game without a real window. Calls
 * that take time return a task, which game.Finish brings to its end and whose result it returns.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class ServiceTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_video_is_earned_when_watched_to_its_end_also_while_the_game_stands_still()
    {
        new SceneObject().Add<Camera>();
        Time.Scale = 0;
        var calls = new List<string>();
        // Without a request there is nothing to show: the result is false and the callback stays
        // silent.
        Assert.False(game.Finish(Services.Videos.Show(() => calls.Add("not requested"))));

        Assert.True(game.Finish(Services.Videos.Request("unit")));
        var watched = Services.Videos.Show(() => calls.Add("earned"));
        // A new request is turned down while a video is being shown, and must not disturb the one
        // that runs.
        Assert.False(game.Finish(Services.Videos.Request("unit")));
        Assert.True(game.Finish(watched));
        Assert.Equal(["earned"], calls);

        game.Finish(Services.Videos.Request("unit"));
        // A video closed early still ends with true. Whether it was earned shows in the callback,
        // not in the result.
        var closed = Services.Videos.Show(() => calls.Add("not watched"));
        game.Run();
        Scene.Find<VideoScreen>()!.Closer.Clicked!();
        Assert.True(game.Finish(closed));
        Assert.Equal(["earned"], calls);
    }

    [Theory]
    [InlineData("https://example.com/page?a=1", true)]
    [InlineData("http://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.com", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("mailto:somebody@example.com", false)]
    public void Only_pages_of_the_web_are_opened_outside(string address, bool opens)
    {
        Assert.Equal(opens, Links.Open(address));
        // The host is handed a page just when Links.Open agrees, so a refused address leaves
        // nothing behind.
        Assert.Equal(opens, game.Host.OpenPage != null);
    }

    [Fact]
    public void Sharing_saves_the_picture_and_copies_the_text()
    {
        // A host of its own, so that the test knows the folder and can expect exactly one picture
        // in it.
        var host = new HeadlessHost { PicturesFolder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName()) };
        GameLoop.Start(host);
        Assert.True(game.Finish(Services.Sharing.Share("Look!", new PixelImage(2, 2))));
        Assert.Equal("Look!", host.Clipboard);
        Assert.NotNull(PixelImage.Decode(File.ReadAllBytes(Assert.Single(Directory.GetFiles(host.PicturesFolder)))));
        Directory.Delete(host.PicturesFolder, true);
    }
}
