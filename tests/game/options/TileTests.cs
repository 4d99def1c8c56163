/*
 * Taps the tiles of the settings sheet, both when all goes well and when the server refuses. The
 * first test needs each tile to have an effect, either something over the sheet, which Opened
 * reports, or a change outside it, and then a free sheet again. The second lets each call of a
 * longer action fail in turn and presses the same button again.
 */
namespace Tessaron.Tests;

using com.qorv.PlatformSocial;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Option;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class TileTests : IDisposable
{
    static readonly string[] tiles =
    [
        "Name", "Language", "Move", "Profile", "Achievements", "Delete", "Story", "Staff", "Site", "Social", "Cache", "Title", "Sound", "Buttons", "Notices", "Guide", "Support", "Terms",
    ];

    readonly StartedGame game = new(isKnown: true);
    readonly TestServer server;

    public TileTests()
    {
        server = new(new InsideServers(game.Files.Path));
        game.EnterMenu();
        game.OpenSettings();
    }

    /// <summary>All that lies over the sheet.</summary>
    static string Opened
    {
        get
        {
            var dialogs = new List<CommonDialog>();
            var pages = new List<MusicPage>();
            foreach (var root in Scene.Current.Roots.Concat(Scene.Lasting.Roots))
            {
                root.CollectBelow(dialogs);
                root.CollectBelow(pages);
            }
            // Dialogs can be in the tree while inactive, so those are left out; pages count as
            // soon as they exist.
            var names = dialogs.Where(dialog => dialog.Object.IsActive).Select(dialog => dialog.Object.Name).Concat(pages.Select(page => page.Object.Name));
            return string.Join(' ', Scene.Current.Roots.Concat(Scene.Lasting.Roots).Where(root => root.Name == "Achievements").Select(root => root.Name).Concat(names));
        }
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_tile_opens_something_and_the_back_key_closes_it()
    {
        foreach (string tile in tiles)
        {
            // A tile may open nothing in the game but change the sign-in or show a web page, so a
            // change in either counts as well.
            var before = (SocialUtility.IsSignedIn(), ((HeadlessHost)GameLoop.Host).OpenPage);
            game.WaitAndTap($"Row/{tile}");
            game.RunUntil(() => Opened != "" || before != (SocialUtility.IsSignedIn(), ((HeadlessHost)GameLoop.Host).OpenPage));
            game.Run(60);
            // With nothing open the key would act on the sheet itself, which has to stay.
            if (Opened != "")
                game.PressBack();
            game.Run(60);
            Assert.Equal(("Option", ""), (Scene.Current.Name, Opened));
        }
    }

    [Theory]
    [InlineData("Name", "NameDialog/Window/Change", "name", "users", "detail", "update")]
    [InlineData("Language", "LanguageDialog/Window/Change", "country")]
    [InlineData("Move", "Question/Window/Issue", "upload", "create", "verify")]
    public void After_a_call_that_fails_one_can_go_on(string tile, string button, params string[] calls)
    {
        // The entry, league 7 in both answers and place 3 make the change of name go on to the
        // update call.
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true });
        server.Answer("users", """{"data":{"ct":"silver","pv":7,"cr":3}}""");
        server.Answer("detail", """{"data":{"ut":7}}""");
        string name = DataStore.User.GetUserName(), language = Texts.Language;
        game.WaitAndTap($"Row/{tile}");
        if (tile == "Name")
            game.WaitAndTap("NameDialog/Window/Random");
        else
            game.WaitAndTap(tile == "Language" ? "Korean" : "Which/Window/Away");
        foreach (string call in calls)
        {
            // Once a call works again, the next press gets as far as the following one: for the
            // name first name fails, then users, detail and update.
            server.Answer(call, """{"errCode":"40001"}""", 400);
            game.WaitAndTap(button);
            game.RunUntil(() => NewestDialog.Find() != null);
            Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
            game.Run(30);
            game.PressBack();
            game.RunUntil(() => NewestDialog.Find() == null);
            // These two get their prepared answers back, on which the update call depends.
            if (call == "users")
                server.Answer(call, """{"data":{"ct":"silver","pv":7,"cr":3}}""");
            else if (call == "detail")
                server.Answer(call, """{"data":{"ut":7}}""");
            else
                server.AnswerAsUsual(call);
        }
        // The last call of each row fails too, so nothing may have been stored on the way.
        Assert.Equal((name, language, false, ""), (DataStore.User.GetUserName(), Texts.Language, DataStore.User.GetAccountLock(), DataStore.User.GetTransferId()));
        game.Run(30);
        game.PressBack();
        game.WaitAndTap("Back");
        game.RunUntil(() => Scene.IsLoaded("MainMenu"), 2000);
    }
}
