/*
 * Plays the visits to the scene where games are linked, against servers inside the process and
 * with partner games that call them as well. Enter makes the first visit, lets the partner ask for
 * a link, and visits again so that the request is on screen. Visit waits until a given button can
 * be tapped, and Do taps a row of them. TestServer stands in front of the servers to refuse calls,
 * lose answers or record what was sent. Gems and the list of open claims show whether a reward was
 * paid once, twice or not at all.
 */
namespace Tessaron.Tests;

using Tessaron.Cooperation;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Quillon has asked the player for a link and done all its missions.</summary>
[Collection("game")]
public sealed class VisitTests : IDisposable
{
    const string Refused = """{"errCode":"40001"}""", Quillon = "444555666", Olvarin = "111222333";

    readonly StartedGame game = new();
    readonly TemporaryFolder folder = new();
    readonly InsideServers servers;
    readonly TestServer server;
    readonly PartnerGame quillon = new(CooperationAppli.Quillon, Quillon);

    public VisitTests()
    {
        // The list of linked apps must be in place before the first visit. The second partner is
        // closed at first, so that only one row is shown.
        servers = new(game.Files.Path);
        OpenOlvarin(false);
        server = new(servers);
        FreshTables.Take();
        Template.Find("weapons/Store").Create();
        new ServerPlayer(game).Register("Maple");
        Director.I.UserCommon.Init();
    }

    /// <summary>
    /// Read anew each time, since the id exists only after the registration.
    /// </summary>
    static string Player => DataStore.User.GetId();

    static bool IsHome => Scene.IsLoaded("MainMenu") && !Scene.IsChanging;

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    /// <summary>The first visit makes the account. A game that can't be linked just now isn't seen.</summary>
    [Fact]
    public void A_partner_is_accepted_and_pays_once_whenever_the_game_is_killed()
    {
        Enter();
        Assert.Single(Rows());
        Do("Answer Buttons/Button Buttons/Button Mission/Claim");
        using (var saves = new SavePoints(game.Files))
        {
            Do("TapAnywhere Tabs/Again Mission/Claim TapAnywhere");
            // Pairs are gems and open claims. The second claim is noted while the gems are still
            // 10, and the 20 gems come in the same save that removes the note. A state of (30, 1)
            // would be paid again after a restart, and (10, 0) at the end would be lost.
            Assert.Equal([(10, 0), (10, 1), (30, 0)], saves.Look(() => (DataStore.User.GetTotalGem(), DataStore.Cooperation.GetClaimList().Count)));
        }
    }

    [Fact]
    public void A_claim_without_an_answer_is_paid_at_the_next_visit()
    {
        Enter();
        // The claim reaches the server but its answer doesn't come back. The game therefore has no
        // gems yet and keeps the claim on its list.
        server.LostAnswers.Add("receive");
        Do("Answer Buttons/Button Buttons/Button Mission/Claim Buttons/Button");
        Assert.Equal((0, 1), (DataStore.User.GetTotalGem(), DataStore.Cooperation.GetClaimList().Count));
        server.LostAnswers.Clear();
        // The visit itself settles the open claim and shows the reward, without another tap on the
        // claim button.
        Visit("TapAnywhere");
        Do("TapAnywhere");
        Visit("OwnId");
        Assert.Equal((10, 0), (DataStore.User.GetTotalGem(), DataStore.Cooperation.GetClaimList().Count));
        Do("Linked/Missions");
        game.Run(60);
        // The mission is paid, so it may not offer its claim a second time.
        Assert.Null(ScriptTarget.Find("Mission/Claim"));
    }

    /// <summary>By then the server has forgotten the mission, or knows only that it was done again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claim_without_an_answer_outlives_its_period(bool isDoneAgain)
    {
        Enter();
        server.LostAnswers.Add("receive");
        Do("Answer Buttons/Button Buttons/Button Tabs/Again Mission/Claim Buttons/Button");
        server.LostAnswers.Clear();
        // The claim is open and unpaid when the calendar moves on by 31 days, past the period of
        // the repeated missions.
        Assert.Equal(0, DataStore.User.GetTotalGem());
        ((HeadlessHost)GameLoop.Host).CalendarShift += TimeSpan.FromDays(31);
        if (isDoneAgain)
            _ = DoAgain();
        Visit("TapAnywhere");
        Do("TapAnywhere");
        Visit("OwnId");
        // The old claim is paid with its 20 gems in both cases. If the mission was done again,
        // that is a new claim and brings the gems to 40.
        Assert.Equal((20, 0), (DataStore.User.GetTotalGem(), DataStore.Cooperation.GetClaimList().Count));
        if (!isDoneAgain)
            return;
        Do("Linked/Missions Tabs/Again Mission/Claim TapAnywhere");
        Assert.Equal(40, DataStore.User.GetTotalGem());

        async Task DoAgain()
        {
            // A new partner game, which logs in after the shift, so that what it achieves counts
            // for the new period.
            var later = new PartnerGame(CooperationAppli.Quillon, Quillon);
            await later.LogIn();
            await later.Achieve();
        }
    }

    /// <summary>A tab that is chosen already does nothing, so each button may show what it does on any of the pages.</summary>
    [Fact]
    public void Every_button_changes_or_opens_something()
    {
        // Opened so that there are two partners, which gives the arrows between partners something
        // to do.
        OpenOlvarin(true);
        Enter();
        // Holds the buttons that were listed anywhere and those whose tap changed something. A
        // button may do nothing on one page as long as it does something on another.
        HashSet<string> seen = [], useful = [];
        TapAll("");
        TapAll("Unlinked/Missions");
        _ = new PartnerGame(CooperationAppli.Olvarin, Olvarin).Begin();
        Visit("OwnId");
        Do("Link");
        Scene.Find<CooperationInputDialog>()!.InputAllId(Olvarin);
        Do("Send Buttons/Button Answer Buttons/Button");
        TapAll("");
        TapAll("Linked/Missions");
        TapAll("Linked/Missions Tabs/Again");
        Assert.Empty(seen.Except(useful));
        // The check before this passes for buttons that never appeared, so the expected ones are
        // named here as well.
        Assert.Superset(
            new HashSet<string>
            {
                "Partner/Banner", "Unlinked/Link", "Unlinked/Get", "Unlinked/Missions", "Applying/Withdraw", "Applying/Missions", "Awaiting/Answer", "Awaiting/Missions",
                "Linked/Missions", "Partner/Left", "Partner/Right", "Partner/Visit", "Tabs/Once", "Tabs/Again", "Mission/Claim", "Frame/OwnId", "Frame/Help", "Frame/Back",
            },
            useful);

        void TapAll(string way)
        {
            Go(way);
            foreach (string button in HastyFingers.ListButtons())
            {
                // Goes back to the starting page before each tap, because the tap before it may
                // have led elsewhere.
                Go(way);
                seen.Add(button);
                string before = Look();
                if (game.Tap(button))
                    game.Run(60);
                // The look covers the texts on screen and the page open in the browser, so a
                // button that only opens a link counts as useful, too.
                if (Look() != before)
                    useful.Add(button);
            }
        }

        void Go(string way)
        {
            // Puts another page into the browser first. Otherwise a link that was opened by an
            // earlier button would look unchanged.
            GameLoop.Host.Open(new("https://nowhere.example"));
            Visit("OwnId");
            if (way != "")
                Do(way);
            game.Run(60);
        }
    }

    /// <summary>The dialogs are about how it was before.</summary>
    [Fact]
    public void Who_comes_back_from_another_game_sees_what_was_done_there()
    {
        Enter();
        Do("Answer");
        // Strangers ask as well.
        Assert.Contains(Quillon, NewestDialog.Find()!.Object.Find("Window/Content")!.Get<Label>()!.Text);
        // The second button turns the request down, after which the row offers a link again.
        NewestDialog.Press(1);
        game.Run(60);
        Do("Link");
        // From a Japanese input method.
        Scene.Find<CooperationInputField>()!.Append("４４４５５５６６６");
        Do("Send Buttons/Button Withdraw");
        // The partner accepts while the dialog about withdrawing is still open. The update then
        // has to replace the outdated view with the linked one.
        _ = quillon.Accept(Player);
        game.Run(10);
        Scene.Find<CooperationManager>()!.UpdateInfoBackground();
        game.RunUntil(() => ScriptTarget.Find("Linked/Missions") != null);
    }

    [Theory]
    [InlineData("login")]
    [InlineData("update")]
    [InlineData("cooperation")]
    [InlineData("list")]
    public void A_visit_that_cant_begin_leads_home(string call)
    {
        // The first visit has to succeed, so that the refused one below fails on the given call
        // and not for want of an account.
        Enter();
        server.Answer(call, Refused, 400);
        // Loads the scene directly, since Visit would wait for a button that never comes. The wait
        // below taps the button of the error dialog as soon as it can be tapped.
        _ = Scene.Load("Cooperation");
        game.RunUntil(() => game.Tap("Buttons/Button"), 1_000);
        server.AnswerAsUsual(call);
        game.RunUntil(() => IsHome, 1_000);
    }

    /// <summary>The player is told and goes on from there.</summary>
    [Theory]
    [InlineData("accept", "Answer Buttons/Button", "Answer")]
    [InlineData("list", "Awaiting/Missions", "Awaiting/Missions")]
    public void A_call_that_fails_leaves_the_player_where_they_are(string call, string way, string again)
    {
        Enter();
        server.Answer(call, Refused, 400);
        // The last tap closes the error dialog. After that the button named by again must be
        // within reach, and no loading dialog may be left over it.
        Do($"{way} Buttons/Button");
        server.AnswerAsUsual(call);
        game.RunUntil(() => ScriptTarget.Find(again) != null);
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
        game.GoHome();
    }

    [Fact]
    public void Whatever_hasty_fingers_do_the_way_home_is_open()
    {
        Enter();
        // Enter is handed over as the way back into the scene. The fixed seed keeps the taps the
        // same from run to run.
        game.Fidget("Cooperation", Enter, seed: 1);
        game.GoHome();
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void An_id_that_is_pasted_into_any_field_fills_all_three()
    {
        var dialog = Template.Find("visits/IdDialog").Create(game.Canvas.Root).Get<CooperationInputDialog>()!;
        string sent = "";
        dialog.SetSendRequestButton(id => sent = id);
        dialog.OpenDialog();
        var fields = new List<CooperationInputField>();
        dialog.Object.CollectBelow(fields);
        var send = dialog.Object.Find("Window/Send")!.Get<CommonButton>()!;
        Assert.False(send.IsEnable);
        // The text is pasted into the middle field. Only its digits count, and the first nine of
        // the twelve are spread over the fields as 123, 456 and 789.
        fields[1].Append("id: 123-456-789-000");
        Assert.Equal((true, "123 456 789"), (send.IsEnable, string.Join(' ', fields.Select(field => field.Text))));
        // Two digits in one field are enough to lock the button again. With 120 it opens, and the
        // id is sent without spaces.
        fields[0].Text = "12";
        Assert.False(send.IsEnable);
        fields[0].Text = "120";
        send.ClickCallback!();
        Assert.Equal("120456789", sent);
    }

    /// <summary>Whoever has never been on a visit sends nothing, and who looks at a result is never led away from it.</summary>
    [Fact]
    public void News_for_other_games_are_told_in_silence()
    {
        var news = new SceneObject("Result").Add<CooperationBackgroundManager>();
        // Added before there is an account on the linking server, so the first Tell must keep
        // quiet and the achievement has to wait.
        DataStore.Cooperation.AddCooperationAchievement(2, CooperationMissionType.Special);
        server.ForgetCalls();
        Tell();
        Assert.Empty(server.Calls);
        CooperationRestClient.CreateCooperationUser("Maple", "secret", _ => DataStore.Cooperation.SetCooperationPassword("secret"), null);
        game.RunUntil(() => DataStore.Cooperation.GetCooperationPassword() != "");
        // Even a refused call may not open a dialog here. The achievement stays unsent until the
        // next Tell, which marks it as sent.
        server.Answer("time", Refused, 400);
        Tell();
        Assert.Null(NewestDialog.Find());
        server.AnswerAsUsual("time");
        Tell();
        Assert.True(Assert.Single(DataStore.Cooperation.GetCooperationAchievementList()).IsSend);
        DataStore.Cooperation.AddCooperationAchievement(3, CooperationMissionType.Special);
        server.ForgetCalls();
        Tell();
        // Only id 3 is in the last call, since id 2 has been sent and isn't repeated.
        Assert.Equal("""update {"missionList":[{"type":1,"id":3}]}""", server.Calls[^1]);

        void Tell()
        {
            // Not awaited, because the call can only go on while the game runs.
            _ = news.UpdateCooperationAchievement_Background();
            game.Run(30);
        }
    }

    /// <summary>All that can be read now, here and in the browser.</summary>
    static string Look()
    {
        var labels = new List<Label>();
        foreach (var root in Scene.Lasting.Roots.Concat(Scene.Current.Roots))
            root.CollectBelow(labels);
        return string.Join('\n', labels.Where(label => label.Object.IsActive).Select(label => label.Text).Append($"{((HeadlessHost)GameLoop.Host).OpenPage}"));
    }

    /// <summary>
    /// Hidden rows are left out, so the count is of what the player sees.
    /// </summary>
    static IEnumerable<LinkageItem> Rows()
    {
        var rows = new List<LinkageItem>();
        Scene.Find<CooperationManager>()!.Object.CollectBelow(rows);
        return rows.Where(row => row.Object.IsActive);
    }

    /// <summary>
    /// Writes the list and hands it over again on each call, so it can also be changed in the
    /// middle of a test.
    /// </summary>
    void OpenOlvarin(bool isOpen)
    {
        string apps = Path.Combine(folder.Path, "LinkedApp.csv");
        File.WriteAllText(apps, $"App,IsEnabled\nTessaron,yes\nQuillon,yes\nOlvarin,{(isOpen ? "yes" : "no")}\n");
        servers.UseLinkedApps(apps);
    }

    void Enter()
    {
        RestClient.CooperationApi.Init(Player);
        // No password yet means no visit so far. The first visit creates the account, and it has
        // to exist before the partner can ask for a link to it.
        bool isFirst = DataStore.Cooperation.GetCooperationPassword() == "";
        Visit("OwnId");
        if (!isFirst)
            return;
        // Runs beside the game and isn't awaited. The second visit then fetches the request and
        // shows it. Later calls of Enter stop before this point, so the partner asks only once.
        _ = Ask();
        game.Run(30);
        Visit("OwnId");

        async Task Ask()
        {
            await quillon.Begin();
            await quillon.Apply(Player);
            await quillon.Achieve();
        }
    }

    /// <param name="awaited">Can be tapped then.</param>
    void Visit(string awaited)
    {
        Director.I.Scene.ChangeScene(SceneName.Cooperation, true);
        // The scene being loaded isn't enough: a button may still be covered or not there yet, so
        // the wait is for the one that the test needs next.
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("Cooperation") && ScriptTarget.Find(awaited) != null, 1_000);
    }

    /// <param name="steps">What to tap, in order, with spaces between them.</param>
    void Do(string steps)
    {
        // Splits at spaces, so no button path may contain one. An empty string would still be one
        // step, which is why Go leaves the call out.
        foreach (string step in steps.Split(' '))
        {
            game.WaitAndTap(step);
            game.Run(40);
        }
    }
}
