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

    public DuelTests()
    {
        tables.Write("Character", "Code,Rarity,BaseHp\n000101,Rare,400\n");
        tables.Write("Weapon", "Id,CollectionId,WeaponType,Rarity,SeriesId,MaxLevel,BaseAttack\n1,1,Sword,Normal,1,20,20\n2,2,Bow,Rare,2,30,12\n100001,,Sword,Normal,0,1,13\n");
        tables.Write("PvpStageName", "Id\n5\n6\n");
    }

    public void Dispose()
    {
        server.Dispose();
        tables.Dispose();
    }

    /// <summary>From Sunday 18:00 to Sunday 12:00, here in UTC.</summary>
    [Fact]
    public void Leagues_last_from_monday_to_sunday()
    {
        var anna = Begin("Anna");
        server.Clock.Time = new(2026, 2, 1, 18, 0, 0, TimeSpan.Zero);
        Assert.Equal("2926 True 583200 604800 5", Describe());
        server.Clock.Time = server.Clock.Time.AddSeconds(583200);
        anna = LogInAgain(anna);
        Assert.Equal("2926 False 0 21600 5", Describe());
        server.Clock.Wait(0.25);
        Assert.Equal("2927 True 583200 604800 6", Describe());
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
        Ask(anna, "entry", entry);
        Assert.Equal("Anna -1 2", Log());
        Assert.Equal("404 40419", Replay(ben));
        string replay = Pack(JsonRecord.Write(SoundReplay.Create(42)));
        Ask(anna, "results/send", Result(ben.Id, 1, 12, replay));
        // Sent again, and with another end.
        Ask(anna, "results/send", Result(ben.Id, 0, 12, "nothing"));
        Assert.Equal("Anna 1 2", Log());
        Assert.Equal((replay, replay), (Replay(anna), Replay(ben)));
        Assert.Equal("404 40419", Replay(eve));
        Assert.Equal("12 86 101", $"{Ask(anna, "users", [])["pp"]} {Ask(anna, "users", [])["cr"]} {Ask(anna, "users", [])["cp"]}");
        Ask(anna, "results/send", Result(eve.Id, 1, 12, replay));
        Assert.Empty(Users(eve, "results/list"));

        server.Clock.Wait(14);
        ben = LogInAgain(ben);
        Assert.Equal("", Log());

        string Log() => string.Join(' ', Users(ben, "results/list").Select(one => $"{one["un"]} {one["r"]} {one["bc"]}"));

        object Replay((string Id, string Token, string Password) player) =>
            server.Ask("POST /pvp/replay", new JsonMap { ["id"] = anna.Id, ["date"] = 7 }, player.Token) is JsonMap reply ? reply["replay"]! : server.Ask("POST /pvp/replay", new JsonMap { ["id"] = anna.Id, ["date"] = 7 }, player.Token);
    }

    [Fact]
    public void Nobody_can_fill_the_log_of_another_player()
    {
        var (anna, ben, eve) = (Begin("Anna"), Begin("Ben"), Begin("Eve"));
        for (int time = 0; time < 200; time++)
            Ask(time < 2 ? anna : eve, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = time, ["bc"] = 1 });
        var attacks = Users(ben, "results/list");
        Assert.Equal((2, 100), (attacks.Count(one => (string)one["un"]! == "Anna"), attacks.Count(one => (string)one["un"]! == "Eve")));
    }

    /// <summary>By a crowd that ends in draws, or by the loser, who begins hundreds of other duels.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_takes_the_points_of_a_won_defence(bool isCrowd)
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Attack(anna, ben.Id, 7, bet: 5);
        Ask(anna, "results/send", Result(ben.Id, 0, 12, Pack("{}")));
        server.Clock.Wait(0.01);
        if (isCrowd)
            for (int i = 0; i < 51; i++)
            {
                var eve = Begin("Eve");
                Attack(eve, ben.Id, 7, bet: 1);
                Ask(eve, "results/send", Result(ben.Id, 2, 3, Pack("{}")));
            }
        else
            for (int i = 0; i < 600; i++)
                Attack(anna, $"{100_000_001 + i}", 8 + i, bet: 1);
        Assert.Contains(Users(ben, "results/list"), one => (string)one["un"]! == "Anna" && (long)one["r"]! == 0);

        void Attack((string Id, string Token, string Password) player, string rival, long time, int bet) =>
            Ask(player, "entry", new() { ["rival"] = rival, ["league"] = "Beginner", ["time"] = time, ["bc"] = bet });
    }

    [Fact]
    public void A_crowd_takes_no_friend_from_the_log()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        foreach (var player in new[] { anna, ben })
        {
            server.Get("POST /users/deck/update", new JsonMap { ["deck"] = "{}", ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" }, player.Token);
            server.Get("POST /friends/init", null, player.Token);
        }
        server.Get("POST /friends/requests/send", new JsonMap { ["fid"] = ben.Id }, anna.Token);
        server.Get("POST /friends/requests/accept", new JsonMap { ["fid"] = anna.Id }, ben.Token);
        Win(anna);
        server.Clock.Wait(0.01);
        for (int i = 0; i < 51; i++)
            Win(Begin("Eve"));
        Assert.Contains(Users(ben, "results/list"), one => Equals(one["ui"], anna.Id));

        void Win((string Id, string Token, string Password) player)
        {
            Ask(player, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 1 });
            Ask(player, "results/send", Result(ben.Id, 1, 12, ""));
        }
    }

    /// <summary>They bring more points than the others, until they leave the game.</summary>
    [Fact]
    public void Who_loses_on_purpose_takes_only_own_points_along()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Lose(anna, bet: 1);
        server.Clock.Wait(0.01);
        var crowd = Enumerable.Range(0, 51).Select(_ => Begin("Eve")).ToList();
        crowd.ForEach(eve => Lose(eve, bet: 5));
        crowd.ForEach(eve => server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, eve.Token));
        Assert.Equal("Anna", Assert.Single(Users(ben, "results/list"))["un"]);

        void Lose((string Id, string Token, string Password) player, int bet)
        {
            Ask(player, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = bet });
            Ask(player, "results/send", Result(ben.Id, 0, 12, Pack("{}")));
        }
    }

    /// <param name="isOld">The crowd comes shortly before midnight, and comes back on the next day. Else all are new.</param>
    [Theory]
    [InlineData(true, 51, 10)]
    [InlineData(false, 95, 8)]
    public void A_crowd_takes_no_rematch_that_somebody_else_has_lost(bool isOld, int others, int times)
    {
        const int Rematches = 10;
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        if (isOld)
            server.Clock.Wait(days: 1);
        (anna, ben) = (LogInAgain(anna), LogInAgain(ben));
        Lose(anna, bet: 1, Rematches);
        server.Clock.Wait(isOld ? 0.495 : 0.01);
        var crowd = Enumerable.Range(0, others).Select(_ => Begin("Eve")).ToList();
        server.Clock.Wait(0.01);
        foreach (var eve in crowd)
            Lose(LogInAgain(eve), bet: 5, times);
        ben = LogInAgain(ben);
        Assert.Equal(Rematches, Users(ben, "results/list").Count(attack => Equals(attack["ui"], anna.Id)));

        void Lose((string Id, string Token, string Password) player, int bet, int times)
        {
            for (int time = 1; time <= times; time++)
            {
                Ask(player, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = time, ["bc"] = bet });
                Ask(player, "results/send", Result(ben.Id, 0, 12, "", time));
            }
        }
    }

    /// <summary>Else anybody could take a won duel from a player, by leaving the game or with many attacks on the same opponent.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_duel_counts_whatever_others_do_meanwhile(bool isDeleted)
    {
        const int Others = 51;
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Ask(anna, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 5 });
        if (isDeleted)
            server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, ben.Token);
        else
            for (int other = 0; other < Others; other++)
                Ask(Begin($"Eve{other}"), "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = other, ["bc"] = 1 });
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
        dare["rival"] = "nobody";
        Assert.Equal("404 40400", server.Ask("POST /pvp/entry", dare, anna.Token));
    }

    /// <summary>The game asks for the same ones until it has fought somebody.</summary>
    [Fact]
    public void Rivals_who_have_all_left_the_game_make_room_for_others()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, ben.Token);
        Assert.Equal(3, Users(anna, "rivals/list", new() { ["pc"] = "Beginner", ["list"] = new[] { ben.Id }, ["exc"] = Array.Empty<string>() }).Count);
    }

    [Theory]
    [InlineData("no archive")]
    [InlineData("bm8gYXJjaGl2ZQ==")]
    [InlineData("""{"pl":[{"f":"many"}]}""")]
    [InlineData("{}")]
    [InlineData("""{"r":10,"pl":[null]}""")]
    public void An_unreadable_replay_is_one_that_nobody_can_watch(string replay)
    {
        string packed = replay.StartsWith('{') ? Pack(replay) : replay;
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Ask(anna, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 1 });
        Ask(anna, "results/send", Result(ben.Id, 1, 12, packed));
        string kept = (string)Ask(ben, "replay", new() { ["id"] = anna.Id, ["date"] = 7 })["replay"]!;
        Assert.False(PvpReplayCheck.IsPlayable(PvpReplayArchive.Unpack(kept)));
    }

    [Fact]
    public void A_league_ends_and_its_places_stay()
    {
        var anna = Begin("Anna");
        Enter(anna, "Silver", 0);
        Assert.Equal(("Silver", -1L), (Own("ct"), Own("cr")));
        Fight(anna);
        Enter(anna, "Silver", 431);
        server.Clock.Wait(7);
        anna = LogInAgain(anna);
        // Of a hundred neighbours five reach 600 points, five 570, and so on down to 450.
        Assert.Equal(("Silver", 431L, 31L, 2926L), (Own("ct"), Own("pp"), Own("cr"), Own("pv")));
        Enter(anna, "Gold3", 0);
        Assert.Equal(("Gold3", 0L, -1L, 2927L), (Own("ct"), Own("pp"), Own("cr"), Own("pv")));
        Assert.Equal("Silver", Ask(anna, "class/show", [])["pvpClass"]);
        var ranking = Users(anna, "leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = true });
        Assert.Equal(("Anna", 431L, 31L), (ranking[30]["un"], ranking[30]["pp"], ranking[30]["cr"]));
        Assert.DoesNotContain(Users(anna, "leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = false }), one => (string)one["un"]! == "Anna");

        object Own(string name) => Ask(anna, "users", [])[name]!;
    }

    /// <summary>In the night between two leagues the last one is the one that has just ended.</summary>
    [Fact]
    public void The_last_board_changes_when_a_league_ends_not_when_the_next_one_begins()
    {
        var anna = Begin("Anna");
        Enter(anna, "Silver", 431);
        Fight(anna);
        Assert.False(IsOnLastBoard());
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
        Enter(anna, "Bronze", 60);
        Enter(ben, "Bronze", 65);
        var first = List([], []);
        Assert.Equal(["Ben"], first.Where(one => (string)one["un"]! == "Ben").Select(one => one["un"]));
        Assert.Equal((1, 1, 1), (Count(first, gap => gap >= 10), Count(first, gap => gap is > -30 and < 10), Count(first, gap => gap <= -30)));
        string[] ids = Ids(first);
        Assert.Empty(Ids(List([], ids)).Intersect(ids));
        Enter(ben, "Bronze", 165);
        Assert.Equal(165L, List(ids, []).First(one => (string)one["un"]! == "Ben")["pp"]);

        List<JsonMap> List(string[] offered, string[] excluded) => Users(anna, "rivals/list", new() { ["pc"] = "Bronze", ["list"] = offered, ["exc"] = excluded });

        static string[] Ids(List<JsonMap> list) => [.. list.Select(one => (string)one["ui"]!)];

        static int Count(List<JsonMap> list, Predicate<long> isFit) => list.Count(one => isFit((long)one["pp"]! - 60));
    }

    [Fact]
    public void Nobody_meets_only_the_accounts_of_somebody_else()
    {
        var anna = Begin("Anna");
        Enter(anna, "Bronze", 50);
        for (int i = 0; i < 6; i++)
            Enter(Begin("Eve"), "Bronze", 20 + i / 2 * 20);
        var rivals = Users(anna, "rivals/list", new() { ["pc"] = "Bronze", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() });
        Assert.Equal((3, 2), (rivals.Count, rivals.Count(rival => (string)rival["un"]! == "Eve")));
        // Whoever brings the most points can be beaten.
        Assert.NotEqual("Eve", rivals.MaxBy(rival => (long)rival["pp"]!)!["un"]);
    }

    /// <summary>Whoever is ahead of all neighbours wins most points against other players.</summary>
    [Theory]
    [InlineData(950, 910)]
    [InlineData(895, 900)]
    [InlineData(860, 870)]
    public void New_accounts_hide_no_older_player(int points, int pointsOfCrowd)
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        // They come a few minutes before the next league begins.
        server.Clock.Wait(13.24);
        var crowd = Enumerable.Range(0, 50).Select(_ => Begin("Eve")).ToList();
        server.Clock.Wait(0.02);
        (anna, ben) = (LogInAgain(anna), LogInAgain(ben));
        Enter(anna, "Bronze", 900);
        Enter(ben, "Bronze", points);
        crowd.ForEach(eve => Enter(eve, "Bronze", pointsOfCrowd));
        Assert.Contains(Users(anna, "rivals/list", new() { ["pc"] = "Bronze", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }), rival => (string)rival["un"]! == "Ben");
    }

    /// <summary>Else all would look too strong in the middle of a league.</summary>
    [Fact]
    public void Whoever_begins_finds_an_equal_on_each_day_of_a_league()
    {
        var start = new DateTimeOffset(2026, 2, 1, 18, 0, 0, TimeSpan.Zero);
        server.Clock.Time = start;
        var anna = Begin("Anna");
        for (int day = 0; day < 7; day++)
        {
            server.Clock.Time = start.AddDays(day);
            anna = LogInAgain(anna);
            var points = Users(anna, "rivals/list", new() { ["pc"] = "Beginner", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }).ConvertAll(one => (long)one["pp"]!);
            Assert.Contains(points, own => own < 10);
            Assert.Contains(points, own => own >= 10);
        }
    }

    [Fact]
    public void Opponents_have_a_place_once_they_have_fought()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Enter(ben, "Silver", 5000);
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
        foreach (string deck in new[] { "{}", """{"dv":99}""" })
        {
            Ask(eve, "deck/update", new() { ["deck"] = new JsonMap { ["deck"] = deck, ["cid"] = 0, ["clv"] = 0, ["potent"] = "{}" } });
            Assert.Contains("\"dv\":3", $"{((JsonMap)Ask(anna, "rivals", new() { ["rival"] = eve.Id })["deck"]!)["deck"]}");
        }
    }

    /// <summary>It brings points when the player next looks.</summary>
    [Fact]
    public void A_crowd_of_winners_takes_no_won_defence_from_the_log()
    {
        var (anna, ben, slowest) = (Begin("Anna"), Begin("Ben"), Begin("Cid"));
        Attack(slowest);
        Attack(ben);
        End(ben, PvpResultType.Lose);
        for (int i = 0; i < 60; i++)
        {
            var eve = Begin($"Eve{i}");
            Attack(eve);
            End(eve, PvpResultType.Win);
        }
        End(slowest, PvpResultType.Lose);
        Assert.Equal([ben.Id, slowest.Id], Users(anna, "results/list").FindAll(attack => attack["r"] is 0L).Select(attack => attack["ui"]));

        void Attack((string Id, string Token, string Password) player) =>
            Ask(player, "entry", new() { ["rival"] = anna.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 2 });

        void End((string Id, string Token, string Password) player, PvpResultType result) => Ask(player, "results/send", Result(anna.Id, (int)result, 0, ""));
    }

    /// <summary>Whoever runs away from a duel has lost it.</summary>
    [Fact]
    public void A_crowd_takes_no_deserted_duel()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Attack(anna);
        var crowd = Enumerable.Range(0, 51).Select(_ => Begin("Eve")).ToList();
        crowd.ForEach(Attack);
        crowd.ForEach(eve => server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, eve.Token));
        Assert.Equal("Anna", Assert.Single(Users(ben, "results/list"))["un"]);

        void Attack((string Id, string Token, string Password) player) =>
            Ask(player, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 5 });
    }

    [Fact]
    public void A_crowd_that_only_begins_takes_no_lost_rematch()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Attack(anna, 7);
        Ask(anna, "results/send", Result(ben.Id, 0, 0, ""));
        Attack(anna, 8);
        for (int i = 0; i < 51; i++)
            Attack(Begin("Eve"), 7);
        Ask(anna, "results/send", Result(ben.Id, 0, 0, "", time: 8));
        Assert.Equal(2, Users(ben, "results/list").Count(attack => attack["r"] is 0L));

        void Attack((string Id, string Token, string Password) player, long time) =>
            Ask(player, "entry", new() { ["rival"] = ben.Id, ["league"] = "Beginner", ["time"] = time, ["bc"] = 1 });
    }

    /// <summary>Else a few new accounts could lift ten players above the first of the highest class.</summary>
    [Theory]
    [InlineData("Beginner", true)]
    [InlineData("Platinum1", false)]
    public void Only_who_is_in_the_same_class_can_lose_points_to_a_defender(string pvpClass, bool isCounted)
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        Enter(ben, pvpClass, 400);
        Ask(anna, "entry", new() { ["rival"] = ben.Id, ["league"] = pvpClass, ["time"] = 7, ["bc"] = 5 });
        Assert.Equal(isCounted, Equals(Assert.Single(Users(ben, "results/list"))["ut"], Ask(ben, "users", [])["pv"]));
    }

    /// <summary>The server looks through them with each call of the attacker, while everybody else waits.</summary>
    [Fact]
    public void Nobody_begins_thousands_of_duels()
    {
        var anna = Begin("Anna");
        var rivals = Enumerable.Range(0, 13).Select(_ => Begin("Ben")).ToList();
        for (int time = 0; time < 1200; time++)
            Ask(anna, "entry", new() { ["rival"] = rivals[time % rivals.Count].Id, ["league"] = "Beginner", ["time"] = time, ["bc"] = 1 });
        Assert.Equal(1000, rivals.Sum(rival => Users(rival, "results/list").Count));
    }

    /// <summary>A hundred players who go on like this would fill the disk within minutes.</summary>
    [Fact]
    public void Nobody_keeps_hundreds_of_the_longest_replays()
    {
        const int Duels = 60;
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        string longest = new('A', 500_000);
        for (int time = 0; time < Duels; time++)
        {
            string rival = time == 0 ? ben.Id : $"{100000000 + time}";
            Ask(anna, "entry", new() { ["rival"] = rival, ["league"] = "Beginner", ["time"] = time, ["bc"] = 1 });
            var result = Result(rival, 1, 12, longest);
            result["time"] = time;
            Ask(anna, "results/send", result);
        }
        Assert.InRange(Enumerable.Range(0, Duels).Count(HasReplay), 1, 40);
        Assert.True(HasReplay(Duels - 1));
        Assert.Equal(1L, Users(ben, "results/list")[0]["r"]);

        bool HasReplay(int time) => server.Ask("POST /pvp/replay", new JsonMap { ["id"] = anna.Id, ["date"] = time }, anna.Token) is JsonMap;
    }

    /// <summary>Or whoever beats a forged rival would be far ahead of everybody.</summary>
    [Fact]
    public void Nobody_has_more_points_than_a_league_can_bring()
    {
        var (anna, eve) = (Begin("Anna"), Begin("Eve"));
        Enter(eve, "Silver", int.MaxValue);
        Assert.Equal(100_000L, Ask(anna, "rivals", new() { ["rival"] = eve.Id })["pp"]);
        Ask(eve, "results/send", Result(anna.Id, 1, int.MaxValue, ""));
        Assert.Equal(100_000L, Ask(anna, "rivals", new() { ["rival"] = eve.Id })["pp"]);
    }

    /// <summary>Nobody would dare such a duel who saw what the basket is worth.</summary>
    [Fact]
    public void Nobody_with_a_strong_basket_passes_for_a_beginner()
    {
        var (anna, eve) = (Begin("Anna"), Begin("Eve"));
        var strongest = Ask(anna, "rivals", new() { ["rival"] = NeighbourVillage.ListIds(PvpClass.God).Last().Id });
        Ask(eve, "deck/update", new() { ["deck"] = strongest["deck"] });
        Assert.Equal(strongest["cm"], Ask(anna, "rivals", new() { ["rival"] = eve.Id })["cm"]);
    }

    /// <summary>Twigs in empty places are none, or others would see more power than the player does.</summary>
    [Theory]
    [InlineData("""{"s":0,"i":100001,"l":1,"b":0}""", "", 0)]
    [InlineData("""{"s":0,"i":1,"l":1,"b":0}""", "", 20)]
    [InlineData("", """{"i":1,"l":2}""", 5000)]
    public void A_basket_shows_its_power(string weapon, string bough, int power)
    {
        tables.Write("AllianceParameter", "Id,Size,Type,Target,Rate\nSwordAttackL,L,Attack,Sword,0.25\n");
        var anna = Begin("Anna");
        server.Get("POST /users/update/cp", new JsonMap { ["value"] = 0 }, anna.Token);
        Assert.Equal(power, PowerWith(weapon, bough) - PowerWith("", ""));

        long PowerWith(string weapon, string bough)
        {
            var deck = Deck();
            deck["deck"] = $$"""{"dv":3,"dwl":[{{weapon}}],"a":[{{bough}}]}""";
            Ask(anna, "deck/update", new() { ["deck"] = deck });
            return (long)Ask(anna, "rivals", new() { ["rival"] = anna.Id })["cm"]!;
        }
    }

    (string Id, string Token, string Password) Begin(string name)
    {
        var player = server.CreatePlayer(name);
        string token = (string)server.LogIn(player)["token"]!;
        server.Get("POST /pvp/deck/update", new JsonMap { ["deck"] = Deck() }, token);
        Enter((player.Id, token, player.Password), "Beginner", 0);
        return (player.Id, token, player.Password);
    }

    void Enter((string Id, string Token, string Password) player, string pvpClass, int points) =>
        Ask(player, "users/update", new() { ["pc"] = pvpClass, ["pp"] = points, ["rf"] = true, ["dm"] = false });

    void Fight((string Id, string Token, string Password) player) =>
        Ask(player, "entry", new() { ["rival"] = "100000001", ["league"] = "Silver", ["time"] = 1, ["bc"] = 1 });

    static JsonMap Deck() => new() { ["deck"] = """{"dv":3,"dwl":[{"s":0,"i":1,"l":5,"b":0}]}""", ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" };

    static JsonMap Result(string rival, int result, int points, string replay, long time = 7) => new()
    {
        ["rival"] = rival, ["result"] = result, ["un"] = "Anna", ["ur"] = 9, ["cm"] = 900, ["pp"] = points, ["league"] = "Beginner",
        ["time"] = time, ["bc"] = 2, ["country"] = 1, ["deck"] = Deck(), ["replay"] = replay,
    };

    static string Pack(string json) => Convert.ToBase64String(Packing.Zip([new("data", Encoding.UTF8.GetBytes(json))]));

    (string, string, string) LogInAgain((string Id, string Token, string Password) player) =>
        (player.Id, (string)server.LogIn((player.Id, player.Password))["token"]!, player.Password);

    JsonMap Ask((string Id, string Token, string Password) player, string call, JsonMap body) => server.Get($"POST /pvp/{call}", body, player.Token);

    List<JsonMap> Users((string Id, string Token, string Password) player, string call, JsonMap? body = null) =>
        [.. ((List<object?>)Ask(player, call, body ?? [])["lu"]!).Cast<JsonMap>()];
}
