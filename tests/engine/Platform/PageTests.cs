/*
 * Shows web pages inside the game, fed by Site instead of the network, and checks their labels,
 * links and failures. Open attaches handlers that write to calls and runs the frames in which the
 * page arrives; Follow clicks a link and does the same. Web is shared by the whole process, so the
 * constructor puts Site in and Dispose must bring the network back for other tests.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.Engine;

[Collection("game")]
public sealed class PageTests : IDisposable
{
    readonly RunningGame game = new();
    readonly List<string> calls = [];

    public PageTests()
    {
        Web.Use(new Site());
        new SceneObject().Add<Camera>();
    }

    public void Dispose()
    {
        game.Dispose();
        Web.UseNetwork();
    }

    [Fact]
    public void A_page_shows_its_blocks_and_its_links_lead_on_or_into_the_game()
    {
        Open("https://example.com/help/index.html");
        Assert.Equal(["loaded"], calls);
        // The title and the item of class keys are left out, bold text becomes coloured, and line
        // breaks with their indents shrink to one space.
        Assert.Equal(["Help & more", "Ten <color=#17808F>weapons</color> fly.", "• Jump!", "Next", "Close"], Texts());
        // A tag link is handed to the game and leaves the page as it is, so that Next can still be
        // followed. Its relative address is resolved against /help/index.html.
        Follow("Close");
        Follow("Next");
        Assert.Equal(["loaded", "tag close", "loaded"], calls);
        Assert.Equal(["/help/next.html"], Texts());
    }

    /// <summary>
    /// One page is answered with 404, one comes with success but lacks its closing tag, and one is
    /// no web address at all.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/missing")]
    [InlineData("https://example.com/broken")]
    [InlineData("file:///etc/passwd")]
    public void A_page_that_fails_says_so_and_can_be_closed(string address)
    {
        var page = Open(address);
        Assert.Equal(["failed"], calls);
        page.Dispose();
        game.Run(20);
        Assert.Null(Scene.Find<PageScreen>());
    }

    IPage Open(string address)
    {
        var page = Services.Pages.Open(address);
        // The handlers are set after the page has been opened. That is early enough because
        // nothing is reported before a frame runs, which the check for empty calls confirms.
        page.Loaded = () => calls.Add("loaded");
        page.Failed = _ => calls.Add("failed");
        page.TagSent = tag => calls.Add($"tag {tag}");
        page.IsVisible = true;
        Assert.Empty(calls);
        game.Run(3);
        return page;
    }

    void Follow(string link)
    {
        var content = Scene.Find<PageScreen>()!.Content.Object;
        // Calls the button's handler directly, without a touch. First throws if no block has
        // exactly this text.
        content.Children.First(child => child.GetBelow<Label>()!.Text == link).GetBelow<Button>()!.Clicked!();
        game.Run(3);
    }

    static IEnumerable<string> Texts() => Scene.Find<PageScreen>()!.Content.Object.Children.Select(child => child.GetBelow<Label>()!.Text);

    sealed class Site : HttpMessageHandler
    {
        /// <summary>
        /// A path without a case of its own is answered with a paragraph that holds the path, so a
        /// test can read from the label which address was asked for.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token) =>
            Task.FromResult(new HttpResponseMessage(request.RequestUri!.AbsolutePath == "/missing" ? HttpStatusCode.NotFound : HttpStatusCode.OK)
            {
                Content = new StringContent(request.RequestUri.AbsolutePath switch
                {
                    "/help/index.html" => """
                        <!DOCTYPE html>
                        <html><head><title>Not seen</title></head><body>
                        <h1>Help &amp; more</h1>
                        <p>Ten <b>weapons</b>
                           fly.</p><ul><li class="mouse touch">Jump!</li><li class="keys">Not seen</li></ul>
                        <a href="next.html">Next</a><a href="tag:close">Close</a>
                        </body></html>
                        """,
                    "/broken" => "<p>Never ends",
                    var path => $"<p>{path}</p>",
                }),
            });
    }
}
