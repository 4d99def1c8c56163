/*
 * Checks how web pages live among the game's dialogs: their queue, their links, who covers whom,
 * and where they lie. The constructor puts the fake Pages in place of the real service, so a test
 * can look at the newest page and send tags as if the page had done so. Dialogs open, close and
 * move over several frames, which is why nearly every step is followed by Run. Only the last test
 * puts the real service back and loads the game's own pages.
 */
namespace Tessaron.Tests;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class WebPageTests : IDisposable
{
    readonly StartedGame game = new();
    readonly DialogManager dialogs = Director.I.Dialog;
    readonly Pages pages = new();
    readonly List<string> heard = [];

    /// <summary>
    /// Keeps the service that was there before the fake: initializers run before the body of the
    /// constructor replaces it.
    /// </summary>
    readonly IPages webPages = Services.Pages;

    public WebPageTests() => Services.Pages = pages;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Pages_come_one_after_another_and_the_last_one_tells()
    {
        dialogs.AddWebViewData(WebViewType.FullScreen, "https://example.com/first page");
        dialogs.AddWebViewData(WebViewType.Normal, "https://example.com/second");
        dialogs.SetWebViewLastCloseCallback(() => heard.Add("end"));
        dialogs.OpenWebViewList();
        game.Run(60);
        // Only the first of the two has opened, with its space escaped. The fake has cut off any
        // query.
        Assert.Equal(["https://example.com/first%20page"], pages.Addresses);
        Assert.True(pages.Newest.IsVisible);
        pages.Newest.TagSent!("close");
        game.Run(60);
        // The tag closed the first page and brought the second, but the end isn't told while one
        // is still to be read.
        Assert.Equal((2, 0), (pages.Addresses.Count, heard.Count));
        game.PressBack();
        game.Run(60);
        Assert.Equal(["end"], heard);
        Assert.Equal(0, pages.Open);
    }

    [Theory]
    [InlineData("move-eventquest12", "quest 12")]
    [InlineData("move-shoptop", "shop")]
    [InlineData("move-eventquestx", "")]
    [InlineData("nonsense", "")]
    public void Links_of_a_page_lead_into_the_game_once_it_has_closed(string tag, string expected)
    {
        dialogs.SetWebViewMoveEventQuest(quest => heard.Add($"quest {quest}"));
        dialogs.SetWebViewMoveShopTop(() => heard.Add("shop"));
        dialogs.AddWebViewData(WebViewType.Normal, "https://example.com/news");
        dialogs.OpenWebViewList();
        game.Run(60);
        pages.Newest.TagSent!(tag);
        // Nothing may happen in the frame of the tag itself: the link is followed only after the
        // page has closed.
        Assert.Empty(heard);
        game.Run(60);
        // A tag without a usable number, such as move-eventquestx, leads nowhere, but the page
        // closes all the same.
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Null(Scene.Find<WebView>());
    }

    /// <summary>Midnight comes whatever the player reads.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void A_page_makes_room_for_newer_dialogs(int wait)
    {
        dialogs.OpenWebView("https://example.com/news");
        // With 0 the dialog comes before the page has had a single frame, with 60 the page is
        // already up.
        game.Run(wait);
        var dialog = dialogs.OpenDialog(null, "Midnight", "OK", null);
        game.Run(60);
        Assert.False(pages.Newest.IsVisible);
        dialog.GetButton(0)!.ClickCallback!();
        game.Run(60);
        Assert.True(pages.Newest.IsVisible);
        // The disk is full.
        Time.IsHeld = true;
        game.Run();
        // One frame has to be enough while time is held.
        Assert.False(pages.Newest.IsVisible);
    }

    [Fact]
    public void A_page_follows_its_dialog_into_a_larger_window()
    {
        dialogs.OpenWebView("https://example.com/news");
        game.Run(60);
        int left = pages.Newest.Left;
        ((HeadlessHost)GameLoop.Host).WindowSize *= 2;
        game.Run(2);
        // Margins are whole pixels, so doubling may uncover a lost fraction: 10.6 is cut to 10,
        // but 21.2 to 21, one more than twice 10.
        Assert.InRange(pages.Newest.Left, 2 * left, 2 * left + 1);
    }

    /// <summary>News that were on their way come all the same.</summary>
    [Fact]
    public void A_page_waits_below_a_message_about_an_error()
    {
        dialogs.OpenDialogObservable(null, "It failed", "OK", isError: true).Subscribe(_ => heard.Add("OK"));
        dialogs.OpenWebView("https://example.com/news");
        game.Run(60);
        Assert.False(pages.Newest.IsVisible);
        // Back answers the message, which is heard as OK, and only then may the page show.
        game.PressBack();
        game.Run(60);
        Assert.Equal((1, true), (heard.Count, pages.Newest.IsVisible));
    }

    [Fact]
    public void A_page_can_close_itself_before_it_is_seen()
    {
        // Tries the tag at each of the first 16 frames of opening. All rounds share one game, so a
        // page or view left over from one would also spoil the next.
        for (int wait = 0; wait < 16; wait++)
        {
            dialogs.OpenWebView("https://example.com/news");
            game.Run(wait);
            pages.Newest.TagSent!("close");
            game.Run(60);
            Assert.Equal((0, 0, null), (pages.Open, Log.ErrorCount, Scene.Find<WebView>()));
        }
    }

    /// <summary>Tables name them, and servers send tables.</summary>
    [Theory]
    [InlineData("quest_1.html", true)]
    [InlineData("../help/index.html", false)]
    [InlineData("//elsewhere/quest_1.html", false)]
    [InlineData("https://elsewhere/quest_1.html", false)]
    public void A_page_stays_below_its_folder(string page, bool isThere) =>
        Assert.Equal(isThere ? UrlDefine.EventQuestPath + page : null, UrlDefine.FindPage(UrlDefine.EventQuestPath, page));

    [Fact]
    public void Pages_exist_in_every_language()
    {
        // The real pages are wanted here, not the fake.
        Services.Pages = webPages;
        foreach (var language in Enum.GetValues<LocalizeType>())
        {
            DataStore.User.SetLocalize(language);
            foreach (string address in (string[])[UrlDefine.HelpPage, UrlDefine.TermsOfServicePage])
            {
                using var page = Services.Pages.Open(address);
                page.Loaded = () => heard.Add(address);
                // Fails at once with the reason instead of waiting for a page that won't come.
                page.Failed = reason => Assert.Fail($"{address}: {reason}");
                // Remove is true only after Loaded has added the address, and it clears the list
                // for the next page.
                game.RunUntil(() => heard.Remove(address));
            }
        }
    }

    /// <summary>Pages without a web.</summary>
    sealed class Pages : IPages
    {
        public List<string> Addresses { get; } = [];
        public int Open { get; private set; }
        public Page Newest { get; private set; } = null!;

        /// <summary>
        /// Implemented explicitly because the counter already has the name Open.
        /// </summary>
        IPage IPages.Open(string address)
        {
            Addresses.Add(address.Split('?')[0]);
            Open++;
            // Each page gets the way to count itself out. A page disposed twice would bring Open
            // below 0, so the tests that expect 0 notice that as well as a page left open.
            return Newest = new(() => Open--);
        }
    }

    /// <summary>
    /// Does nothing by itself: the game sets its callbacks and visibility, and the tests call
    /// TagSent in place of a web page.
    /// </summary>
    sealed class Page(Action close) : IPage
    {
        public Action? Loaded { get; set; }
        public Action<string>? Failed { get; set; }
        public Action<string>? TagSent { get; set; }
        public bool IsVisible { get; set; }
        public int Left { get; private set; }
        public void SetMargins(int left, int top, int right, int bottom) => Left = left;
        public void Dispose() => close();
    }
}
