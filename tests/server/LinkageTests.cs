/*
 * Checks the servers that link accounts of several games: who may set a password, how requests for
 * a link come and go, and how missions of one game are paid in another. Begin makes an account and
 * gives its token, Tell sends a call about a target account, and List turns the appList of a reply
 * into text to compare. Ask hands back refusals as text such as "404 40400", so tests can expect
 * them. Data from a game server or an older file are put in place inside Restart, before the calls
 * that rely on them.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>A partner's game makes the same calls as ours.</summary>
[Collection("game")]
public sealed class LinkageTests : IDisposable
{
    /// <summary>
    /// In the expected texts below Own appears as 301 and Partner as 201.
    /// </summary>
    const int Own = (int)CooperationAppli.Tessaron, Partner = (int)CooperationAppli.Quillon, Third = (int)CooperationAppli.Zenth;

    readonly ServerTalk server = new(ServerConfig.InvokeUrlKind.Cooperation);

    public void Dispose() => server.Dispose();

    /// <summary>The game keeps only the password that it hears of, and a backup may not have it yet. Others know the player's id.</summary>
    [Fact]
    public void Only_the_players_own_game_takes_another_password()
    {
        string user = "", login = "";
        // The player is made by a game server in the same folder. The SHA-256 of that player's
        // login token is what later proves that a call comes from the player's own game.
        server.Restart(() =>
        {
            using var game = new ServerTalk(folder: Path.GetDirectoryName(server.File));
            var player = game.CreatePlayer();
            (user, login) = (player.Id, Digest.Sha256((string)game.LogIn(player)["token"]!));
        });
        // A stranger who knows the id may come first and even gets a token, as nothing is
        // registered yet.
        Create("stranger", "forged");
        string stranger = (string)((JsonMap)LogIn("stranger"))["token"]!;
        // The right login replaces the stranger's password and also ends the token handed out
        // before, hence the 401 10001.
        Create("owner", login);
        Assert.Equal("401 10001", server.Ask("POST /cooperation/app/list", null, stranger));
        Assert.IsType<JsonMap>(LogIn("owner"));
        // The other way round it fails: with a forged login the password stays as it is, and the
        // owner still gets in.
        Assert.Equal("401 10005", Create("stranger", "forged"));
        Assert.IsType<JsonMap>(LogIn("owner"));

        object Create(string password, string login) =>
            server.Ask("POST /user/create", new JsonMap { ["appId"] = Own, ["userId"] = user, ["name"] = "Anna", ["passwd"] = password, ["login"] = login });

        object LogIn(string password) => server.Ask("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = user, ["passwd"] = password });
    }

    /// <summary>The game makes its account only once, and then logs in with the password that it keeps.</summary>
    [Fact]
    public void Whoever_the_servers_have_forgotten_is_taken_in_here_as_well()
    {
        string user = "";
        server.Restart(() =>
        {
            string folder = Path.GetDirectoryName(server.File)!;
            (string, string) player;
            // The first server has to be closed before its files are deleted. The second one then
            // finds an empty folder and knows the player only from the login.
            using (var before = new ServerTalk(folder: folder))
                player = before.CreatePlayer();
            foreach (string file in Directory.GetFiles(folder))
                File.Delete(file);
            using var game = new ServerTalk(folder: folder);
            game.LogIn(player);
            user = player.Item1;
        });
        // No account was made here with /user/create. The first password that arrives is taken and
        // kept, so a different one is refused afterwards.
        Assert.IsType<JsonMap>(LogIn("kept"));
        Assert.Equal("401 10005", LogIn("another"));

        object LogIn(string password) => server.Ask("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = user, ["passwd"] = password });
    }

    [Fact]
    public void Passwords_of_an_older_server_still_count()
    {
        // The account is written as a row and not made by a call, so the login depends on how the
        // stored salt and digest are checked. The digest belongs to the password "first", and one
        // can't be changed without the other.
        server.Restart(() => OldFile.Write(server.File, steps: 7, $"""
            INSERT INTO linkageAccounts (app, user, name, salt, digest, lastLogin)
            VALUES ({Own}, '7', 'Anna', zeroblob(16), x'A5BB6EC87E025DE770A2FFC064F4819A3E7018032517B96930A86695B1DEE84B', 1)
            """));
        Assert.IsType<JsonMap>(server.Ask("POST /login", new JsonMap { ["appId"] = Own, ["userId"] = "7", ["passwd"] = "first" }));
    }

    [Fact]
    public void What_the_player_asks_comes_before_what_strangers_ask()
    {
        string anna = Begin(Own, "7"), stranger = Begin(Partner, "1");
        // This account has to exist, because a request to an unknown user is answered with 404
        // 40400.
        Begin(Partner, "8");
        // The stranger asks first and Anna second, yet her own request is expected at the front.
        // The order therefore doesn't follow the time of asking.
        Tell(stranger, "apply", Own, "7");
        Assert.Equal("201 8 APPLYING, 201 1 AWAITING", List(Tell(anna, "apply", Partner, "8")));
    }

    /// <summary>While the player waits for an answer, the game shows nobody else who asks.</summary>
    [Fact]
    public void Who_withdraws_a_request_still_hears_of_others()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8");
        Begin(Partner, "9");
        Tell(anna, "apply", Partner, "9");
        Tell(ben, "apply", Own, "7");
        // Rejecting one's own request withdraws it. The second round has nothing left to withdraw
        // and must give the same reply, with Ben's request still waiting.
        for (int i = 0; i < 2; i++)
            Assert.Equal($"{Partner} 8 AWAITING", List(Tell(anna, "application/reject", Partner, "9")));
    }

    [Fact]
    public void What_one_game_asks_the_other_one_answers()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8");
        Assert.Equal("404 40400", Tell(anna, "apply", Partner, "nobody"));
        Assert.Equal("400 40001", Tell(anna, "apply", Own, "7"));
        Assert.Equal("Ben True", $"{Name(Partner, "8")["name"]} {Name(Partner, "8")["exists"]}");
        // Asking twice leaves a single entry and is no error, so a repeated call does no harm.
        for (int i = 0; i < 2; i++)
            Assert.Equal("201 8 APPLYING", List(Tell(anna, "apply", Partner, "8")));
        Assert.Equal("301 7 AWAITING", List(server.Ask("POST /cooperation/app/list", null, ben)));
        // After the withdrawal Ben has nothing to accept, which gives the 404 below. Anna has to
        // ask again before the link can be made.
        Assert.Equal("", List(Tell(anna, "application/reject", Partner, "8")));
        Assert.Equal("404 40400", Tell(ben, "accept", Own, "7"));
        Tell(anna, "apply", Partner, "8");
        // Accepting can be repeated too: the second time the link is there already and the reply
        // is the same.
        for (int i = 0; i < 2; i++)
            Assert.Equal("301 7 LINKED", List(Tell(ben, "accept", Own, "7")));
        Assert.Equal("", List(Tell(anna, "release", Partner, "8")));

        JsonMap Name(int app, string user) => server.Get("POST /user/name/v2", new JsonMap { ["target"] = Target(app, user) }, anna);
    }

    [Fact]
    public void Missions_pay_in_the_other_game_once_a_period()
    {
        string anna = Begin(Own, "7"), ben = Begin(Partner, "8"), eve = Begin(Third, "9");
        // Both partners ask and Anna accepts, so her missions can be paid in two other games
        // independently.
        foreach (var (token, user, app) in new[] { (ben, "8", Partner), (eve, "9", Third) })
        {
            Tell(token, "apply", Own, "7");
            Tell(anna, "accept", app, user);
        }
        // The deadline is worked out from the server's clock. The mission of type 11 sends
        // long.MaxValue but is expected with this daily deadline, so the game can't stretch its
        // period.
        long now = server.Clock.Time.ToUnixTimeSeconds(), deadline = Define.GetCooperationMissionDeadLine(now, CooperationMissionType.Repeat_Daily);
        var missions = new[] { new JsonMap { ["type"] = 1, ["id"] = 2 }, new JsonMap { ["type"] = 11, ["id"] = 3, ["deadline"] = long.MaxValue } };
        Achieve();
        // The five values are type, id, deadline, time of achievement and time of payment, where 0
        // means none. Thus "1 2 0 {now} 0" is achieved, has no deadline and is not yet paid.
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline} {now} 0", Missions(ben));
        Assert.Equal("404 40400", Receive(ben, 4));
        // A second call for the same reward is answered like the first. Mission 4 was not
        // achieved, so it gives 404.
        for (int i = 0; i < 2; i++)
            Assert.IsType<JsonMap>(Receive(ben, 3));
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline} {now} {now}", Missions(ben));
        // Ben's payment leaves Eve's entry at 0, as each linked account is paid for itself.
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline} {now} 0", Missions(eve));

        server.Clock.Wait(1);
        (anna, ben) = (LogIn(Own, "7"), LogIn(Partner, "8"));
        // A day later the daily mission is back to zeros, while the one without a deadline keeps
        // its time.
        Assert.Equal($"1 2 0 {now} 0, 11 3 0 0 0", Missions(ben));
        // Each end of its own would pay once more.
        missions[1]["deadline"] = server.Clock.Time.ToUnixTimeSeconds() + 60;
        Achieve();
        // The deadline sent was 60 seconds from now, but the old one plus 86400 seconds is
        // expected. The payment is 0 again, so the new day can be paid once.
        Assert.Equal($"1 2 0 {now} 0, 11 3 {deadline + 86400} {now + 86400} 0", Missions(ben));

        void Achieve() => server.Get("POST /cooperation/achievement/update", new JsonMap { ["missionList"] = missions }, anna);

        object Receive(string token, int id) => server.Ask(
            "POST /cooperation/reward/receive",
            new JsonMap { ["receivedList"] = new[] { new JsonMap { ["appId"] = Own, ["missionList"] = new[] { new JsonMap { ["type"] = 11, ["id"] = id } } } } },
            token);

        // Only the first entry of the list is read, which is enough because Ben and Eve are each
        // linked to Anna alone. The values are joined in the order of the reply, so another order
        // of fields breaks the expected texts.
        string Missions(string token)
        {
            var list = (JsonMap)((List<object?>)server.Get("POST /cooperation/achievement/list", null, token)["achievementList"]!)[0]!;
            return string.Join(", ", ((List<object?>)list["missionList"]!).Select(mission => string.Join(' ', ((JsonMap)mission!).Values)));
        }
    }

    /// <summary>
    /// The list is asked for without a token, and its first game must be marked as not enabled.
    /// </summary>
    [Fact]
    public void Nobody_can_be_linked_yet() =>
        Assert.Equal(false, ((JsonMap)((List<object?>)server.Get("POST /cooperation")["appList"]!)[0]!)["enabled"]);

    /// <summary>
    /// The password has to be the one that LogIn sends. Accounts of Third are named Anna as well,
    /// since only Partner gets Ben.
    /// </summary>
    string Begin(int app, string user)
    {
        server.Get("POST /user/create", new JsonMap { ["appId"] = app, ["userId"] = user, ["name"] = app == Partner ? "Ben" : "Anna", ["passwd"] = "secret" });
        return LogIn(app, user);
    }

    string LogIn(int app, string user) => (string)server.Get("POST /login", new JsonMap { ["appId"] = app, ["userId"] = user, ["passwd"] = "secret" })["token"]!;

    object Tell(string token, string call, int app, string user) => server.Ask($"POST /cooperation/{call}", new JsonMap { ["target"] = Target(app, user) }, token);

    static JsonMap Target(int app, string user) => new() { ["appId"] = app, ["userId"] = user };

    /// <summary>
    /// A refusal is no JsonMap, so it fails here at once and isn't taken for an empty list. An
    /// empty list gives "".
    /// </summary>
    static string List(object reply) =>
        string.Join(", ", ((List<object?>)Assert.IsType<JsonMap>(reply)["appList"]!).Select(one => string.Join(' ', ((JsonMap)one!).Values)));

    [Fact]
    public void A_table_of_linked_games_with_a_mistake_is_named()
    {
        using var folder = new TemporaryFolder();
        string table = Path.Combine(folder.Path, "apps.csv");
        // The mistake is in the header, the first line, so the message has to name the file
        // together with a 1.
        File.WriteAllText(table, "App,Color");
        using var servers = new InsideServers(folder.Path, new TestClock());
        Assert.Contains("apps.csv(1)", Assert.Throws<TableException>(() => servers.UseLinkedApps(table)).Message);
    }
}
