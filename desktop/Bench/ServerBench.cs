/*
 * Sets calls to the servers against the least work each of them implies, such as one insert into a
 * bare SQLite table, a compression or a key derivation. The constructor starts a ServerCaller and
 * opens the bare database in the same temporary folder, and it prepares the large bodies so that
 * building them is not timed. Measurements pairs each call with its bare counterpart, which mostly
 * goes through Keep and Tell.
 */
namespace Tessaron.Desktop;

using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Tessaron.Engine;
using static Tessaron.Network.ServerConfig;

/// <summary>The servers inside the program, each call from the request to the answer on the disk.</summary>
sealed class ServerBench : IDisposable
{
    const int BackupLength = 1_000_000, ReplayLength = 350_000, PasswordRounds = 1000;

    static readonly string[] callsOfStart =
    [
        "GET /appdata", "GET /time", "GET /manifest", "GET /webview", "GET /users/messages/list", "GET /users/messages/count", "GET /quests/list", "GET /shops/gacha",
        "GET /shops/gold", "GET /shops/item", "POST /shops/gacha/ticket", "GET /gacha/event/isheld", "GET /users/freegacha", "GET /friends/list", "GET /friends/requests/count",
    ];

    readonly string folder = Directory.CreateTempSubdirectory("tessaron-bench-").FullName;
    readonly ServerCaller player;
    readonly SqliteConnection bare;
    readonly string backup;
    readonly byte[] backupCall;
    readonly JsonMap duel;
    /// <summary>
    /// Raised before each rank update, so that every call brings a value that differs from the
    /// last.
    /// </summary>
    int turn;

    public ServerBench()
    {
        player = new(folder);
        // Base64 turns 3 bytes into 4 characters, so 750,000 random bytes give exactly 1,000,000
        // characters without padding.
        backup = Convert.ToBase64String(RandomNumberGenerator.GetBytes(BackupLength * 3 / 4));
        backupCall = Encoding.UTF8.GetBytes(Json.Write(new JsonMap { ["savedata"] = backup, ["md5"] = Digest.Md5(backup) }));
        duel = new()
        {
            ["rival"] = "1", ["result"] = 1, ["un"] = "Russet", ["ur"] = 9, ["cm"] = 900, ["pp"] = 12, ["league"] = "Beginner", ["time"] = 7, ["bc"] = 2, ["country"] = 1,
            ["deck"] = new JsonMap { ["deck"] = """{"dv":3,"dwl":[{"s":0,"i":1,"l":5,"b":0}]}""", ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" },
            ["replay"] = backup[..ReplayLength],
        };
        // Without pooling, disposing the connection really closes the file, and the folder can be
        // deleted.
        bare = new($"Data Source={Path.Combine(folder, "bare.db")};Pooling=False");
        bare.Open();
        Tell("PRAGMA journal_mode = WAL");
        // With FULL, SQLite syncs the log at each commit. An insert by Keep is a commit of its
        // own, so it includes the wait for the disk.
        Tell("PRAGMA synchronous = FULL");
        Tell("CREATE TABLE texts (text TEXT)");
    }

    public IEnumerable<Measurement> Measurements =>
    [
        new("a call that changes something", () => player.Ask("POST /users/update/rank", new() { ["value"] = ++turn }), () => Keep("7")),
        new("a ranking of 100 players", () => player.Ask("POST /pvp/leagues/ranking", new() { ["pc"] = "God", ["isPrev"] = true }), () => Packing.Deflate(Encoding.UTF8.GetBytes(backup.AsSpan(0, 200_000).ToString()))),
        new("a backup of 1 MB", () => player.Send("POST /users/savedata/upload", backupCall, InvokeUrlKind.Main), () => Keep(backup)),
        new("the result of a duel with the longest replay", () => player.Ask("POST /pvp/results/send", duel), () => Keep((string)duel["replay"]!)),
        new("all calls of a start", () => Array.ForEach(callsOfStart, call => player.Ask(call)), () => Array.ForEach(callsOfStart, _ => Tell("SELECT count(*) FROM texts"))),
        new("a linkage login", LogInLinked, () => Rfc2898DeriveBytes.Pbkdf2("secret", new byte[16], PasswordRounds, HashAlgorithmName.SHA256, 32)),
    ];

    public void Dispose()
    {
        player.Dispose();
        bare.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The first login is refused because the account does not exist yet, and the account is
    /// created instead. Send is used because Ask would throw at that refusal. Later runs are a
    /// login alone.
    /// </summary>
    void LogInLinked()
    {
        var account = new JsonMap { ["appId"] = 301, ["userId"] = "7", ["name"] = "Russet", ["passwd"] = "secret" };
        if (player.Send("POST /login", account, InvokeUrlKind.Cooperation) == null)
            player.Send("POST /user/create", account, InvokeUrlKind.Cooperation);
    }

    void Keep(string text) => Tell("INSERT INTO texts VALUES ($text)", text);

    void Tell(string sql, string text = "")
    {
        using var command = bare.CreateCommand();
        command.CommandText = sql;
        // Added for every statement, since Microsoft.Data.Sqlite ignores a parameter that the SQL
        // does not name.
        command.Parameters.AddWithValue("$text", text);
        command.ExecuteNonQuery();
    }
}
