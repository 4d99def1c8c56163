/*
 * Checks duels between players: leagues and their boards, the offer of rivals, the log of attacks
 * and the replays. The constructor writes small game tables; then Begin creates a player, logs in,
 * sends a basket and enters a class. Enter sets class and points, Fight makes the player one who
 * has fought, and Ask and Users send the calls and read the replies. A player is a tuple that
 * carries its token, and tokens run out within a day, so after a longer wait a test must replace
 * the tuple with the one from LogInAgain.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;

[Collection("game")]
public sealed class DuelTests : IDisposable
{
    readonly TestTables tables = new();
    readonly ServerTalk server = new();

    /// <summary>
    /// The field initializers run first, so the server already exists when the tables are written.
    /// Character 000101 is the one that Deck sends as 101. With two stages the leagues take turns:
    /// 2926 has stage 5 and 2927 has stage 6.
    /// </summary>
    public DuelTests()
    {
        tables.Write("Character", "Code,Rarity,BaseHp\n000101,Rare,400\n");
        tables.Write("Weapon", "Id,CollectionId,WeaponType,Rarity,SeriesId,MaxLevel,BaseAttack\n1,1,Sword,Normal,1,20,20\n2,2,Bow,Rare,2,30,12\n100001,,Sword,Normal,0,1,13\n");
        tables.Write("PvpStageName", "Id\n5\n6\n");
    }

    public void Dispose()
    {
        // The server goes first, so that it is gone before the tables it works with.
        server.Dispose();
        tables.Dispose();
    }

    /// <summary>From Sunday 18:00 to Sunday 12:00, here in UTC.</summary>
    [Fact]
    public void Leagues_last_from_monday_to_sunday()
    {
        var anna = Begin("Anna");
        // 583200 seconds are 6 days and 18 hours, until Sunday 12:00, and 604800 are the 7 days
        // until the next league begins. At noon 0 and 21600 are left, the latter being the six
        // hours of the break.
        server.Clock.Time = new(2026, 2, 1, 18, 0, 0, TimeSpan.Zero);
        Assert.Equal("2926 True 583200 604800 5", Describe());
        server.Clock.Time = server.Clock.Time.AddSeconds(583200);
        anna = LogInAgain(anna);
        Assert.Equal("2926 False 0 21600 5", Describe());
        server.Clock.Wait(0.25);
        Assert.Equal("2927 True 583200 604800 6", Describe());
        // Without a stage no league is held, though the clock stands within one.
        tables.Write("PvpStageName", "Id\n");
        Assert.Equal(false, Ask(anna, "leagues/detail", new() { ["name"] = null })["isHeld"]);

        string Describe()
        {
            var league = Ask(anna, "leagues/detail", new() { ["name"] = "Beginner" });
            return $"{league["ut"]} {league["isHeld"]} {league["rt"]} {league["nht"]} {((JsonMap)((List<object?>)league["st"]!)[0]!)["id"]}";
        }
    }

    [Fact]
    public void A_duel_stands_in_the_log_of_the_attacked_and_both_can_watch_it()
    {
        var (anna, ben, eve) = (Begin("Anna"), Begin("Ben"), Begin("Eve"));
        var entry = new JsonMap { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 2 };
        Ask(anna, "entry", entry);
        // An entry that is sent again must not show up twice. Until a result comes, the log has -1
        // for it and there is no replay.
        Ask(anna, "entry", entry);
        Assert.Equal("Anna -1 2", Log());
        Assert.Equal("404 40419", Replay(ben));
        string replay = Pack(JsonRecord.Write(SoundReplay.Create(42)));
        Ask(anna, "results/send", Result(ben.Id, 1, 12, replay));
        // Sent again, and with another end.
        Ask(anna, "results/send", Result(ben.Id, 0, 12, "nothing"));
        // The first result counts. The second says 0 and brings something unreadable, but the log
        // keeps 1 and both players get the first replay.
        Assert.Equal("Anna 1 2", Log());
        Assert.Equal((replay, replay), (Replay(anna), Replay(ben)));
        Assert.Equal("404 40419", Replay(eve));
        // The points are 12 though the result came twice, and place 86 means that 85 are ahead.
        Assert.Equal("12 86 101", $"{Ask(anna, "users", [])["pp"]} {Ask(anna, "users", [])["cr"]} {Ask(anna, "users", [])["cp"]}");
        // No entry was sent for a duel with Eve, so this result must not appear in her log.
        Ask(anna, "results/send", Result(eve.Id, 1, 12, replay));
        Assert.Empty(Users(eve, "results/list"));

        // Two weeks later the duel has left the log. Ben hasn't fought himself, so no neighbours
        // fill it either.
        server.Clock.Wait(14);
        ben = LogInAgain(ben);
        Assert.Equal("", Log());

        string Log() => string.Join(' ', Users(ben, "results/list").Select(one => $"{one["un"]} {one["r"]} {one["bc"]}"));

        // Gives the replay, or the refusal as text. The duel is named by the attacker's id and the
        // time in the entry, here 7.
        object Replay((string Id, string Token, string Password) player) =>
            server.Ask("POST /pvp/replay", new JsonMap { ["id"] = anna.Id, ["date"] = 7 }, player.Token) is JsonMap reply ? reply["replay"]! : server.Ask("POST /pvp/replay", new JsonMap { ["id"] = anna.Id, ["date"] = 7 }, player.Token);
    }

    /// <summary>Else nobody would ever come to somebody who plays alone.</summary>
    [Fact]
    public void Neighbours_try_the_baskets_of_those_who_fight()
    {
        var anna = Begin("Anna");
        // Nobody comes before Anna has fought. From then on it is one a day: 1, then 3 after two
        // more days, then 5.
        Assert.Equal(0, CountAfter(days: 1));
        Fight(anna);
        Assert.Equal(1, CountAfter(days: 1));
        Assert.Equal(3, CountAfter(days: 2));
        // The league ends on Sunday at noon, when the next one would have come.
        Assert.Equal(5, CountAfter(days: 2.1));

        int CountAfter(double days)
        {
            server.Clock.Wait(days);
            anna = LogInAgain(anna);
            var attacks = Users(anna, "results/list");
            // Reading the list again at the same moment must give the same attacks in the same
            // order. They are compared as JSON text.
            Assert.Equal(attacks.Select(Json.Write), Users(anna, "results/list").Select(Json.Write));
            return attacks.Count;
        }
    }

    /// <summary>They bring no points in the league that is held now.</summary>
    [Fact]
    public void After_a_week_away_those_who_came_until_the_end_of_the_last_league_are_known()
    {
        var anna = Begin("Anna");
        Fight(anna);
        server.Clock.Wait(7);
        anna = LogInAgain(anna);
        var attacks = Users(anna, "results/list");
        // All seven belong to 2926, the league Anna fought in, though the next one is held by now,
        // and none of them shows 0 points.
        Assert.Equal(Enumerable.Repeat(2926L, 7), attacks.Select(one => (long)one["ut"]!));
        Assert.DoesNotContain(0L, attacks.Select(one => one["pp"]));
    }

    [Fact]
    public void A_duel_counts_though_the_other_side_leaves_the_game()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Ask(anna, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 5 });
        // Ben leaves between entry and result, so the result names a player who is gone. Anna must
        // get her 12 points all the same.
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, ben.Token);
        Ask(anna, "results/send", Result(ben.Id, 1, 12, Pack("{}")));
        Assert.Equal(12L, Ask(anna, "users", [])["pp"]);
    }

    /// <summary>The player has chosen them while they were there, and the game has their baskets.</summary>
    [Fact]
    public void Rivals_who_leave_the_game_can_still_be_fought()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, ben.Token);
        var dare = new JsonMap { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 5 };
        Ask(anna, "entry", dare);
        // The same call with an id that never existed is refused, so the server must tell those
        // who left from those who never were.
        dare["rival"] = "nobody";
        Assert.Equal("404 40400", server.Ask("POST /pvp/entry", dare, anna.Token));
    }

    /// <summary>The game asks for the same ones until it has fought somebody.</summary>
    [Fact]
    public void Rivals_who_have_all_left_the_game_make_room_for_others()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, ben.Token);
        // Ben is the only one offered before. Keeping that list would leave nobody to fight, so
        // three others must come.
        Assert.Equal(3, Users(anna, "rivals/list", new() { ["pc"] = "Beginner", ["list"] = new[] { ben.Id }, ["exc"] = Array.Empty<string>() }).Count);
    }

    /// <summary>Whoever has never fought is offered the same ones until then, and they have no points in the next league.</summary>
    [Fact]
    public void Rivals_of_the_last_league_make_room_for_others()
    {
        var anna = Begin("Anna");
        string[] ids = List([]);
        // Within a league the ids offered before come back unchanged. A week later none of them
        // may be left.
        Assert.Equal(ids, List(ids));
        server.Clock.Wait(7);
        anna = LogInAgain(anna);
        Assert.Empty(List(ids).Intersect(ids));

        string[] List(string[] offered) =>
            [.. Users(anna, "rivals/list", new() { ["pc"] = "Beginner", ["list"] = offered, ["exc"] = Array.Empty<string>() }).Select(one => (string)one["ui"]!)];
    }

    [Theory]
    [InlineData("no archive")]
    [InlineData("bm8gYXJjaGl2ZQ==")]
    [InlineData("""{"pl":[{"f":"many"}]}""")]
    [InlineData("{}")]
    [InlineData("""{"r":10,"pl":[null]}""")]
    public void An_unreadable_replay_is_one_that_nobody_can_watch(string replay)
    {
        // Texts that begin with a brace are packed, so only the content of the archive is wrong.
        // The others are sent as they are in place of an archive.
        string packed = replay.StartsWith('{') ? Pack(replay) : replay;
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Ask(anna, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 1 });
        Ask(anna, "results/send", Result(ben.Id, 1, 12, packed));
        string kept = (string)Ask(ben, "replay", new() { ["id"] = anna.Id, ["date"] = 7 })["replay"]!;
        // The duel isn't refused: the reply still has a replay that can be unpacked, and the check
        // finds that it can't be played.
        Assert.False(PvpReplayCheck.IsPlayable(PvpReplayArchive.Unpack(kept)));
    }

    [Fact]
    public void A_league_ends_and_its_places_stay()
    {
        var anna = Begin("Anna");
        Enter(anna, "Silver", 0);
        // Whoever hasn't fought has no place, which is written as -1.
        Assert.Equal(("Silver", -1L), (Own("ct"), Own("cr")));
        Fight(anna);
        Enter(anna, "Silver", 431);
        server.Clock.Wait(7);
        anna = LogInAgain(anna);
        // Of a hundred neighbours 29 have more.
        Assert.Equal(("Silver", 431L, 30L, 2926L), (Own("ct"), Own("pp"), Own("cr"), Own("pv")));
        // Until Anna enters the new league, her standing in the last one is shown. Entering
        // replaces it with 0 points, no place and the number 2927.
        Enter(anna, "Gold3", 0);
        Assert.Equal(("Gold3", 0L, -1L, 2927L), (Own("ct"), Own("pp"), Own("cr"), Own("pv")));
        // This tells the class of the league that has ended, not Gold3, which was just entered.
        Assert.Equal("Silver", Ask(anna, "class/show", [])["pvpClass"]);
        var ranking = Users(anna, "leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = true });
        // The board begins with place 1, so place 30 is at index 29.
        Assert.Equal(("Anna", 431L, 30L), (ranking[29]["un"], ranking[29]["pp"], ranking[29]["cr"]));
        // Nobody stands where they would have risen from.
        Assert.Empty(Users(anna, "leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = false }).Select(one => one["ui"]).Intersect(ranking.Select(one => one["ui"])));

        object Own(string name) => Ask(anna, "users", [])[name]!;
    }

    /// <summary>A hundred neighbours are ahead of both.</summary>
    [Fact]
    public void Those_who_are_last_see_each_other()
    {
        // After five days the neighbours have points and the two newcomers none, so these are 101
        // and 102. The board must reach to the end for both, not stop at the player's own place.
        server.Clock.Wait(5);
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Fight(anna);
        Fight(ben);
        foreach (var player in new[] { anna, ben })
            Assert.Equal([100L, 101L, 102L], Users(player, "leagues/ranking", new() { ["pc"] = "Beginner", ["isPrev"] = false }).Select(one => (long)one["cr"]!).TakeLast(3));
    }

    [Fact]
    public void Standings_of_an_older_server_count()
    {
        // Puts a file from OldFile at the server's path, with Ben in the league of this moment. In
        // a string that begins with $$ single braces are plain text, and only double ones are
        // filled in.
        server.Restart(() => OldFile.Write(server.File, steps: 14, $$"""
            INSERT INTO players (id, name, comment, created) VALUES ('200000000', 'Ben', '', 0);
            INSERT INTO duelists (player, deck, potentials) VALUES ('200000000', '{}', '{}');
            INSERT INTO standings (player, league, class, points, hasBasket)
            VALUES ('200000000', {{League.At(server.Clock.Time.ToUnixTimeSeconds()).Number}}, {{(int)PvpClass.Silver}}, 5000, 1);
            UPDATE standings SET hasFought = 1
            """));
        // With 5000 points Ben is ahead of the neighbours, so he is at index 0 if his standing was
        // taken over.
        Assert.Equal("Ben", Users(Begin("Anna"), "leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = false })[0]["un"]);
    }

    /// <summary>In the night between two leagues the last one is the one that has just ended.</summary>
    [Fact]
    public void The_last_board_changes_when_a_league_ends_not_when_the_next_one_begins()
    {
        var anna = Begin("Anna");
        Enter(anna, "Silver", 431);
        Fight(anna);
        // While the league is held, the last board is that of the league before, in which Anna had
        // no standing.
        Assert.False(IsOnLastBoard());
        // This is one hour after the league's end at 12:00 and five hours before the next begins
        // at 18:00.
        server.Clock.Time = new(2026, 2, 8, 13, 0, 0, TimeSpan.Zero);
        anna = LogInAgain(anna);
        Assert.True(IsOnLastBoard());
        Assert.Equal("Silver", Ask(anna, "class/show", [])["pvpClass"]);
        server.Clock.Wait(1);
        anna = LogInAgain(anna);
        Assert.True(IsOnLastBoard());

        bool IsOnLastBoard() => Users(anna, "leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = true }).Exists(one => (string)one["un"]! == "Anna");
    }

    [Fact]
    public void Rivals_are_stronger_level_and_weaker()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        // Ben has 5 points more than Anna, so he is the one level with her. The stronger one has
        // at least 10 more and the weaker one at least 30 fewer.
        Enter(anna, "Bronze", 60);
        Enter(ben, "Bronze", 65);
        var first = List([], []);
        Assert.Equal(["Ben"], first.Where(one => (string)one["un"]! == "Ben").Select(one => one["un"]));
        Assert.Equal((1, 1, 1), (Count(first, gap => gap >= 10), Count(first, gap => gap is > -30 and < 10), Count(first, gap => gap <= -30)));
        string[] ids = Ids(first);
        Assert.Empty(Ids(List([], ids)).Intersect(ids));
        // Ben is now 105 points ahead and no longer level, but an id that was offered is kept and
        // shown with its new points.
        Enter(ben, "Bronze", 165);
        Assert.Equal(165L, List(ids, []).First(one => (string)one["un"]! == "Ben")["pp"]);

        List<JsonMap> List(string[] offered, string[] excluded) => Users(anna, "rivals/list", new() { ["pc"] = "Bronze", ["list"] = offered, ["exc"] = excluded });

        static string[] Ids(List<JsonMap> list) => [.. list.Select(one => (string)one["ui"]!)];

        static int Count(List<JsonMap> list, Predicate<long> isFit) => list.Count(one => isFit((long)one["pp"]! - 60));
    }

    [Fact]
    public void No_neighbour_who_is_called_like_the_player_is_a_rival()
    {
        // The second player takes the name of the first neighbour offered to Anna, who must then
        // be missing from the offer.
        string namesake = Rivals("Anna")[0];
        Assert.DoesNotContain(namesake, Rivals(namesake));

        List<string> Rivals(string name) =>
            Users(Begin(name), "rivals/list", new() { ["pc"] = "Beginner", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }).ConvertAll(one => (string)one["un"]!);
    }

    [Fact]
    public void No_neighbour_who_is_called_like_the_player_attacks()
    {
        // Both players begin at the same moment and take the same steps, so that the name is what
        // differs between them.
        var start = server.Clock.Time;
        string namesake = Attacker("Anna");
        Assert.NotEqual(namesake, Attacker(namesake));

        string Attacker(string name)
        {
            server.Clock.Time = start;
            var player = Begin(name);
            Fight(player);
            server.Clock.Wait(1);
            player = LogInAgain(player);
            string attacker = (string)Assert.Single(Users(player, "results/list"))["un"]!;
            // Nobody attacks two at the same time.
            server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, player.Token);
            return attacker;
        }
    }

    [Fact]
    public void Whoever_has_outgrown_a_class_finds_one_equal()
    {
        var anna = Begin("Anna");
        Assert.Equal("Beginner Beginner Beginner", List());
        // With the stronger basket one of the three rivals comes from God, while the other two
        // stay in Beginner.
        Train(anna);
        Assert.Equal("God Beginner Beginner", List());

        string List() => string.Join(' ', Users(anna, "rivals/list", new() { ["pc"] = "Beginner", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }).Select(one => one["ct"]));
    }

    /// <summary>Else all would look too strong in the middle of a league.</summary>
    [Fact]
    public void Whoever_begins_finds_an_equal_on_each_day_of_a_league()
    {
        var start = new DateTimeOffset(2026, 2, 1, 18, 0, 0, TimeSpan.Zero);
        server.Clock.Time = start;
        var anna = Begin("Anna");
        // Day 6 is Saturday 18:00, still before the league's end on Sunday at 12:00.
        for (int day = 0; day < 7; day++)
        {
            server.Clock.Time = start.AddDays(day);
            anna = LogInAgain(anna);
            var points = Users(anna, "rivals/list", new() { ["pc"] = "Beginner", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }).ConvertAll(one => (long)one["pp"]!);
            // Anna has 0 points, so a rival with fewer than 10 is no stronger one, by the same
            // bound as in the test of stronger, level and weaker rivals.
            Assert.Contains(points, own => own < 10);
            Assert.Contains(points, own => own >= 10);
        }
    }

    [Fact]
    public void Opponents_have_a_place_once_they_have_fought()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Enter(ben, "Silver", 5000);
        // Points alone give no place: Ben has 5000 and still gets -1 until he fights. Both calls
        // must agree before and after.
        Assert.Equal((-1L, -1L), Places());
        Fight(ben);
        Assert.Equal((1L, 1L), Places());

        (object?, object?) Places() => (
            Ask(anna, "rivals", new() { ["rival"] = ben.Id })["cr"],
            Assert.Single(Users(anna, "rivals/list", new() { ["pc"] = "Silver", ["list"] = new[] { ben.Id }, ["exc"] = Array.Empty<string>() }))["cr"]);
    }

    /// <summary>The game turns away from baskets of another version. Whoever is offered only such could never duel.</summary>
    [Fact]
    public void Each_basket_can_be_fought()
    {
        var (anna, eve) = (Begin("Anna"), Begin("Eve"));
        // A basket without a version and one of version 99 must both reach Anna with version 3,
        // the one that Deck sends.
        foreach (string deck in new[] { "{}", """{"dv":99}""" })
        {
            Ask(eve, "deck/update", new() { ["deck"] = new JsonMap { ["deck"] = deck, ["cid"] = 0, ["clv"] = 0, ["potent"] = "{}" } });
            Assert.Contains("\"dv\":3", $"{((JsonMap)Ask(anna, "rivals", new() { ["rival"] = eve.Id })["deck"]!)["deck"]}");
        }
    }

    (string Id, string Token, string Password) Begin(string name)
    {
        // The player is in Beginner with 0 points afterwards but hasn't fought, so there is no
        // place on the board yet and no neighbour attacks.
        var player = server.CreatePlayer(name);
        string token = (string)server.LogIn(player)["token"]!;
        server.Get("POST /pvp/deck/update", new JsonMap { ["deck"] = Deck() }, token);
        Enter((player.Id, token, player.Password), "Beginner", 0);
        return (player.Id, token, player.Password);
    }

    /// <summary>
    /// The points are set and not added: Ben, who had 65, has 165 after a call with 165.
    /// </summary>
    void Enter((string Id, string Token, string Password) player, string pvpClass, int points) =>
        Ask(player, "users/update", new() { ["pc"] = pvpClass, ["pp"] = points, ["rf"] = true, ["dm"] = false });

    /// <summary>Until nobody's basket is as strong.</summary>
    void Train((string Id, string Token, string Password) player)
    {
        // Deck makes a new map for each call, so the change stays within this player's basket.
        var deck = Deck();
        deck["potent"] = """{"potent":[{"i":1,"l":999}]}""";
        Ask(player, "deck/update", new() { ["deck"] = deck });
    }

    /// <summary>
    /// Sends an entry without a result, which is enough to count as having fought.
    /// </summary>
    void Fight((string Id, string Token, string Password) player) =>
        Ask(player, "entry", new() { ["rival"] = "100000001", ["league"] = "Silver", ["time"] = 1, ["bc"] = 1 });

    static JsonMap Deck() => new() { ["deck"] = """{"dv":3,"dwl":[{"s":0,"i":1,"l":5,"b":0}]}""", ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" };

    /// <summary>
    /// The time is by default 7, like that of the entries in the tests. The name is fixed, as Anna
    /// is the one who sends results here.
    /// </summary>
    static JsonMap Result(string rival, int result, int points, string replay, long time = 7) => new()
    {
        ["rival"] = rival, ["result"] = result, ["un"] = "Anna", ["ur"] = 9, ["cm"] = 900, ["pp"] = points, ["league"] = "Beginner",
        ["time"] = time, ["bc"] = 2, ["country"] = 1, ["deck"] = Deck(), ["replay"] = replay,
    };

    /// <summary>
    /// Makes a zip with a single entry called data and writes it as Base64, the form in which the
    /// tests send replays.
    /// </summary>
    static string Pack(string json) => Convert.ToBase64String(Packing.Zip([new("data", Encoding.UTF8.GetBytes(json))]));

    (string, string, string) LogInAgain((string Id, string Token, string Password) player) =>
        (player.Id, (string)server.LogIn((player.Id, player.Password))["token"]!, player.Password);

    /// <summary>
    /// Gives the reply as a map, so tests that expect a refusal call server.Ask themselves.
    /// </summary>
    JsonMap Ask((string Id, string Token, string Password) player, string call, JsonMap body) => server.Get($"POST /pvp/{call}", body, player.Token);

    /// <summary>
    /// Reads the list from the reply in the server's order, be it rivals, attacks or places on a
    /// board.
    /// </summary>
    List<JsonMap> Users((string Id, string Token, string Password) player, string call, JsonMap? body = null) =>
        [.. ((List<object?>)Ask(player, call, body ?? [])["lu"]!).Cast<JsonMap>()];
}
