namespace Tessaron.Desktop;

using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Server;
using static Tessaron.Network.ServerConfig;

/// <summary>The servers inside the program, each call from the request to the answer on the disk.</summary>
sealed class ServerBench : IDisposable
{
    const int BackupLength = 1_000_000, PasswordRounds = 100_000;

    static readonly string[] callsOfStart =
    [
        "GET /appdata", "GET /time", "GET /manifest", "GET /webview", "GET /users/messages/list", "GET /users/messages/count", "GET /quests/list", "GET /shops/gacha",
        "GET /shops/gold", "GET /shops/item", "POST /shops/gacha/ticket", "GET /gacha/event/isheld", "GET /users/freegacha", "GET /friends/list", "GET /friends/requests/count",
    ];

    readonly string folder = Directory.CreateTempSubdirectory("tessaron-bench-").FullName;
    readonly HttpMessageInvoker servers;
    readonly SqliteConnection bare;
    readonly JsonMap login;
    readonly string token, backup;
    readonly byte[] backupCall;
    int turn;

    public ServerBench()
    {
        ContentTables.ParameterNames = new EnemyParameterNames();
        servers = new(new InsideServers(folder, TimeProvider.System));
        var account = Ask("POST /users/create", new() { ["name"] = "Russet", ["comment"] = "" });
        login = new() { ["id"] = account["id"], ["passwd"] = account["passwd"], ["rank"] = 1, ["cp"] = 1 };
        token = (string)Ask("POST /login", login)["token"]!;
        backup = Convert.ToBase64String(RandomNumberGenerator.GetBytes(BackupLength * 3 / 4));
        backupCall = Encoding.UTF8.GetBytes(Json.Write(new JsonMap { ["savedata"] = backup, ["md5"] = Digest.Md5(backup) }));
        bare = new($"Data Source={Path.Combine(folder, "bare.db")};Pooling=False");
        bare.Open();
        Tell("PRAGMA journal_mode = WAL");
        Tell("PRAGMA synchronous = FULL");
        Tell("CREATE TABLE texts (text TEXT)");
    }

    public IEnumerable<Measurement> Measurements =>
    [
        new("a call that changes something", () => Ask("POST /users/update/rank", new() { ["value"] = ++turn }), () => Keep("7")),
        new("a ranking of 100 players", () => Ask("POST /pvp/leagues/ranking", new() { ["pc"] = "God", ["isPrev"] = true }), () => Packing.Deflate(Encoding.UTF8.GetBytes(backup.AsSpan(0, 200_000).ToString()))),
        new("a backup of 1 MB", () => Send("POST /users/savedata/upload", backupCall, InvokeUrlKind.Main), () => Keep(backup)),
        new("all calls of a start", () => Array.ForEach(callsOfStart, call => Ask(call)), () => Array.ForEach(callsOfStart, _ => Tell("SELECT count(*) FROM texts"))),
        new("a linkage login", LogInLinked, () => Rfc2898DeriveBytes.Pbkdf2("secret", new byte[16], PasswordRounds, HashAlgorithmName.SHA256, 32)),
    ];

    public void Dispose()
    {
        servers.Dispose();
        bare.Dispose();
        Directory.Delete(folder, true);
    }

    void LogInLinked()
    {
        var account = new JsonMap { ["appId"] = 301, ["userId"] = "7", ["name"] = "Russet", ["passwd"] = "secret" };
        if (Send("POST /login", account, InvokeUrlKind.Cooperation) == null)
            Send("POST /user/create", account, InvokeUrlKind.Cooperation);
    }

    JsonMap Ask(string call, JsonMap? body = null) => Send(call, body, InvokeUrlKind.Main) ?? throw new InvalidOperationException($"{call} was refused.");

    JsonMap? Send(string call, JsonMap? body, InvokeUrlKind kind) => Send(call, Encoding.UTF8.GetBytes(body == null ? "" : Json.Write(body)), kind);

    JsonMap? Send(string call, byte[] body, InvokeUrlKind kind)
    {
        string[] words = call.Split(' ');
        using var request = new HttpRequestMessage(new(words[0]), GetInvokeUrl(kind) + words[1]) { Content = new ByteArrayContent(body) };
        request.Headers.Add("ApiKey", GetApiKey(kind));
        request.Headers.Add("Auth", token ?? "");
        using var reply = servers.SendAsync(request, default).GetAwaiter().GetResult();
        return reply.IsSuccessStatusCode ? Json.ReadMap(reply.Content.ReadAsStringAsync().GetAwaiter().GetResult())["data"] as JsonMap : null;
    }

    void Keep(string text) => Tell("INSERT INTO texts VALUES ($text)", text);

    void Tell(string sql, string text = "")
    {
        using var command = bare.CreateCommand();
        command.CommandText = sql;
        command.Parameters.AddWithValue("$text", text);
        command.ExecuteNonQuery();
    }
}
