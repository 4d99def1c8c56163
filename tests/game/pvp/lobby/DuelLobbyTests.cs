/*
 * Plays the way from the main menu through the duel lobby into a match, against a server inside
 * the test, and checks what the player is told, what is paid and where a failure leads. Leave
 * starts the change of scenes, Enter waits until the lobby takes taps, OpenFormation goes on to
 * the Start button, and PlayDraw goes on to a result. Tests bend single answers of the server, and
 * forget its earlier calls before they look at new ones. What the player owns is read from
 * DataStore, which the lobby and the tests share.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Pvp;
using Tessaron.PvpTop;
using Tessaron.Server;
using Tessaron.Util;
using ToLobby = (Tessaron.Data.Network.PvpOtherUserData? Opponent, Tessaron.PvpTop.PvpTopManager.SceneType Screen);

/// <summary>
/// DataStore, Director and Scene are reached statically, so two of these tests at once would
/// disturb each other. xUnit runs the classes of one collection one after another.
/// </summary>
[Collection("game")]
public sealed class DuelLobbyTests : IDisposable
{
    const string Refused = """{"errCode":"40001"}""";

    readonly StartedGame game = new(isKnown: true);
    readonly TestServer server;

    public DuelLobbyTests()
    {
        server = new(new InsideServers(game.Files.Path));
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { PvpOpenTutorial = true });
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// MainMenu may count as loaded while a change is still going on, so both conditions are needed
    /// before the next step.
    /// </summary>
    static bool IsHome => Scene.IsLoaded("MainMenu") && !Scene.IsChanging;

    /// <summary>Through the gate, or back to where the player was. Each call of the start fails once, and the next visit gets as far as the next one.</summary>
    [Theory]
    [InlineData(PvpTopManager.SceneType.None)]
    [InlineData(PvpTopManager.SceneType.Main)]
    [InlineData(PvpTopManager.SceneType.DeckEdit)]
    [InlineData(PvpTopManager.SceneType.ChooseMatchingFriend)]
    [InlineData(PvpTopManager.SceneType.ChooseMatchingPlayer, "rivals/list")]
    public void Whatever_fails_at_the_start_is_told_and_leads_home(PvpTopManager.SceneType screen, params string[] more)
    {
        // These stand in the order in which the start makes them. Without an extra call four
        // visits fail, and the fifth gets in; for ChooseMatchingPlayer five fail, and the sixth
        // gets in.
        string[] calls = ["pvp/maintenance", "results/list", "pvp/users", "leagues/detail", .. more];
        foreach (string call in calls)
            server.Spoil(call, _ => Task.FromResult<HttpResponseMessage?>(new(HttpStatusCode.BadRequest) { Content = new StringContent(Refused) }), isOnce: true);
        foreach (string call in calls)
        {
            Leave(screen);
            game.RunUntil(() => Scene.IsLoaded("PvpTop") && game.Tap("Buttons/Button"), 1_000);
            game.RunUntil(() => IsHome, 1_000);
        }
        Leave(screen);
        // By now the refusals are used up, so this visit has to reach an open screen with a way
        // back.
        game.RunUntil(() => Scene.IsLoaded("PvpTop") && ScriptTarget.Find("Back") != null && !StartedGame.IsCovered, 1_000);
    }

    /// <summary>It is replaced once. If the server still can't read it, nobody waits before a dark screen.</summary>
    [Theory]
    [InlineData(PvpTopManager.SceneType.None)]
    [InlineData(PvpTopManager.SceneType.ChooseMatchingPlayer)]
    public void An_old_basket_of_ones_own_is_mended_or_refused(PvpTopManager.SceneType screen)
    {
        // This answer stays the same whatever the game sends. A basket of version 2 therefore
        // comes back even after it was replaced, and a game that tried until it fits would never
        // stop.
        server.Answer("users", """{"data":{"pp":0,"ct":"Beginner","cr":-1,"pv":1,"betCnt":0,"deck":{"deck":"{\"dv\":2}","cid":101,"clv":1,"potent":""}}}""");
        server.ForgetCalls();
        Leave(screen);
        game.RunUntil(() => Scene.IsLoaded("PvpTop") && game.Tap("FullScreen"), 1_000);
        // An update that contains dwl carries a basket. Exactly one shows that the old basket was
        // replaced, and that its return didn't cause a second try.
        Assert.Equal(1, server.Calls.Count(call => call.StartsWith("update", StringComparison.Ordinal) && call.Contains("dwl", StringComparison.Ordinal)));
        game.RunUntil(() => IsHome, 1_000);
    }

    [Fact]
    public void Maintenance_stops_a_visit_and_a_start()
    {
        const string Closed = """{"data":{"pvpMaint":true,"pvpMaintDesc":{"jp":"おそうじ中","en":"Mopping","kr":"","tw":"","cn":""}}}""";
        server.Answer("maintenance", Closed);
        Leave();
        game.RunUntil(() => Scene.IsLoaded("PvpTop") && game.Tap("FullScreen"), 1_000);
        game.RunUntil(() => IsHome, 1_000);
        // The lobby has to be open for the second half, which closes it again only once the
        // formation is on the screen. So the start must ask about maintenance by itself and can't
        // rely on what the entrance heard.
        server.AnswerAsUsual("maintenance");
        Enter();
        OpenFormation();
        server.Answer("maintenance", Closed);
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => game.Tap("FullScreen"), 1_000);
        game.RunUntil(() => IsHome, 1_000);
        // A match enters the history when it is paid, so an empty history shows that the start was
        // stopped before that.
        Assert.Empty(DataStore.PvpBattle.GetBattleHistoryList());
    }

    /// <summary>Points, tickets and lists change at one stroke with the entry; afterwards no gate stands in the way.</summary>
    [Fact]
    public void An_entry_is_paid_whole_or_not_at_all()
    {
        DataStore.PvpBattle.SaveTicketCount(TicketType.Add, 1);
        // The last bet is offered again, so this match costs three tickets: 15 grown ones and one
        // gift make 16, and 13 are left.
        DataStore.PvpBattle.SavePreviousTicket(3);
        Enter();
        OpenFormation();
        using (var saves = new SavePoints(game.Files))
        {
            game.RunUntil(() => game.Tap("Start"));
            game.RunUntil(() => DataStore.PvpBattle.GetBattleHistoryList().Count > 0);
            Assert.False(Scene.IsChanging, "The match was paid late.");
            game.RunUntil(() => Scene.IsLoaded("PvP") && !Scene.IsChanging, 3_000);
            // Look reads these values from what was saved on the way: tickets, matches in the
            // history, rivals on offer, and the entry. Just two states may turn up, the one before
            // and the one after. A third would mean that a game killed in between had paid without
            // a match, or the other way round.
            Assert.Equal([(16, 0, 3, false), (13, 1, 0, true)], saves.Look(() => (
                DataStore.PvpBattle.GetTicketCount(TicketType.Total), DataStore.PvpBattle.GetBattleHistoryList().Count, DataStore.PvpBattle.GetOpponentList().Count,
                DataStore.PvpBattle.GetPvpData()?.IsPvpEntry ?? false)));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_league_that_turns_before_ones_eyes_leads_home(bool isHeld)
    {
        Enter();
        var league = PvpTopDataManager.I.LeagueData!;
        (league.IsHeld, league.RemainingTime, league.NextLeagueTime) = (isHeld, isHeld ? 3 : 0, isHeld ? 30_000 : 3);
        // The times were changed behind the back of the lobby, which takes them over with this
        // call. In one case three seconds are left of the league, in the other three seconds until
        // the next one.
        Scene.Find<PvpTopManager>()!.SetPeriodLimit();
        game.Run(30);
        // The message must wait for the end of the time; one that came at once would pass the next
        // line as well.
        Assert.Null(ScriptTarget.Find("FullScreen"));
        game.RunUntil(() => game.Tap("FullScreen"), 1_000);
        game.RunUntil(() => IsHome, 1_000);
    }

    /// <summary>On a Sunday night between two leagues, without a ticket.</summary>
    [Fact]
    public void Practice_costs_nothing_and_leaves_no_trace_on_the_server()
    {
        var host = (HeadlessHost)GameLoop.Host;
        // Goes to one o'clock in the afternoon of the next Sunday by the clock of the host. From a
        // Wednesday that is 7 - 3 = 4 days on, from a Sunday a whole week, so the clock never goes
        // back.
        host.CalendarShift += host.Now.Date.AddDays(7 - (int)host.Now.DayOfWeek).AddHours(13) - host.Now.DateTime;
        game.EnterMenu();
        Enter();
        // Tickets grow back over the days that were skipped, so the stock is emptied only after
        // the lobby has been entered.
        DataStore.PvpBattle.SaveTicketCount(TicketType.Normal, 0);
        PvpOtherUserData? neighbour = null;
        PvpRestClient.GetPvpOpponentUserData("100000031", found => neighbour = found, null);
        game.RunUntil(() => neighbour != null);
        Scene.Find<PvpTopManager>()!.OpenFormationCheck(neighbour, isPractice: true);
        server.ForgetCalls();
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => Scene.IsChanging);
        // Neither an update nor an entry may have been sent by the time the scene changes.
        Assert.Equal(["maintenance"], server.Calls);
        game.RunUntil(() => Scene.IsLoaded("PvP"), 3_000);
        // The match is still remembered on this side, in the local history, under the id of the
        // rival.
        Assert.Equal((0, "100000031"), (DataStore.PvpBattle.GetTicketCount(TicketType.Total), Assert.Single(DataStore.PvpBattle.GetBattleHistoryList())));
    }

    [Theory]
    [InlineData("Ranking", "Last")]
    [InlineData("LastRanking", "Now")]
    public void A_board_stays_if_the_other_one_cant_be_loaded(string board, string other)
    {
        Enter();
        game.RunUntil(() => game.Tap($"Shortcuts/{board}"));
        game.RunUntil(() => ScriptTarget.Find(other) != null);
        // The refusal begins only after the first board is there, so it hits the change to the
        // other one.
        server.Answer("ranking", Refused, 400);
        game.RunUntil(() => game.Tap(other));
        game.RunUntil(() => game.Tap("Buttons/Button"));
        // The button for the other board is still offered, so the first board has stayed open
        // behind the message.
        game.RunUntil(() => ScriptTarget.Find(other) != null);
    }

    /// <summary>Or somebody's name could cover the screens of all others.</summary>
    [Fact]
    public void A_name_with_a_tag_is_shown_as_it_was_typed()
    {
        const string Name = "<size=500>W";
        Enter();
        var card = Scene.Find<PvpUserDetailDialog>()!;
        card.OpenDialog(new() { UserName = Name }, false);
        var labels = new List<Label>();
        card.Object.CollectBelow(labels);
        // Exactly one label may carry the name, unchanged and with its tag. IsPlain has to be set
        // on that label, or the tag would work as a size instead of being shown.
        Assert.True(Assert.Single(labels, label => label.Text == Name).IsPlain);
    }

    [Fact]
    public void A_hero_who_is_away_cant_start_but_a_tap_says_why()
    {
        // The selected hero is on a sortie and comes back in an hour, well after the end of the
        // test.
        DataStore.PunitiveForce.AddPunitiveData(new()
        {
            Id = 1, Difficulty = 1, CharacterList = [DataStore.Character.GetSelectedPvpCharacterId()], IsSortie = true, ReturnTime = Director.I.UserCommon.GetNowTime() + 3_600,
        });
        Enter();
        OpenFormation();
        server.ForgetCalls();
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => game.Tap("Buttons/Button"));
        // Gives a call that was merely late the time to show up, so that the empty list below
        // means something.
        game.Run(60);
        Assert.Empty(server.Calls);
        Assert.NotNull(ScriptTarget.Find("Start"));
    }

    /// <summary>Nothing is spent, and the next try succeeds.</summary>
    [Theory]
    [InlineData("maintenance")]
    [InlineData("update")]
    [InlineData("entry")]
    public void A_start_that_fails_costs_nothing(string call)
    {
        Enter();
        OpenFormation();
        int tickets = DataStore.PvpBattle.GetTicketCount(TicketType.Total);
        // The refusal holds until AnswerAsUsual, so a start that tried again by itself would fail
        // as well.
        server.Answer(call, Refused, 400);
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => game.Tap("Buttons/Button"));
        // Whichever of the three calls fails, the tickets are all there and no match is in the
        // history. So the stock may be touched only after the last answer has come.
        Assert.Equal((tickets, 0), (DataStore.PvpBattle.GetTicketCount(TicketType.Total), DataStore.PvpBattle.GetBattleHistoryList().Count));
        server.AnswerAsUsual(call);
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => Scene.IsLoaded("PvP"), 3_000);
    }

    /// <summary>It was nine hours ahead, as after another system on the same machine, and the network has put it right.</summary>
    [Fact]
    public void A_clock_that_was_put_back_meanwhile_ends_no_duel()
    {
        ((HeadlessHost)GameLoop.Host).CalendarShift -= TimeSpan.FromHours(9);
        Enter();
        OpenFormation();
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsPlayBattle: true }, 3_000);
    }

    /// <summary>It costs gems as soon as the server agrees, and nothing otherwise. Once the league is over it would count for the next one.</summary>
    [Theory]
    [InlineData("entry", null, 30)]
    [InlineData("entry", Refused, 0)]
    [InlineData("detail", """{"data":{"ut":1,"isHeld":false}}""", 0)]
    [InlineData("detail", """{"data":{"ut":1,"isHeld":true,"rt":9999}}""", 0)]
    public void A_rematch_is_paid_when_it_is_sure(string call, string? answer, int price)
    {
        PlayDraw();
        DataStore.User.AddGem(100, PaymentType.Free);
        long gems = DataStore.User.GetTotalGem();
        // Without an answer of its own the server does as usual, which is the one case where the
        // rematch comes about.
        if (answer != null)
            server.Answer(call, answer, answer == Refused ? 400 : 200);
        server.ForgetCalls();
        // The old duel is kept for comparison, since the new one has a manager of the same type.
        // Without it the wait below could end on the duel that is already over.
        var duel = Scene.Find<PvpManager>();
        TapUntil("Tools/Rematch", static () => ScriptTarget.Find("Window/Gems") != null);
        TapUntil("Window/Gems", () => server.Calls.Exists(sent => sent.StartsWith(call, StringComparison.Ordinal)));
        // A paid rematch shows itself by another manager that has faded in. Otherwise a message
        // has to be closed: the one with a button after a refusal, the one over the full screen
        // when the league is over.
        game.RunUntil(() => price > 0 ? Scene.Find<PvpManager>() is { IsFadeIn: true } next && next != duel : game.Tap(answer == Refused ? "Buttons/Button" : "FullScreen"), 2_000);
        Assert.Equal(price, gems - DataStore.User.GetTotalGem());
        // The league is asked about before the entry, so an entry may not even be tried once the
        // league is over.
        Assert.Equal(call == "entry", server.Calls.Exists(static sent => sent.StartsWith("entry", StringComparison.Ordinal)));
    }

    /// <summary>Three times with the replay, once without, and then at least the points.</summary>
    [Fact]
    public void A_result_that_the_server_refuses_is_told_in_fewer_words()
    {
        server.Answer("send", Refused, 400);
        PlayDraw();
        // The league of unsent points is forgotten when the points have arrived. They go out with
        // another call, since send is refused to the end.
        game.RunUntil(() => DataStore.PvpBattle.GetUnsentLeague() == null, 2_000);
        var sent = server.Calls.FindAll(static call => call.StartsWith("send", StringComparison.Ordinal)).ConvertAll(static call => call.Length);
        // Only the lengths are compared. The first and the third try are equally long, and the
        // fourth is shorter because the replay is missing.
        Assert.Equal((4, true), (sent.Count, sent[0] == sent[2] && sent[3] < sent[2]));
        // A draw is worth three points, and the last call of all has to bring them.
        Assert.Contains("\"pp\":3", server.Calls[^1]);
    }

    /// <summary>The result of the last match never reached the server.</summary>
    [Theory]
    [InlineData(0, 45)]
    [InlineData(-1, 0)]
    public void Points_that_the_server_missed_are_sent_while_their_league_is_on(int leaguesAgo, int expected)
    {
        Enter();
        var data = PvpTopDataManager.I;
        bool isDone = false;
        data.UpdateOwnUserData(PvpClass.None, 0, true, () => isDone = true, null);
        game.RunUntil(() => isDone);
        // The points are kept together with the number of their league: 0 means the present one,
        // and -1 the one before.
        DataStore.PvpBattle.SaveUnsentPoint(45, data.LeagueData!.UpdateToken + leaguesAgo);
        isDone = false;
        data.UpdatePvpOwnData(() => isDone = true, null, false);
        game.RunUntil(() => isDone);
        // The mark is gone in both cases. Points of the present league are added, to 0 + 45 here,
        // and those of an older one are dropped, or they would be tried again at each visit.
        Assert.Equal((expected, expected, null), (data.OwnUserData.BattlePoint, DataStore.PvpBattle.GetPoint(), DataStore.PvpBattle.GetUnsentLeague()));
    }

    /// <summary>Or one with a hero of a later version of the game.</summary>
    [Theory]
    [InlineData(2, Define.CharacterStartId)]
    [InlineData(PvpManager.PvpVersion, 999_999)]
    public void Rivals_stay_until_one_of_them_has_a_strange_basket(int version, int hero)
    {
        Enter();
        game.RunUntil(() => game.Tap("Find"));
        game.RunUntil(() => ScriptTarget.Find("Lanterns/Row/0/Dare") != null);
        var offered = DataStore.PvpBattle.GetOpponentList();
        var rivals = Scene.Find<ChooseMatchingPlayerManager>()!;
        // Whoever is offered is also put on the list of those to leave out, so all three rivals
        // are on both.
        Assert.Equal((3, 3), (offered.Count, DataStore.PvpBattle.GetExcludeList().Count));
        game.RunUntil(() => game.Tap("Rivals/Frame/Back"));
        game.RunUntil(() => game.Tap("Find"));
        game.RunUntil(() => ScriptTarget.Find("Lanterns/Row/0/Dare") != null);
        // The second visit to the screen has to show the stored rivals and may not search for new
        // ones. Otherwise one could go in and out until a weak one turns up.
        Assert.Equal(offered, DataStore.PvpBattle.GetOpponentList());
        // Changes the first rival in memory, after the server's answer was accepted, so the check
        // at the start has to find it. Either the version is strange and the hero known, or the
        // other way round.
        var deck = rivals.PvpOtherUserDataList[0].DeckData;
        (deck.DeckVersion, deck.DeckCharacterData) = (version, new() { Id = hero, Level = 1 });
        game.RunUntil(() => game.Tap("Lanterns/Row/0/Dare"));
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => game.Tap("FullScreen"));
        // The whole list is dropped along with the one rival, or the same basket would be offered
        // again.
        Assert.Empty(DataStore.PvpBattle.GetOpponentList());
        // Waits until the old screen is gone before it taps, so that the tap can't hit the lobby
        // that is about to close.
        game.RunUntil(() => !rivals.IsAlive() && game.Tap("Find"), 1_000);
    }

    /// <summary>
    /// The difference decides what a win is worth: a rival 30 points ahead gives 13, one 10 ahead
    /// 11, one 9 ahead or 29 behind 8, and one 30 behind 6. An entry counts like a win. A draw
    /// gives 3 and a defeat 1, even against somebody 900 points ahead.
    /// </summary>
    [Theory]
    [InlineData(PvpResultType.Win, 500, 530, 13)]
    [InlineData(PvpResultType.Win, 500, 510, 11)]
    [InlineData(PvpResultType.Win, 500, 509, 8)]
    [InlineData(PvpResultType.Entry, 500, 471, 8)]
    [InlineData(PvpResultType.Win, 500, 470, 6)]
    [InlineData(PvpResultType.Draw, 0, 900, 3)]
    [InlineData(PvpResultType.Lose, 0, 900, 1)]
    public void Stronger_rivals_are_worth_more(PvpResultType result, int own, int other, int points) =>
        Assert.Equal(points, PvpTopManager.GettingBattlePoint(result, own, other));

    /// <summary>On the way to the lobby.</summary>
    /// <param name="screen">Where the player was before.</param>
    static void Leave(PvpTopManager.SceneType screen = PvpTopManager.SceneType.None)
    {
        bool hasOpponent = screen is PvpTopManager.SceneType.ChooseMatchingPlayer or PvpTopManager.SceneType.ChooseMatchingFriend;
        // The lobby learns from this entry where to open. For None nothing is stored, which is the
        // way of a player who comes from the menu.
        if (screen != PvpTopManager.SceneType.None)
            Director.I.TempData.Add<ToLobby>(TempKey.ToPvpTop, (hasOpponent ? new() : null, screen));
        // This only sets the change going; whoever calls has to run the game until the awaited
        // screen is there.
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.PvpTop, true), 0, true);
    }

    /// <summary>
    /// Ends when the lobby can be used: its scene is loaded, its Find button is there, and nothing
    /// covers it. A tap before that could be lost.
    /// </summary>
    void Enter()
    {
        Leave();
        game.RunUntil(() => Scene.IsLoaded("PvpTop") && ScriptTarget.Find("Find") != null && !StartedGame.IsCovered, 1_000);
    }

    /// <summary>
    /// Taps again at each step and doesn't care whether the tap hit anything, unlike a wait for Tap
    /// itself, which ends with the first hit. It suits buttons that may still be deaf when they
    /// appear.
    /// </summary>
    void TapUntil(string button, Func<bool> condition) => game.RunUntil(() =>
    {
        game.Tap(button);
        return condition();
    }, 2_000);

    /// <summary>A league match that ends before anybody was hurt.</summary>
    void PlayDraw()
    {
        Enter();
        OpenFormation();
        game.RunUntil(() => game.Tap("Start"));
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsPlayBattle: true }, 3_000);
        // The result is called up in the first moments of the battle, so both sides stand equal.
        Scene.Find<PvpManager>()!.uIManager.ResultStart();
    }

    /// <summary>
    /// Needs an open lobby, as Enter leaves it. Takes the first rival on offer and stops before the
    /// start, so that a test can still change the server or the tickets.
    /// </summary>
    void OpenFormation()
    {
        game.RunUntil(() => game.Tap("Find"));
        game.RunUntil(() => game.Tap("Lanterns/Row/0/Dare"));
        game.RunUntil(() => ScriptTarget.Find("Start") != null);
    }
}
