/*
 * Sets up two players on a server and offers sample calls to send in Anna's name. The constructor
 * does the groundwork that the bodies rely on: both players exist and have decks, Ben has asked
 * Anna for friendship, and Anna has a transfer id. Questions and Changes build their bodies from
 * those ids whenever they are read, so the calls fit only the server that was given to the
 * constructor. All puts the questions first, and the changes end with Anna's deletion, so the
 * order counts when they are sent one after the other. Dump turns the server's file into text, by
 * which states can be compared.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;

/// <summary>Calls with a body, as the game would make them.</summary>
sealed class SampleCalls
{
    readonly string file;

    /// <summary>
    /// Needs a server where both players can still be created. It leaves them logged in, and their
    /// tokens stay usable through the properties.
    /// </summary>
    public SampleCalls(ServerTalk server)
    {
        // Dump opens the file by this path on its own, without going through the server.
        file = server.File;
        (Anna, Ben) = (Begin(server, "Anna"), Begin(server, "Ben"));
        // Ben asks and Anna is asked, so that the change that accepts Ben's request finds one
        // waiting. This needs both players, so it can't move into Begin.
        server.Get("POST /friends/requests/send", Fid(Anna.Id), Ben.Token);
        // The id comes from the server's answer and can't be known beforehand. The last changes
        // verify and cancel this very transfer, so it has to be created with Anna's token.
        TransferId = (string)server.Get("POST /users/migrations/create", null, Anna.Token)["tid"]!;
    }

    public (string Id, string Token) Anna { get; }
    public (string Id, string Token) Ben { get; }
    public string TransferId { get; }

    /// <summary>Those that give or take something new each time.</summary>
    public static IReadOnlyList<string> Unrepeatable { get; } =
    [
        "POST /users/create", "POST /login", "POST /friends/init", "POST /gacha",
        "POST /users/migrations/create", "POST /users/migrations/transfer", "POST /users/migrations/complete",
    ];

    /// <summary>All of Anna's. Without a token the game only shows its key.</summary>
    public IEnumerable<(string Call, JsonMap Body, bool HasToken)> All => [.. Questions, .. Changes];

    /// <summary>They leave everything as it was. The last one is about a duel of the changes.</summary>
    public IEnumerable<(string Call, JsonMap Body, bool HasToken)> Questions =>
    [
        ("POST /account/state", new() { ["uid"] = Anna.Id, ["did"] = "default" }, false),
        ("POST /assetsize", [], false),
        ("POST /users/search", Fid(Ben.Id), true),
        ("POST /users/deck/get", Fid(Ben.Id), true),
        ("POST /shops/gacha/ticket", [], true),
        ("POST /ow/list", new() { ["suid"] = Digest.Sha256(Anna.Id) }, true),
        ("POST /pvp/maintenance", [], true),
        ("POST /pvp/class/show", [], true),
        ("POST /pvp/leagues/detail", [], true),
        ("POST /pvp/leagues/ranking", new() { ["isPrev"] = false, ["pc"] = "Bronze" }, true),
        ("POST /pvp/users", [], true),
        ("POST /pvp/rivals", new() { ["rival"] = Ben.Id }, true),
        ("POST /pvp/rivals/list", new() { ["pc"] = "Bronze", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }, true),
        ("POST /pvp/rivals/friends", [], true),
        ("POST /pvp/results/list", [], true),
        ("POST /pvp/replay", new() { ["id"] = Anna.Id, ["date"] = 7 }, true),
    ];

    /// <summary>They count once, however often they are sent. The last one deletes her.</summary>
    public IEnumerable<(string Call, JsonMap Body, bool HasToken)> Changes =>
    [
        ("POST /users/update/name", Value("Fuji"), true),
        ("POST /users/update/comment", Value("Good morning"), true),
        ("POST /users/update/rank", Value(7), true),
        ("POST /users/update/cp", Value(700), true),
        ("POST /users/country", Value(3), true),
        ("POST /users/savedata/upload", new() { ["savedata"] = "all", ["md5"] = Digest.Md5("all") }, true),
        ("POST /users/deck/update", Deck(), true),
        ("POST /users/freegacha", [], true),
        ("POST /users/messages/receive", new() { ["items"] = new[] { "neighbours" } }, true),
        ("POST /ow/reward/receive", new() { ["suid"] = Digest.Sha256(Anna.Id), ["list"] = new[] { new JsonMap { ["adid"] = 1, ["sur_no"] = 1 } } }, true),
        ("POST /friends/requests/accept", Fid(Ben.Id), true),
        ("POST /friends/delete", Fid(Ben.Id), true),
        ("POST /friends/requests/send", Fid(Ben.Id), true),
        ("POST /friends/requests/delete", Fid(Ben.Id), true),
        ("POST /friends/limit", new() { ["newLimits"] = 40 }, true),
        ("POST /pvp/deck/update", new() { ["deck"] = Deck() }, true),
        ("POST /pvp/users/update", new() { ["pc"] = "Bronze", ["pp"] = 30, ["rf"] = true, ["dm"] = false }, true),
        ("POST /pvp/entry", new() { ["rival"] = Ben.Id, ["league"] = "Bronze", ["time"] = 7, ["bc"] = 1 }, true),
        ("POST /pvp/results/send", new()
        {
            ["rival"] = Ben.Id, ["result"] = 1, ["un"] = "Anna", ["ur"] = 9, ["cm"] = 900, ["pp"] = 38, ["league"] = "Bronze", ["time"] = 7, ["bc"] = 1, ["country"] = 1,
            ["deck"] = Deck(), ["replay"] = Convert.ToBase64String(Packing.Zip([new("data", Encoding.UTF8.GetBytes(JsonRecord.Write(SoundReplay.Create(42))))])),
        }, true),
        ("POST /users/migrations/verify", new() { ["tid"] = TransferId }, true),
        ("POST /users/migrations/cancel", new() { ["id"] = Anna.Id, ["tid"] = TransferId }, false),
        ("POST /account/delete", new() { ["did"] = "default" }, true),
    ];

    /// <summary>All that the server remembers, but for what each call notes anew.</summary>
    /// <param name="player">Only what belongs to this one.</param>
    public string Dump(string player = "") => ServerDump.Write(file, player);

    /// <summary>
    /// The value is an object because the calls send texts as well as numbers under the same key,
    /// such as "Fuji" for the name and 7 for the rank.
    /// </summary>
    static JsonMap Value(object value) => new() { ["value"] = value };

    static JsonMap Fid(string id) => new() { ["fid"] = id };

    /// <summary>
    /// The level tells decks apart: Begin stores level 1 and the changes send level 3, so that an
    /// update leaves a trace although the cards are the same. The inner deck and potent are JSON as
    /// text, not nested maps.
    /// </summary>
    static JsonMap Deck(int level = 3) => new() { ["deck"] = """{"deck":[{"s":0,"i":1011,"l":5,"b":0}]}""", ["cid"] = 101, ["clv"] = level, ["potent"] = """{"potent":[{"i":1,"l":2}]}""" };

    /// <summary>
    /// Gets a player ready for duels and friendships. Creating comes before logging in, as the
    /// login takes the created player, and the three calls after it need the token that the login
    /// gives.
    /// </summary>
    static (string, string) Begin(ServerTalk server, string name)
    {
        var player = server.CreatePlayer(name);
        string token = (string)server.LogIn(player)["token"]!;
        server.Get("POST /users/deck/update", Deck(1), token);
        // The duel deck is wrapped once more under its own key, unlike the one in the call before.
        // Both start at level 1, so that either update among the changes can be seen.
        server.Get("POST /pvp/deck/update", new JsonMap { ["deck"] = Deck(1) }, token);
        server.Get("POST /friends/init", null, token);
        return (player.Id, token);
    }
}
