/*
 * Plays visits to the duel lobby after a league has ended, a day has passed or somebody has
 * attacked, and checks that each gift and each point comes exactly once. Stand gives the player a
 * class and points, PassWeek moves the calendar into the next league, Attack lets a second player
 * duel against the basket at home, and Visit goes in, closes what is told and returns it in order.
 * Tests about lost answers or killed games look at what the server and the saves hold in between.
 * Stand has to come before PassWeek or Attack, since both build on the league it enters.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Mondays in the lobby of the duels, and what has come while the player was out.</summary>
[Collection("game")]
public sealed class LeagueVisitTests : IDisposable
{
    const string Refused = """{"errCode":"40001"}""";

    /// <summary>What can be told at the entrance, by what closes it.</summary>
    static readonly string[] news = ["ClassChange/Window/Anywhere", "TapAnywhere", "DailyReward/Window/Anywhere", "Defended/Window/Anywhere", "Buttons/Button"];

    /// <summary>What the dialogs about gifts have said.</summary>
    readonly List<string> gifts = [];

    readonly StartedGame game = new(isKnown: true);
    readonly TestServer server;

    public LeagueVisitTests()
    {
        server = new(new InsideServers(game.Files.Path));
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { PvpOpenTutorial = true });
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Gifts come as tickets of the type Add, so those that grow with time don't disturb the count.
    /// </summary>
    static (PvpClass Class, int Tickets) Now => (PvpTopDataManager.I.OwnUserData.PvpClassType, DataStore.PvpBattle.GetTicketCount(TicketType.Add));

    /// <summary>Whoever reaches Bronze gets five tickets, once.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("update refused")]
    [InlineData("update unheard")]
    [InlineData("detail refused")]
    public void The_end_of_a_league_comes_once_whatever_is_lost(string fault)
    {
        Stand(PvpClass.Beginner, 60);
        PassWeek();
        string call = fault.Split(' ')[0];
        if (fault.EndsWith("unheard", StringComparison.Ordinal))
            server.LostAnswers.Add(call);
        else if (fault != "")
        {
            // The first league is that of the old class.
            int usual = call == "detail" ? 1 : 0;
            // No response of its own means that the server answers as usual. For detail the first
            // call passes, as usual goes from 1 to 0, and from the second on all are refused. For
            // update even the first one is refused.
            server.Spoil(call, _ => Task.FromResult(usual-- > 0 ? null : new HttpResponseMessage(System.Net.HttpStatusCode.BadRequest) { Content = new StringContent(Refused) }));
        }
        if (fault != "")
        {
            // Only the error is told. No ceremony may be shown for a class that the server hasn't
            // confirmed, or it would come a second time later.
            Assert.Equal(["Buttons/Button"], Visit());
            server.LostAnswers.Clear();
            server.AnswerAsUsual(call);
            game.EnterMenu();
        }
        // The reward of the day follows its own rule and is left out of the comparison.
        Assert.Equal(["ClassChange/Window/Anywhere", "TapAnywhere"], Visit().Where(told => told != "DailyReward/Window/Anywhere"));
        Assert.Equal((PvpClass.Bronze, 5), Now);
        // Once told, the end of the league is over: another visit shows nothing, and the five
        // tickets don't become ten.
        Assert.Empty(Visit());
        Assert.Equal((PvpClass.Bronze, 5), Now);
    }

    [Fact]
    public void Only_its_ceremony_reveals_a_new_class()
    {
        Stand(PvpClass.Beginner, 60);
        PassWeek();
        // Goes in without Visit, which would close the ceremony as soon as it appears.
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.PvpTop, true), 0, true);
        game.RunUntil(() => ScriptTarget.Find("ClassChange/Window/Anywhere") != null, 3_000);
        // The lobby behind the ceremony still shows the old class and its way up, or it would give
        // the news away.
        Assert.Equal(("Sprout league", WayUpFrom(PvpClass.Beginner)), Shown());
        // The tap has to hit and the label has to show the new class within the same check, so the
        // lobby changes with the tap and not some time after it.
        game.RunUntil(() => game.Tap("ClassChange/Window/Anywhere") && Shown().Class == "Bronze league");
        Assert.Equal(WayUpFrom(PvpClass.Bronze), Shown().WayUp);

        static (string Class, string WayUp) Shown() => (Read("Class"), Read("Ways/Up/UpText"));

        static string Read(string name) => Scene.Find<PvpTopManager>()!.Object.Find($"Main/Frame/Standing/{name}")!.Get<Label>()!.Text;

        static string WayUpFrom(PvpClass pvpClass) => PvpTopManager.DescribeWayUp(PvpTopDataManager.I.PvpClassDataDictionary[pvpClass]);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void Whoever_hurries_the_ceremony_still_sees_the_new_class(Key key)
    {
        const string Ceremony = "ClassChange/Window/Anywhere";
        Stand(PvpClass.Beginner, 60);
        PassWeek();
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.PvpTop, true), 0, true);
        game.RunUntil(() => ScriptTarget.Find(Ceremony) != null, 3_000);
        game.Run(30);
        game.Press(key);
        game.Press(key);
        // Two strokes may only hurry the ceremony along. It has to stand still then, with the new
        // emblem, however long one waits; only the third stroke closes it.
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find(Ceremony));
        Assert.Equal(RankChangeDirectionDialog.GetClassIconSprite(PvpClass.Bronze), Scene.Find<RankChangeDirectionDialog>()!.Object.Find("Window/Emblem")!.Get<Image>()!.Sprite);
        game.Press(key);
        game.RunUntil(() => ScriptTarget.Find(Ceremony) == null);
    }

    [Fact]
    public void A_killed_game_owes_nothing_and_gives_nothing_twice()
    {
        Stand(PvpClass.Beginner, 60);
        PassWeek();
        using var saves = new SavePoints(game.Files);
        Visit();
        // These are the steps a visit saves. First the league is marked as judged, then the new
        // class is stored together with the gift it owes, and at last the tickets arrive in the
        // same save that settles the gift. A game killed at any of them finds out at its next
        // start what is still to be done.
        Assert.Equal(
            [(PvpClass.Beginner, PvpClassUpDirectionType.None, false, 0), (PvpClass.Beginner, PvpClassUpDirectionType.None, true, 0),
                (PvpClass.Bronze, PvpClassUpDirectionType.RankUp, false, 0), (PvpClass.Bronze, PvpClassUpDirectionType.None, false, 5)],
            saves.Look(() =>
            {
                var data = DataStore.PvpBattle.GetPvpData() ?? new();
                return (data.ReachedClass, data.ClassUpDirection, DataStore.PvpBattle.GetJudgedLeague() != null, DataStore.PvpBattle.GetTicketCount(TicketType.Add));
            }));
    }

    /// <summary>Nobody has seen the gifts of the last league when the next one ends.</summary>
    [Fact]
    public void Gifts_that_were_never_fetched_come_with_the_next_league()
    {
        Stand(PvpClass.Bronze, 0);
        // The rise to Bronze is stored with its gift still open, while the gift for the place is
        // settled.
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true, ClassUpDirection = PvpClassUpDirectionType.RankUp, IsClassUpReward = false, IsTopRankReward = true, ReachedClass = PvpClass.Bronze });
        PassWeek();
        // The tickets of the old league arrive without a dialog of their own; the ceremony is all
        // that is told.
        Assert.Equal(["ClassChange/Window/Anywhere"], Visit());
        Assert.Equal((PvpClass.Bronze, 5), Now);
    }

    [Fact]
    public void A_class_pays_once_a_day()
    {
        Stand(PvpClass.Silver, 0);
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true, IsDailyReward = false });
        long gems = DataStore.User.GetTotalGem();
        Assert.Equal(["DailyReward/Window/Anywhere"], Visit());
        Assert.Empty(Visit());
        // Silver pays seven gems a day, and the second visit added none.
        Assert.Equal(7, DataStore.User.GetTotalGem() - gems);
    }

    /// <summary>What a killed game leaves: gems, whether the day is paid, points, and whether their attack counts.</summary>
    [Fact]
    public void The_reward_of_a_day_and_the_points_of_an_attack_are_saved_with_the_mark_that_they_came()
    {
        Stand(PvpClass.Silver, 10);
        // A first visit takes care of whatever else would be told, so that the saves below show
        // just the reward and the attack.
        Visit();
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true, IsDailyReward = false });
        Attack(PvpResultType.Lose, 2);
        long gems = DataStore.User.GetTotalGem();
        using var saves = new SavePoints(game.Files);
        Assert.Equal(["DailyReward/Window/Anywhere", "Defended/Window/Anywhere"], Visit());
        // The attack on two tickets brings 6 points, from 10 to 16, and is marked as counted in
        // the same save. The seven gems come with the mark of the day in the next one. Any state
        // in between would mean that a killed game could lose something or get it twice.
        Assert.Equal([(0L, false, 10, 0), (0L, false, 16, 1), (7L, true, 16, 1)], saves.Look(() => (
            DataStore.User.GetTotalGem() - gems, DataStore.PvpBattle.GetPvpData()!.IsDailyReward, DataStore.PvpBattle.GetPoint(),
            DataStore.PvpBattle.GetDefensePointList()?.DefensePoints.Count ?? 0)));
    }

    [Fact]
    public void A_forged_attack_robs_nobody_of_points()
    {
        Stand(PvpClass.Silver, 10);
        Visit();
        Attack(PvpResultType.Lose, int.MaxValue);
        Visit();
        // The bet counts as five tickets at most, so the attack brings 3 * 5 = 15 points on top of
        // the 10. Multiplied as it was sent, it wouldn't even fit into an int.
        Assert.Equal(25, DataStore.PvpBattle.GetPoint());
    }

    /// <summary>Second in Platinum I, and for the first time in Diamond.</summary>
    [Fact]
    public void Gifts_for_a_class_are_told_before_those_for_a_place()
    {
        Stand(PvpClass.Diamond, 0);
        DataStore.PvpBattle.SavePvpData(new()
        {
            IsPvpEntry = true, ClassUpDirection = PvpClassUpDirectionType.RankUp, IsClassUpReward = false, IsTopRankReward = false, ReachedClass = PvpClass.Diamond,
            BeforePvpClassType = PvpClass.Platinum1, BeforeClassOrder = 2,
        });
        Visit();
        // The gift for the class names the new one, Diamond. Those for the place name Platinum I,
        // where the second place was won, so they go by the class before the rise.
        Assert.Equal(
            [
                "Hello, Diamond league! Gems　×300", "No. 2, Platinum I league! Hero Ticket　×1", "No. 2, Platinum I league! Weapon Ticket　×3",
                "No. 2, Platinum I league! Gems　×150",
            ], gifts);
    }

    /// <summary>
    /// Units are rounded down: 3599 seconds are 59 minutes, and the hour begins with 3600.
    /// </summary>
    [Fact]
    public void The_age_of_an_attack_is_told_in_its_largest_unit() => Assert.Equal(
        ["Just now", "1m ago", "59m ago", "1h ago", "23h ago", "1d ago"], new long[] { 59, 60, 3599, 3600, 86399, 86400 }.Select(PvpDefenceLog.TellAge));

    /// <summary>Whoever only practises stands in no league that could end.</summary>
    [Fact]
    public void Practice_is_followed_by_no_end_of_a_league()
    {
        Visit();
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true });
        // Without Stand no class and no points were entered for this league, so the mark of an
        // entry alone must not lead to a judgement.
        PassWeek();
        Assert.Empty(Visit());
        Assert.Equal((PvpClass.Beginner, 0), Now);
    }

    /// <summary>Another player has put two tickets on a duel and lost it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_basket_at_home_wins_points_once(bool isUnheard)
    {
        Stand(PvpClass.Bronze, 10);
        Attack(PvpResultType.Lose, 2);
        if (isUnheard)
            VisitUnheard();
        // If the answer was lost, the server has the points already, and the next visit finds
        // nothing new to tell. Counted again, they would make 10 + 6 + 6.
        Assert.Equal(isUnheard ? [] : ["Defended/Window/Anywhere"], Visit());
        Assert.Empty(Visit());
        // The record of the server and the one on this side have to agree, 10 + 2 * 3.
        Assert.Equal((16, 16), (PvpTopDataManager.I.OwnUserData.BattlePoint, DataStore.PvpBattle.GetPoint()));
        game.RunUntil(() => game.Tap("Shortcuts/Defence"));
        game.RunUntil(() => game.Tap("Rows/0/Ends/Replay"));
        // It says that this record can't be shown.
        game.RunUntil(() => game.Tap("FullScreen"));
        game.RunUntil(() => game.Tap("Log/Frame/Back"));
        game.RunUntil(() => ScriptTarget.Find("Find") != null);
    }

    /// <summary>Neighbours have come, too, until the league was over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_basket_at_home_has_won_counts_at_the_end_of_the_league(bool isUnheard)
    {
        Stand(PvpClass.Bronze, 10);
        Attack(PvpResultType.Lose, 2);
        // Has to be read before the week passes, since LeagueData then describes the next league.
        int league = PvpTopDataManager.I.LeagueData!.UpdateToken;
        PassWeek();
        if (isUnheard)
            VisitUnheard();
        Visit();
        var won = new DefenceCount(PvpTopDataManager.I.PvpDefenseLogData!.UserList, league, null);
        // Ben's attack alone brings 2 * 3 = 6 points, so more than that shows that others have
        // come as well.
        Assert.True(won.Points > 6);
        // The points won at home belong to the judged league and appear in its report; the new
        // league starts at 0.
        Assert.Equal((10 + won.Points, 0), (DataStore.PvpBattle.GetPvpData()!.BeforeBattlePoint, DataStore.PvpBattle.GetPoint()));
    }

    /// <summary>The last ones come where the duel would begin.</summary>
    [Fact]
    public void A_hammered_Enter_leads_to_the_last_look_before_a_duel_and_no_further()
    {
        Stand(PvpClass.Bronze, 10);
        Visit();
        game.Press(Key.Down);
        for (int stroke = 0; stroke < 10; stroke++)
        {
            game.Press(Key.Enter);
            game.Run(24);
        }
        game.Run(60);
        // Ten strokes are more than the way needs, and the surplus ones have to come to nothing on
        // the Start button. A stroke after a pause works again.
        Assert.Equal("Start", KeyFocus.Current?.Name);
        game.Press(Key.Enter);
        game.RunUntil(() => Director.I.Scene.IsSceneChange);
    }

    [Fact]
    public void An_attack_is_watched_from_the_side_of_the_attacked()
    {
        Stand(PvpClass.Bronze, 10);
        var side = new PvpUserData("1", new() { Id = Define.CharacterStartId, Level = 20 }, [new() { WeaponId = 1011, WeaponLevel = 1 }], [], []) { IsFriend = true };
        // Both sides of the record are the same object and marked as a friend, so whatever differs
        // later was changed for the viewer.
        Attack(PvpResultType.Lose, 1, new()
        {
            ReplayVersion = PvpReplayCheck.ReplayVersion, UpdateVersion = PvpTopDataManager.I.LeagueData!.ReplayVersion, Seed = 5, OwnData = side, MatchPlayerData = side,
            SpecialSkillIdList = [1, 2, 3], PvpStageNameData = DataStore.StageName.LoadPvpMaster()[0], PlayerInputLogList = [new() { FrameCount = 100, XVector = 1 }],
        });
        Visit();
        game.RunUntil(() => game.Tap("Shortcuts/Defence"));
        (PvpReplayLogData Record, WatchPlayerType Side) watched = (new(), default);
        game.RunUntil(() => game.Tap("Rows/0/Ends/Replay"));
        // Until the lobby has handed the record over, an empty one comes back; the seed tells them
        // apart.
        game.RunUntil(() => (watched = Director.I.TempData.Get(TempKey.ToPvpReplay, (new PvpReplayLogData(), default(WatchPlayerType)))).Record.Seed == 5);
        // The attacker stays the owner of the record, and the player at home is the other side,
        // from which it is watched. The names are those of the two players.
        Assert.Equal((WatchPlayerType.MatchPlayer, "Ben", DataStore.User.GetUserName()), (watched.Side, watched.Record.OwnData.Name, watched.Record.MatchPlayerData.Name));
        Assert.False(watched.Record.OwnData.IsFriend);
        game.RunUntil(() => Scene.IsLoaded("PvP") && !Scene.IsChanging, 3_000);
    }

    /// <summary>Stands in the present league.</summary>
    void Stand(PvpClass pvpClass, int points)
    {
        // The first visit loads the league and one's own record, which the update below needs.
        Visit();
        bool isDone = false;
        PvpTopDataManager.I.UpdateOwnUserData(pvpClass, points, true, () => isDone = true, null);
        game.RunUntil(() => isDone);
        // Saved after the update and with the class as already reached, so that no gift is due for
        // the class a test starts in.
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true, ReachedClass = pvpClass });
    }

    /// <summary>The server takes the points, and its answer is lost.</summary>
    void VisitUnheard()
    {
        // The points are booked on the server while the game sees a failure, so the game must not
        // book them again on its next try.
        server.LostAnswers.Add("update");
        Assert.Equal(["Buttons/Button"], Visit());
        server.LostAnswers.Clear();
        game.EnterMenu();
    }

    static void PassWeek() => ((HeadlessHost)GameLoop.Host).CalendarShift += TimeSpan.FromDays(7);

    /// <summary>Goes in and closes whatever is told, until the lobby takes taps or the player is home again.</summary>
    /// <returns>What was told, in its order.</returns>
    List<string> Visit()
    {
        var told = new List<string>();
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.PvpTop, true), 0, true);
        // After an earlier visit PvpTop is still loaded and no change is going on. Without this
        // wait the next one would be met by the old lobby.
        game.RunUntil(() => Scene.IsChanging);
        game.RunUntil(() => Scene.IsLoaded("PvpTop") && !Scene.IsChanging, 1_000);
        game.RunUntil(() =>
        {
            // The text has to be read before the tap below closes the dialog.
            ReadGift();
            // A dialog may take several taps, and gifts one after another use the same one, so
            // equal neighbours are told once.
            if (Array.Find(news, one => game.Tap(one)) is { } found && (told.Count == 0 || told[^1] != found))
                told.Add(found);
            // The menu means that the visit was broken off, the open lobby that it is through;
            // either ends the wait.
            return Scene.IsLoaded("MainMenu") && !Scene.IsChanging || Scene.IsLoaded("PvpTop") && ScriptTarget.Find("Find") != null && !StartedGame.IsCovered;
        }, 3_000);
        return told;
    }

    void ReadGift()
    {
        if (ScriptTarget.Find("TapAnywhere") == null)
            return;
        var window = ItemPatternBehaviourManager.I.OneItemResultDialog.Object;
        string gift = $"{window.Find("Gift/Window/Title/Text")!.Get<Label>()!.Text} {window.Find("Gift/Window/Name/Text")!.Get<Label>()!.Text}";
        // The same dialog is read at several steps, so a text that is already known isn't added
        // again.
        if (!gifts.Contains(gift))
            gifts.Add(gift);
    }

    /// <summary>
    /// The result is seen from the side of the attacker, so Lose is a win for the player at home.
    /// </summary>
    void Attack(PvpResultType result, int tickets, PvpReplayLogData? record = null)
    {
        using var other = new ServerTalk(folder: game.Files.Path);
        // The second player lives by the shifted calendar of the game, or the attack would fall
        // into another league.
        other.Clock.Time = ((HeadlessHost)GameLoop.Host).Now;
        string token = (string)other.LogIn(other.CreatePlayer("Ben"))["token"]!;
        var deck = new JsonMap { ["deck"] = """{"dv":3,"dwl":[]}""", ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" };
        other.Get("POST /pvp/deck/update", new JsonMap { ["deck"] = deck }, token);
        // The class for the update comes from the answer about rivals, so Ben stands in the league
        // that the server has given him.
        object? league = other.Get("POST /pvp/rivals", new JsonMap { ["rival"] = DataStore.User.GetId() }, token)["ct"];
        other.Get("POST /pvp/users/update", new JsonMap { ["pc"] = league, ["pp"] = 0, ["rf"] = true, ["dm"] = false }, token);
        // The entry comes before the result, and both name the same rival, time and number of
        // tickets.
        other.Get("POST /pvp/entry", new JsonMap { ["rival"] = DataStore.User.GetId(), ["league"] = "Bronze", ["time"] = 7, ["bc"] = tickets }, token);
        // Without a record an empty one is packed, which the log lists but can't play.
        string replay = PvpReplayArchive.Pack(record ?? new());
        other.Get("POST /pvp/results/send", new JsonMap
        {
            ["rival"] = DataStore.User.GetId(), ["result"] = (int)result, ["un"] = "Ben", ["ur"] = 9, ["cm"] = 900, ["pp"] = 1, ["league"] = "Bronze", ["time"] = 7, ["bc"] = tickets,
            ["country"] = 1, ["deck"] = deck, ["replay"] = replay,
        }, token);
    }
}
