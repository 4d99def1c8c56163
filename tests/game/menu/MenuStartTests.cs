/*
 * Follows the player from the start of the game to the menu's pages: the first account, later
 * visits, lost answers, maintenance, a climb left unfinished and moves between pages. Each test
 * has its own StartedGame and TestServer and enters or loads the menu itself. EnterMenu goes the
 * whole way, while Scene.Load with RunUntil lets a test step in halfway. What happened is then
 * read from the server's recorded calls, from DataStore and from the scene; LeaveClimb prepares
 * the tests that need an unfinished battle.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class MenuStartTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TestServer server;

    public MenuStartTests() => server = new(new InsideServers(game.Files.Path));

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Reduces a call to its first word and drops those with a dot in it, as file names have, so
    /// that tests can compare plain lists.
    /// </summary>
    IEnumerable<string> Calls => server.Calls.Select(call => call.Split(' ')[0]).Where(call => !call.Contains('.'));

    [Fact]
    public void A_new_player_gets_an_account_and_is_known_from_then_on()
    {
        game.EnterMenu(isNewcomer: true);
        Assert.True(DataStore.Tutorial.GetFirstBattleClear());
        Assert.Equal(119, DataStore.User.GetUserExperience());
        Assert.Equal(ContentTables.FileNames, DataStore.Download.GetMasterInfo().Keys.Order(StringComparer.Ordinal));
        string id = DataStore.User.GetId();
        Assert.Equal(9, id.Length);
        Assert.Equal(id, DataStore.UserIdBackUp.GetId());
        Assert.True(DataStore.User.GetUserCreation());
        Assert.Equal((1, 40, 40), (DataStore.User.GetUserRank(), Director.I.UserCommon.CurrentStamina, Director.I.UserCommon.MaxStamina));
        Assert.True(DataStore.User.GetUserCombatPoint() > 0);

        // Home again on the same day, past all guides.
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        server.ForgetCalls();
        game.EnterMenu();
        // The exact sequence counts: a call added, dropped or moved fails here. Within one run
        // neither login nor time is asked for again; after the restart below both follow manifest.
        Assert.Equal(["appdata", "manifest", "count", "list", "isheld", "gacha", "gold", "item", "rank", "freegacha", "cp", "list", "list", "count"], Calls);

        // Another start.
        server.ForgetCalls();
        game.Files.Restart();
        Director.I.UserCommon.ResetStatus();
        game.EnterMenu();
        Assert.Equal(["appdata", "manifest", "login", "time", "count", "list", "isheld", "gacha", "gold", "item", "rank", "freegacha", "cp", "list", "list", "count"], Calls);
        Assert.Equal(id, DataStore.User.GetId());
        LoggedErrors.AssertNone();
    }

    /// <summary>Ranks have become cheaper since the last visit: he keeps what he has earned in his, and that may be enough for further ones.</summary>
    [Theory]
    [InlineData(36, 500)]
    [InlineData(45, 69_000)]
    [InlineData(60, 0)]
    public void A_new_table_of_ranks_takes_nothing_away(int rank, int earned)
    {
        game.EnterMenu();
        var ranks = DataStore.UserRank.LoadMaster().ToDictionary(row => row.Level);
        DataStore.User.SetUserRank(rank);
        // The experience is set as the older table would have counted it, and version 0 marks it
        // as such, so that the next visit has to convert it.
        DataStore.User.SetUserExperience(ranks[rank].SwitchPreviousExperience(0) + earned);
        DataStore.User.SetUserExperienceVersion(0);
        // The second visit must change nothing more: converting twice could move the experience
        // away from the new total.
        for (int visit = 0; visit < 2; visit++)
        {
            game.EnterMenu(watch: () => game.Tap("RankUp/Body/Veil"));
            int now = DataStore.User.GetUserRank();
            Assert.Equal(ranks[rank].TotalExperience + earned, DataStore.User.GetUserExperience());
            // The rank must fit the experience: at least its own total and below that of the next.
            // For the highest rank the next row is null, null minus 1 stays null, and int.MaxValue
            // takes over.
            Assert.InRange(DataStore.User.GetUserExperience(), ranks[now].TotalExperience, ranks.GetValueOrDefault(now + 1)?.TotalExperience - 1 ?? int.MaxValue);
        }
    }

    /// <summary>Somebody presses Escape again and again on the first login, and doesn't want to quit.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(12)]
    [InlineData(25)]
    public void The_back_key_hides_no_gift(int pause)
    {
        int frames = 0;
        // With a pause of 7 the key is down in frames 7, 14 and 21 and up in between, so that each
        // press is a new one.
        game.EnterMenu(watch: () => InputFeed.Press(Key.Escape, ++frames % pause == 0));
        game.Run(200);
        // A gift that is shown but not saved, or saved but not shown, would make the stored sums
        // differ from those in UserCommon.
        Assert.Equal((DataStore.User.GetTotalGold(), (long)DataStore.User.GetTotalGem()), (Director.I.UserCommon.CurrentGold, (long)Director.I.UserCommon.CurrentGem));
        LoggedErrors.AssertNone();
    }

    /// <summary>Whatever call gets lost, the player can try again and arrives with one whole account.</summary>
    [Theory]
    [InlineData("appdata")]
    [InlineData("manifest")]
    [InlineData("create")]
    [InlineData("login")]
    [InlineData("rank")]
    [InlineData("country")]
    [InlineData("init")]
    [InlineData("time")]
    public void Each_lost_answer_can_be_asked_for_again(string call)
    {
        // The first call brings back the usual answer before it throws, so that just one gets lost
        // and the repeated one can succeed.
        server.Answer(call, () =>
        {
            server.AnswerAsUsual(call);
            throw new HttpRequestException("cut");
        });
        game.EnterMenu();
        Assert.True(Calls.Count(made => made == call) > 1);
        Assert.True(DataStore.User.GetUserCreation());
    }

    /// <summary>Another call has failed meanwhile and led to the title. Gifts that nobody could take would be gone.</summary>
    [Fact]
    public void Letters_that_come_when_the_menu_has_gone_stay_in_their_box()
    {
        var host = (HeadlessHost)GameLoop.Host;
        var late = new TaskCompletionSource<HttpResponseMessage?>();
        bool isAsked = false;
        server.Spoil("messages/list", _ =>
        {
            isAsked = true;
            return late.Task;
        }, isOnce: true);
        // The task for the list stays open until SetResult, so the host must not wait for it while
        // frames run on.
        host.WaitsForBackground = false;
        FirstSteps.Skip();
        _ = Scene.Load("MainMenu");
        game.RunUntil(() =>
        {
            Thread.Sleep(1);
            return isAsked;
        }, 5000);
        Director.I.Scene.ChangeScene(SceneName.Splash, true);
        game.RunUntil(() => Scene.IsLoaded("Splash"));
        // Released once Splash is loaded: any earlier, the menu could still be there to take the
        // letters.
        late.SetResult(null);
        host.WaitsForBackground = true;
        game.Run(30);
        Assert.DoesNotContain("receive", Calls);
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void Nobody_comes_in_during_maintenance_or_with_an_old_version()
    {
        server.Answer("appdata", """{"data":{"maintenance":{"android":true},"maintDesc":{"android":{"en":"The ladder is being oiled."}}}}""");
        _ = Scene.Load("MainMenu");
        Assert.Equal("The ladder is being oiled.", ReadDialog());
        server.Answer("appdata", """{"data":{"ver":{"android":"99.0.0"}}}""");
        // Otherwise ReadDialog could find the maintenance dialog again and return its text.
        Director.I.Dialog.RemoveAllDialog();
        _ = Scene.Load("MainMenu");
        Assert.Contains("new version", ReadDialog());
        Assert.DoesNotContain("manifest", Calls);

        string ReadDialog()
        {
            game.RunUntil(() => !Scene.IsChanging && Scene.Find<StandardCommonDialog>() != null);
            game.Run(30);
            return Scene.Find<StandardCommonDialog>()!.Object.Find("Window/Content")!.Get<Label>()!.Text;
        }
    }

    [Fact]
    public void A_user_file_without_its_account_stops_the_game_and_changes_nothing()
    {
        DataStore.UserIdBackUp.SaveId("123456789");
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => Scene.Find<StandardCommonDialog>() != null);
        game.Run(60);
        // The start stops before the first call. The server's own list is checked, not the
        // filtered Calls, so that a file download would show too.
        Assert.Empty(server.Calls);
        Assert.Equal("123456789", DataStore.UserIdBackUp.GetId());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_climb_left_behind_goes_on_or_is_given_up(bool goesOn)
    {
        LeaveClimb();
        game.RunUntil(() => !Scene.IsChanging && ScriptTarget.Find("Buttons/Button") != null, 3000);
        if (goesOn)
            game.Tap("Buttons/Button");
        else
        {
            // Only a plain no gives it up.
            game.PressBack();
            NewestDialog.Press();
        }
        // The two answers end in different places: the battle, or Home with its play button. The
        // suspended battle is kept in the first case and gone in the second.
        game.RunUntil(() => goesOn ? Scene.IsLoaded("Battle") : ScriptTarget.Find("Home/Stage/PlayStage/Play") != null, 3000);
        Assert.Equal(goesOn, DataStore.Battle.GetSuspendBattleDataCheckIgnore() != null);
    }

    /// <summary>Somebody clicks through all that comes on the way to Home, and strikes where the question has its "No".</summary>
    /// <param name="way">From one click to the next, after so many frames.</param>
    [Theory]
    [InlineData(0, 18)]
    [InlineData(40, 15)]
    public void A_climb_left_behind_is_not_clicked_away(int way, int pause)
    {
        LeaveClimb();
        const int Clicks = 5;
        int clicks = 0, asked = 0;
        // A click counts toward the five when a dialog is open after it. With a way of 40 the
        // clicks fall on x 455, 495, 535 and round again; with 0 they stay on 455. Had one of them
        // answered the question, the dialog would be gone and the count would stand still.
        game.RunUntil(() =>
        {
            game.Canvas.Tap(455 + clicks++ % 3 * way, 247);
            game.Run(pause);
            return NewestDialog.Find() != null && ++asked == Clicks;
        });
        // After a rest of 60 frames a click on the same spot is taken as a real No, which shows
        // that the place was the right one.
        game.Run(60);
        game.Canvas.Tap(455, 247);
        game.RunUntil(() => DataStore.Battle.GetSuspendBattleDataCheckIgnore() == null);
    }

    /// <summary>The ticket is used in the pantry, to which one may have gone from the far end of the shop.</summary>
    [Fact]
    public void A_ticket_for_the_Little_Tree_leads_straight_to_it()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        // TempData tells the menu where to open. ToViedoGacha has to win over the saved scroll
        // position of 3000, or the group checked below would lie outside the window.
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Shop);
        Director.I.TempData.Add(TempKey.ToViedoGacha, true);
        Director.I.TempData.Add(TempKey.ItemShopPositionY, 3000f);
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => !Scene.IsChanging && !MainMenuAsyncManager.IsUnderWay, 2000);
        game.Run(30);
        Assert.InRange(Scene.Find<FreeGachaGroup>()!.Get<CanvasRect>()!.OnScreen.Center.Y, 0, GameLoop.Host.WindowSize.Y);
    }

    [Fact]
    public void A_newcomer_may_quit_at_the_first_question()
    {
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => ScriptTarget.Find("Next") != null);
        game.PressBack();
        game.RunUntil(() => Scene.Find<StandardCommonDialog>() != null);
    }

    /// <summary>Somebody comes back from the workshop and wants to go on home at once.</summary>
    [Fact]
    public void Escape_leads_home_from_a_page_that_only_comes()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Deck);
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => !Scene.IsChanging);
        // After so few frames the page is still on its way, and Back has to work all the same. The
        // press must lead to Home and leave no dialog open.
        game.Run(5);
        game.PressBack();
        game.RunUntil(() => !MainMenuAsyncManager.IsUnderWay, 2000);
        game.Run(60);
        Assert.Null(NewestDialog.Find());
        Assert.Equal(MainMenuManager.PageIndex.Home, MainMenuManager.I.NowPage);
    }

    [Fact]
    public void A_lesson_begins_also_when_the_window_changes_on_the_way_to_its_page()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { DeckTutorial = false });
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => !Scene.IsChanging && !MainMenuAsyncManager.IsUnderWay, 2000);
        MainMenuManager.I.OnClickPageButton((int)MainMenuManager.PageIndex.Deck, FooterButton.NoneEventId);
        // Three frames in, the page is still moving, since a full move is given 40 here. That is
        // when the window changes its size.
        game.Run(3);
        ((HeadlessHost)GameLoop.Host).WindowSize = new(1560, 720);
        game.Run(40);
        Assert.NotNull(Scene.Find<DeckTutorialManager>());
    }

    [Fact]
    public void Pages_are_reached_by_taps_swipes_and_code()
    {
        game.EnterMenu();
        var menu = MainMenuManager.I;
        Assert.Equal(MainMenuManager.PageIndex.Home, menu.NowPage);
        foreach (var page in Enum.GetValues<MainMenuManager.PageIndex>())
            if (page != MainMenuManager.PageIndex.None)
            {
                game.Tap($"Foot/Pages/{page}");
                game.Run(40);
                Assert.Equal(page, menu.NowPage);
            }
        // A drag of 400 to the right turns the page; one of 20, as in the next swipe, is too short
        // and leaves it.
        Swipe(300, 700);
        Assert.Equal(MainMenuManager.PageIndex.Mission, menu.NowPage);
        Swipe(300, 320);
        Assert.Equal(MainMenuManager.PageIndex.Mission, menu.NowPage);
        Swipe(700, 300);
        Swipe(700, 300);
        Assert.Equal(MainMenuManager.PageIndex.Event, menu.NowPage);
        // A page stays where it is when the window changes.
        ((HeadlessHost)GameLoop.Host).WindowSize = new(1560, 720);
        game.Run(3);
        // Both sides are raised by 1, so this asks that the page's left edge lie within 1 of the
        // window's.
        Assert.Equal(1, Scene.Find<ArrowGroup>()!.Object.GetAbove<Canvas>()!.Object.Find("Pages/Row/Event")!.Get<CanvasRect>()!.OnScreen.Min.X + 1, 1f);
        menu.ToShop();
        game.Run(40);
        Assert.Equal(MainMenuManager.PageIndex.Shop, menu.NowPage);
        Assert.NotNull(ScriptTarget.Find("Foot/Pages/Home"));

        void Swipe(float from, float to)
        {
            game.Canvas.Drag(new(from, 300), new(to, 300));
            game.Canvas.Release(to, 300);
            game.Run(40);
        }
    }

    /// <summary>The game ends in the middle of a climb, and begins again.</summary>
    void LeaveClimb()
    {
        game.EnterMenu();
        game.Tap("Home/Stage/PlayStage/Play");
        game.RunUntil(() => game.Tap("Go"));
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true }, 3000);
        // The files are restarted in mid-battle and the menu is loaded at once. The method returns
        // before the question about the climb appears, so callers have to wait for it.
        game.Files.Restart();
        _ = Scene.Load("MainMenu");
    }
}
