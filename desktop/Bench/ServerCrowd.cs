/*
 * Prepares servers with a large number of accounts and lists the calls to time against them. The
 * constructor first sets up one player through ordinary requests, then Fill writes the crowd
 * straight into the servers' database, with rows that refer to that player. Calls pairs each name
 * with an action, built by Of for the main servers and by OfLinkage for linkage, where Speak lends
 * the player another token for the length of a call. The crowd's ids follow one formula, which
 * stands both in the SQL and in IdOf, and the two have to agree.
 */
namespace Tessaron.Desktop;

using System.Text;
using Microsoft.Data.Sqlite;
using Tessaron.Data;
using Tessaron.Engine;
using static Tessaron.Network.ServerConfig;

/// <summary>Servers that know so many accounts, all of them busy, and a player among them who asks everything that can be asked.</summary>
sealed class ServerCrowd : IDisposable
{
    /// <summary>
    /// The first 30 places become friends of the player, and the first 50 have attacked the player.
    /// Fill passes both numbers to the SQL.
    /// </summary>
    const int Friends = 30, Attacks = 50, App = 301;

    /// <summary>Stands for each of the others.</summary>
    const string Deck = """{"dv":3,"dwl":[{"s":0,"i":1011,"l":5,"b":0}]}""";

    /// <summary>Everybody has been here today, has friends, and has fought. Every third one lost each time.</summary>
    const string Filling = """
        CREATE TEMP TABLE crowd (place INTEGER PRIMARY KEY, id TEXT, points INTEGER, now INTEGER);
        INSERT INTO crowd WITH RECURSIVE places (place) AS (VALUES (1) UNION ALL SELECT place + 1 FROM places WHERE place < $accounts)
            SELECT place, CAST(200000000 + place * 12347 AS TEXT), iif(place % 3 = 0, 0, place * 7919 % 3000), unixepoch() FROM places;
        INSERT INTO players (id, name, comment, created, friendLimit) SELECT id, 'Fuji', 'Good morning', now, 30 FROM crowd;
        INSERT INTO passwords (digest, player) SELECT hex(randomblob(32)), id FROM crowd;
        INSERT INTO tokens (digest, player, created, bringsWeek) SELECT hex(randomblob(32)), id, now, 0 FROM crowd;
        INSERT INTO backups (player, digest, time, contents) SELECT id, 'none', now, hex(randomblob(200)) FROM crowd;
        INSERT INTO decks (player, deck, character, characterLevel, potentials) SELECT id, $deck, 101, 1, '{}' FROM crowd;
        INSERT INTO draws (player, time, gacha, drawn) SELECT id, now, '1', '7' FROM crowd;
        INSERT INTO offerwall (player, offer, step, points) SELECT id, 1, 1, 7 FROM crowd;
        INSERT INTO openedLetters (player, letter) SELECT id, 'neighbours' FROM crowd;
        INSERT INTO transfers (player, digest) SELECT id, hex(randomblob(32)) FROM crowd;
        INSERT INTO completedTransfers (digest) SELECT hex(randomblob(32)) FROM crowd;
        INSERT INTO deleted (player, token) SELECT 'gone' || id, hex(randomblob(32)) FROM crowd;
        INSERT INTO friends (player, friend, since) SELECT one.id, other.id, one.now FROM crowd AS one JOIN crowd AS other ON other.place IN (one.place - 1, one.place + 1);
        INSERT INTO friends (player, friend, since) SELECT $player, id, now FROM crowd WHERE place <= $friends;
        INSERT INTO friends (player, friend, since) SELECT id, $player, now FROM crowd WHERE place <= $friends;
        INSERT INTO friendRequests (sender, receiver, time) SELECT one.id, other.id, one.now FROM crowd AS one JOIN crowd AS other ON other.place = one.place + 2;
        INSERT INTO duelists (player, deck, character, characterLevel, potentials) SELECT id, $deck, 101, 1, '{}' FROM crowd;
        INSERT INTO standings (player, league, class, points, hasBasket) SELECT id, (SELECT league FROM standings WHERE player = $player), 3, points, 1 FROM crowd;
        UPDATE standings SET hasFought = 1;
        INSERT INTO duels (attacker, time, defender, league, bet, notedAt) SELECT id, 7, iif(place <= $attacks, $player, CAST(id - 12347 AS TEXT)), 1, 1, now FROM crowd;
        INSERT INTO linkageAccounts (app, user, name, salt, digest, lastLogin) SELECT 201, id, 'Fuji', randomblob(16), randomblob(32), now FROM crowd;
        INSERT INTO linkageTokens (digest, account, created) SELECT hex(randomblob(32)), linkageAccounts.id, now FROM crowd JOIN linkageAccounts ON user = crowd.id;
        INSERT INTO linkageMissions (account, type, id, deadline, cleared) SELECT id, 11, 1, 0, lastLogin FROM linkageAccounts;
        DROP TABLE crowd
        """;

    readonly string folder = Directory.CreateTempSubdirectory("tessaron-bench-").FullName;
    readonly ServerCaller player;
    /// <summary>
    /// The id at place 31, the first one after the player's friends. Requests that need somebody
    /// else name this account.
    /// </summary>
    readonly string other;
    /// <summary>
    /// The player's linkage token, replaced at each linkage login. OfLinkage reads it when an
    /// action runs and not when the list is built, so the calls after a new login use the new
    /// token.
    /// </summary>
    string partner = "";

    /// <summary>
    /// Needs at least 31 accounts, or the id in other belongs to nobody.
    /// </summary>
    public ServerCrowd(int accounts)
    {
        player = new(folder);
        player.Ask("POST /friends/init");
        player.Ask("POST /friends/limit", RaisedLimit);
        player.Ask("POST /users/deck/update", Basket);
        player.Ask("POST /pvp/deck/update", new() { ["deck"] = Basket });
        // Has to come before Fill, whose SQL copies the league from the player's row in standings
        // to the whole crowd.
        player.Ask("POST /pvp/users/update", Standing);
        // The linkage account has to exist before the login that follows, because Ask throws on a
        // refusal. It also has to precede Fill, which gives every linkage account a mission.
        player.Ask("POST /user/create", Account(player.Id), InvokeUrlKind.Cooperation);
        LogInLinked();
        Fill(accounts);
        other = $"{IdOf(Friends + 1)}";
        // Comes last because Duel names other, which is only set above.
        player.Ask("POST /pvp/entry", Duel);
    }

    /// <summary>
    /// Each reading builds a new list, with its bodies made at once and its requests sent only when
    /// an action runs. The order matters in places: the duel is entered before its result is sent,
    /// and the replay asked for afterwards has the same time, 7. Actions can be run repeatedly, but
    /// each one sends the same body again. The transfer uses Send and not Ask, so a refusal of its
    /// made-up tid does not end the run.
    /// </summary>
    public IEnumerable<(string Name, Action Ask)> Calls =>
    [
        .. new[]
        {
            "GET /appdata", "GET /time", "GET /manifest", "GET /webview", "GET /quests/list", "GET /shops/gacha", "GET /shops/gold", "GET /shops/item", "POST /shops/gacha/ticket",
            "GET /gacha/event/isheld", "GET /users/freegacha", "POST /users/freegacha", "GET /users/messages/list", "GET /users/messages/count", "GET /ow",
            "GET /friends/list", "GET /friends/count", "GET /friends/limit", "GET /friends/requests/list", "GET /friends/requests/count",
            "POST /pvp/class/show", "POST /pvp/leagues/detail", "POST /pvp/users", "POST /pvp/rivals/friends", "POST /pvp/results/list", "POST /pvp/maintenance",
            "POST /users/migrations/create",
        }.Select(call => Of(call)),
        ("POST /login", player.LogIn),
        Of("POST /users/create", new() { ["name"] = "Fuji", ["comment"] = "" }),
        ("POST /account/delete", Leave),
        Of("POST /account/state", new() { ["uid"] = other }),
        Of("POST /users/update/name", Value("Fuji")),
        Of("POST /users/update/comment", Value("Good morning")),
        Of("POST /users/update/rank", Value(7)),
        Of("POST /users/update/cp", Value(700)),
        Of("POST /users/country", Value(2)),
        Of("POST /users/savedata/upload", new() { ["savedata"] = "all", ["md5"] = Digest.Md5("all") }),
        Of("GET /users/savedata/download"),
        Of("POST /users/deck/update", Basket),
        Of("POST /users/deck/get", Other("fid")),
        Of("POST /users/search", Other("fid")),
        Of("POST /users/messages/receive", new() { ["items"] = new[] { "neighbours" } }),
        Of("POST /gacha", new() { ["gid"] = "1", ["data"] = new[] { "7" } }),
        Of("POST /ow/list", new() { ["suid"] = Digest.Sha256(player.Id) }),
        Of("POST /ow/reward/receive", new() { ["suid"] = Digest.Sha256(player.Id), ["list"] = new[] { new JsonMap { ["adid"] = 1, ["sur_no"] = 1 } } }),
        Of("POST /friends/requests/send", Other("fid")),
        Of("POST /friends/requests/delete", Other("fid")),
        Of("POST /friends/delete", Other("fid")),
        Of("POST /friends/limit", RaisedLimit),
        ("POST /users/migrations/transfer", () => player.Send("POST /users/migrations/transfer", new JsonMap { ["id"] = other, ["tid"] = "GUESS" }, InvokeUrlKind.Main)),
        Of("POST /pvp/leagues/ranking", new() { ["pc"] = "Silver", ["isPrev"] = false }),
        Of("POST /pvp/rivals", Other("rival")),
        Of("POST /pvp/rivals/list", new() { ["pc"] = "Silver", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }),
        Of("POST /pvp/users/update", Standing),
        Of("POST /pvp/deck/update", new() { ["deck"] = Basket }),
        Of("POST /pvp/entry", Duel),
        Of("POST /pvp/results/send", new()
        {
            ["rival"] = other, ["league"] = "Silver", ["time"] = 7, ["bc"] = 1,
            ["result"] = 1, ["un"] = "Russet", ["ur"] = 9, ["cm"] = 900, ["pp"] = 1500, ["country"] = 2, ["deck"] = Basket,
            ["replay"] = Convert.ToBase64String(Packing.Zip([new("data", Encoding.UTF8.GetBytes(JsonRecord.Write(new PvpReplayLogData())))])),
        }),
        Of("POST /pvp/replay", new() { ["id"] = player.Id, ["date"] = 7 }),
        OfLinkage("POST /cooperation"),
        ("POST /login of linkage", LogInLinked),
        OfLinkage("POST /user/name/v2", Target),
        OfLinkage("POST /user/name/update", Value("Fuji")),
        OfLinkage("POST /cooperation/app/list"),
        OfLinkage("POST /cooperation/apply", Target),
        OfLinkage("POST /cooperation/release", Target),
        OfLinkage("POST /cooperation/achievement/update", new() { ["missionList"] = new[] { new JsonMap { ["type"] = 11, ["id"] = 1, ["deadline"] = 0 } } }),
        OfLinkage("POST /cooperation/achievement/list"),
    ];

    static JsonMap Basket => new() { ["deck"] = Deck, ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" };

    /// <summary>
    /// Ten more than the friends that Fill gives the player, so there is space for another.
    /// </summary>
    static JsonMap RaisedLimit => new() { ["newLimits"] = 40 };

    static JsonMap Standing => new() { ["pc"] = "Silver", ["pp"] = 1500, ["rf"] = true, ["dm"] = false };

    /// <summary>
    /// The account at place 1, under the app number that Fill uses for the crowd. The player's own
    /// linkage account belongs to App.
    /// </summary>
    static JsonMap Target => new() { ["target"] = new JsonMap { ["appId"] = 201, ["userId"] = $"{IdOf(1)}" } };

    /// <summary>
    /// The same rival, league, time and bc as in the result that Calls sends, so that both speak of
    /// one duel.
    /// </summary>
    JsonMap Duel => new() { ["rival"] = other, ["league"] = "Silver", ["time"] = 7, ["bc"] = 1 };

    public void Dispose()
    {
        // The servers keep their database in the folder, so they are disposed before it is
        // deleted.
        player.Dispose();
        Directory.Delete(folder, true);
    }

    static JsonMap Value(object value) => new() { ["value"] = value };

    static JsonMap Account(string user) => new() { ["appId"] = App, ["userId"] = user, ["name"] = "Russet", ["passwd"] = "secret" };

    /// <summary>
    /// The same sum as in the SQL of Filling: place 1 is 200012347 and place 31 is 200382757.
    /// Neighbouring places differ by 12347, which the SQL also uses to let an attacker find the one
    /// before.
    /// </summary>
    static int IdOf(int place) => 200_000_000 + place * 12_347;

    JsonMap Other(string name) => new() { [name] = other };

    (string, Action) Of(string call, JsonMap? body = null) => (call, () => player.Ask(call, body));

    /// <summary>
    /// Goes through the player like any other request, and keeps the token apart from the player's
    /// own, which stays in use for the main servers.
    /// </summary>
    void LogInLinked() => partner = (string)player.Ask("POST /login", Account(player.Id), InvokeUrlKind.Cooperation)["token"]!;

    (string, Action) OfLinkage(string call, JsonMap? body = null) => ($"{call} of linkage", () => Speak(partner, () => player.Ask(call, body, InvokeUrlKind.Cooperation)));

    /// <summary>
    /// Runs the whole of Filling as one command. A recursive query numbers the places from 1 to
    /// accounts in a temporary table, and each later insert derives its rows from that table.
    /// Points are 0 at every third place and otherwise place * 7919 % 3000, so place 1 has 1919 and
    /// place 2 has 838. Attackers up to place 50 face the player, and place 51 faces place 50.
    /// </summary>
    void Fill(int accounts)
    {
        // Opens the database file in the servers' folder, which the requests before this have
        // already brought into use. Without pooling the file is released at the end of the method.
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "server.db")};Pooling=False");
        file.Open();
        // One transaction spares a commit for each insert, and the servers see either the whole
        // crowd or none of it.
        using var transaction = file.BeginTransaction();
        using var command = file.CreateCommand();
        (command.CommandText, command.Transaction) = (Filling, transaction);
        // Microsoft.Data.Sqlite throws if a parameter named in the SQL has no value, so a new one
        // in Filling needs its pair here.
        foreach (var (name, value) in new (string, object)[] { ("$accounts", accounts), ("$player", player.Id), ("$deck", Deck), ("$friends", Friends), ("$attacks", Attacks) })
            command.Parameters.AddWithValue(name, value);
        command.ExecuteNonQuery();
        transaction.Commit();
    }

    /// <summary>
    /// Deletes an account made for this one call, so the player whom all other calls need stays.
    /// The time of the call therefore includes a creation and a login.
    /// </summary>
    void Leave()
    {
        var account = player.Ask("POST /users/create", new() { ["name"] = "Fuji", ["comment"] = "" });
        string token = (string)player.Ask("POST /login", new() { ["id"] = account["id"], ["passwd"] = account["passwd"], ["rank"] = 1, ["cp"] = 1 })["token"]!;
        // The request has to carry the new account's token, since with the player's own it would
        // speak for the player.
        Speak(token, () => player.Ask("POST /account/delete", new() { ["did"] = "default" }));
    }

    /// <summary>
    /// Every request takes its token from the player, so the token is exchanged for the length of
    /// the call and then put back. The action has to finish its requests before it returns.
    /// </summary>
    void Speak(string token, Action ask)
    {
        string own = player.Token;
        player.Token = token;
        ask();
        player.Token = own;
    }
}
