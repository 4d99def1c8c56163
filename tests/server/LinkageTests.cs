namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>A partner's game makes the same calls as ours.</summary>
[Collection("game")]
public sealed class LinkageTests : IDisposable
{
    const int Own = (int)CooperationAppli.Tessaron, Partner = (int)CooperationAppli.Quillon, Third = (int)CooperationAppli.Zenth;

    readonly ServerTalk server = new(ServerConfig.InvokeUrlKind.Cooperation);

    public void Dispose() => server.Dispose();

    [Fact]
    public void An_account_is_settled_by_its_first_login()
    {
        Create("first");
        Create("second");
        Assert.Equal("401 10005", LogIn("first"));
        Assert.IsType<JsonMap>(LogIn("second"));
        Assert.Equal("401 10005", Create("third"));
        Assert.IsType<JsonMap>(Create("second"));

        object Create(string password) => server.Ask("POST /user/create", new JsonMap { ["appId"] = Own, ["userId"] = "7", ["name"] = "Anna", ["passwd"] = password });

        object LogIn(string password) => server.Ask("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = "7", ["passwd"] = password });
    }

    [Fact]
    public void Passwords_of_an_older_server_still_count()
    {
        server.Restart(() => OldFile.Write(server.File, steps: 7, $"""
            INSERT INTO linkageAccounts (app, user, name, salt, digest, lastLogin)
            VALUES ({Own}, '7', 'Anna', zeroblob(16), x'A5BB6EC87E025DE770A2FFC064F4819A3E7018032517B96930A86695B1DEE84B', 1)
            """));
        Assert.IsType<JsonMap>(server.Ask("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = "7", ["passwd"] = "first" }));
    }

    /// <summary>They need only a player's public id and the key that every copy of the game has.</summary>
    /// <param name="isMade">The player's game has made the account already, with a login that had run out.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Strangers_who_come_first_keep_nobody_out(bool isMade)
    {
        using var folder = new TemporaryFolder();
        string user, login;
        using (var game = new ServerTalk(folder: folder.Path))
        {
            var player = game.CreatePlayer();
            (user, login) = (player.Id, Digest.Sha256((string)game.LogIn(player)["token"]!));
        }
        using var linkage = new ServerTalk(ServerConfig.InvokeUrlKind.Cooperation, folder.Path);
        Create("stranger", login: null);
        string stranger = (string)((JsonMap)LogIn("stranger"))["token"]!;
        Assert.Equal("401 10005", Create("owner", "forged"));
        Assert.IsType<JsonMap>(isMade ? LogIn("owner", login) : Create("owner", login));
        // Between the two calls of the game.
        Assert.Equal("401 10005", Create("stranger", login: null));
        Assert.IsType<JsonMap>(LogIn("owner"));
        Assert.Equal("401 10005", LogIn("stranger"));
        Assert.Equal("401 10001", linkage.Ask("POST /cooperation/app/list", null, stranger));

        object Create(string password, string? login) =>
            linkage.Ask("POST /user/create", new JsonMap { ["appId"] = Own, ["userId"] = user, ["name"] = "Anna", ["passwd"] = password, ["login"] = login });

        object LogIn(string password, string? login = null) =>
            linkage.Ask("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = user, ["passwd"] = password, ["login"] = login });
    }

    [Fact]
    public void Strangers_who_come_first_take_no_rewards()
    {
        string user = "", login = "";
        server.Restart(() =>
        {
            using var game = new ServerTalk(folder: Path.GetDirectoryName(server.File));
            var player = game.CreatePlayer();
            (user, login) = (player.Id, Digest.Sha256((string)game.LogIn(player)["token"]!));
        });
        string ben = Begin(Partner, "8");
        server.Get("POST /cooperation/achievement/update", new JsonMap { ["missionList"] = new[] { Mission() } }, ben);
        Assert.NotEqual(0L, Take(Begin(Own, user)));
        server.Get("POST /user/create", new JsonMap { ["appId"] = Own, ["userId"] = user, ["name"] = "Anna", ["passwd"] = "own", ["login"] = login });
        string anna = (string)server.Get("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = user, ["passwd"] = "own" })["token"]!;
        Link(anna);
        Assert.Equal(0L, Read(server.Get("POST /cooperation/achievement/list", null, anna)["achievementList"]));

        object? Take(string token)
        {
            Link(token);
            var missions = new[] { new JsonMap { ["appId"] = Partner, ["missionList"] = new[] { Mission() } } };
            return Read(server.Get("POST /cooperation/reward/receive", new JsonMap { ["receivedList"] = missions }, token)["receivedList"]);
        }

        void Link(string token)
        {
            Tell(token, "apply", Partner, "8");
            Tell(ben, "accept", Own, user);
        }

        static JsonMap Mission() => new() { ["type"] = 1, ["id"] = 2 };

        static object? Read(object? partners) => ((JsonMap)((List<object?>)((JsonMap)((List<object?>)partners!)[0]!)["missionList"]!)[0]!)["received"];
    }

    [Fact]
    public void What_the_player_asks_comes_before_what_strangers_ask()
    {
        string anna = Begin(Own, "7"), stranger = Begin(Partner, "1");
        Begin(Partner, "8");
        Tell(stranger, "apply", Own, "7");
        Assert.Equal("201 8 APPLYING, 201 1 AWAITING", List(Tell(anna, "apply", Partner, "8")));
    }

    [Fact]
    public void Strangers_push_no_request_out()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8");
        Tell(ben, "apply", Own, "7");
        for (int i = 100; i < 160; i++)
            Tell(Begin(Partner, $"{i}"), "apply", Own, "7");
        string[] list = List(server.Ask("POST /cooperation/app/list", null, anna)).Split(", ");
        Assert.Equal(("201 159 AWAITING", 50), (list[0], list.Length));
        Assert.StartsWith("201 8 LINKED, ", List(Tell(anna, "apply", Partner, "8")));
    }

    /// <summary>By the id players tell their own account from that of a stranger.</summary>
    [Theory]
    [InlineData("444555666\u200b")]
    [InlineData("444555666\n")]
    [InlineData("<size=1>1</size>444555666")]
    public void No_id_looks_like_another_one(string user) =>
        Assert.Equal("400 40001", server.Ask("POST /user/create", new JsonMap { ["appId"] = Partner, ["userId"] = user, ["name"] = "Eve", ["passwd"] = "secret" }));

    /// <summary>The game shows one of them, and only without any the player can ask.</summary>
    [Fact]
    public void Who_rejects_a_stranger_is_rid_of_all_from_that_game()
    {
        string anna = Begin(Own, "7");
        foreach (var (app, user) in new[] { (Partner, "1"), (Partner, "2"), (Third, "3") })
            Tell(Begin(app, user), "apply", Own, "7");
        Assert.Equal($"{Third} 3 AWAITING", List(Tell(anna, "application/reject", Partner, "2")));
    }

    /// <summary>While the player waits for an answer, the game shows nobody else who asks.</summary>
    [Fact]
    public void Who_withdraws_a_request_still_hears_of_others()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8");
        Begin(Partner, "9");
        Tell(anna, "apply", Partner, "9");
        Tell(ben, "apply", Own, "7");
        for (int i = 0; i < 2; i++)
            Assert.Equal($"{Partner} 8 AWAITING", List(Tell(anna, "application/reject", Partner, "9")));
    }

    /// <summary>With thousands of links one player would hold up all others.</summary>
    [Fact]
    public void Who_asks_for_too_many_links_keeps_the_accepted_and_the_newest()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8");
        Tell(anna, "apply", Partner, "8");
        Tell(ben, "accept", Own, "7");
        object links = "";
        for (int i = 100; i < 160; i++)
        {
            Begin(Partner, $"{i}");
            links = Tell(anna, "apply", Partner, $"{i}");
        }
        string[] list = List(links).Split(", ");
        Assert.Equal(("201 8 LINKED", "201 159 APPLYING", 50), (list[0], list[1], list.Length));
    }

    [Fact]
    public void What_one_game_asks_the_other_one_answers()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8");
        Assert.Equal("404 40400", Tell(anna, "apply", Partner, "nobody"));
        Assert.Equal("400 40001", Tell(anna, "apply", Own, "7"));
        Assert.Equal("Ben True", $"{Name(Partner, "8")["name"]} {Name(Partner, "8")["exists"]}");
        for (int i = 0; i < 2; i++)
            Assert.Equal("201 8 APPLYING", List(Tell(anna, "apply", Partner, "8")));
        Assert.Equal("301 7 AWAITING", List(server.Ask("POST /cooperation/app/list", null, ben)));
        Assert.Equal("", List(Tell(anna, "application/reject", Partner, "8")));
        Assert.Equal("404 40400", Tell(ben, "accept", Own, "7"));
        Tell(anna, "apply", Partner, "8");
        for (int i = 0; i < 2; i++)
            Assert.Equal("301 7 LINKED", List(Tell(ben, "accept", Own, "7")));
        Assert.Equal("", List(Tell(anna, "release", Partner, "8")));

        JsonMap Name(int app, string user) => server.Get("POST /user/name/v2", new JsonMap { ["target"] = Target(app, user) }, anna);
    }

    [Fact]
    public void Missions_pay_in_the_other_game_once_a_period()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8"), eve = Begin(Third, "9");
        foreach (var (token, user, app) in new[] { (ben, "8", Partner), (eve, "9", Third) })
        {
            Tell(token, "apply", Own, "7");
            Tell(anna, "accept", app, user);
        }
        long now = server.Clock.Time.ToUnixTimeSeconds(), deadline = Define.GetCooperationMissionDeadLine(now, CooperationMissionType.Repeat_Daily);
        var missions = new[] { new JsonMap { ["type"] = 1, ["id"] = 2 }, new JsonMap { ["type"] = 11, ["id"] = 3, ["deadline"] = long.MaxValue } };
        Achieve();
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline} {now} 0", Missions(ben));
        Assert.Equal("404 40400", Receive(ben, 4));
        for (int i = 0; i < 2; i++)
            Assert.IsType<JsonMap>(Receive(ben, 3));
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline} {now} {now}", Missions(ben));
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline} {now} 0", Missions(eve));

        server.Clock.Wait(1);
        (anna, ben) = (LogIn(Own, "7"), LogIn(Partner, "8"));
        Assert.Equal($"1 2 0 {now} 0, 11 3 0 0 0", Missions(ben));
        // Each end of its own would pay once more.
        missions[1]["deadline"] = server.Clock.Time.ToUnixTimeSeconds() + 60;
        Achieve();
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline + 86400} {now + 86400} 0", Missions(ben));

        void Achieve() => server.Get("POST /cooperation/achievement/update", new JsonMap { ["missionList"] = missions }, anna);

        object Receive(string token, int id) => server.Ask(
            "POST /cooperation/reward/receive",
            new JsonMap { ["receivedList"] = new[] { new JsonMap { ["appId"] = Own, ["missionList"] = new[] { new JsonMap { ["type"] = 11, ["id"] = id } } } } },
            token);

        string Missions(string token)
        {
            var list = (JsonMap)((List<object?>)server.Get("POST /cooperation/achievement/list", null, token)["achievementList"]!)[0]!;
            return string.Join(", ", ((List<object?>)list["missionList"]!).Select(mission => string.Join(' ', ((JsonMap)mission!).Values)));
        }
    }

    /// <summary>Each would be looked up while all others wait.</summary>
    [Fact]
    public void Nobody_has_thousands_of_missions()
    {
        string anna = Begin(Own, "7");
        for (int first = 0; first < 200; first += 100)
            Assert.IsType<JsonMap>(Achieve(first, 100));
        Assert.Equal("400 40001", Achieve(200, 1));
        Assert.Equal("400 40001", Achieve(0, 1000));
        Assert.Equal("400 40001", Receive(Enumerable.Repeat(Partner, 2)));
        Assert.Equal("400 40001", Receive(Enumerable.Range(1, 1000)));

        object Receive(IEnumerable<int> apps) => server.Ask("POST /cooperation/reward/receive", new JsonMap
        {
            ["receivedList"] = apps.Select(app => new JsonMap { ["appId"] = app, ["missionList"] = Array.Empty<object>() }),
        }, anna);

        object Achieve(int first, int count) => server.Ask("POST /cooperation/achievement/update", new JsonMap
        {
            ["missionList"] = Enumerable.Range(first, count).Select(id => new JsonMap { ["type"] = 1, ["id"] = id }),
        }, anna);
    }

    [Fact]
    public void Nobody_can_be_linked_yet() =>
        Assert.Equal(false, ((JsonMap)((List<object?>)server.Get("POST /cooperation")["appList"]!)[0]!)["enabled"]);

    string Begin(int app, string user)
    {
        server.Get("POST /user/create", new JsonMap { ["appId"] = app, ["userId"] = user, ["name"] = app == Partner ? "Ben" : "Anna", ["passwd"] = "secret" });
        return LogIn(app, user);
    }

    string LogIn(int app, string user) => (string)server.Get("POST /login", new JsonMap { ["appId"] = app, ["userId"] = user, ["passwd"] = "secret" })["token"]!;

    object Tell(string token, string call, int app, string user) => server.Ask($"POST /cooperation/{call}", new JsonMap { ["target"] = Target(app, user) }, token);

    static JsonMap Target(int app, string user) => new() { ["appId"] = app, ["userId"] = user };

    static string List(object reply) =>
        string.Join(", ", ((List<object?>)Assert.IsType<JsonMap>(reply)["appList"]!).Select(one => string.Join(' ', ((JsonMap)one!).Values)));

    [Fact]
    public void A_table_of_linked_games_with_a_mistake_is_named()
    {
        using var folder = new TemporaryFolder();
        string table = Path.Combine(folder.Path, "apps.csv");
        File.WriteAllText(table, "App,Color");
        using var servers = new InsideServers(folder.Path);
        Assert.Contains("apps.csv(1)", Assert.Throws<TableException>(() => servers.UseLinkedApps(table)).Message);
    }
}
