/*
 * Sends requests straight to servers that run inside the program, and unpacks their replies for a
 * test. Ask and Get turn a body into JSON and pass it to Send, which does the whole exchange and
 * blocks until the reply is there. CreatePlayer and LogIn build on Get, so a refusal fails the
 * test there, whereas Ask hands it back as text. The folder and the clock outlive a restart, only
 * the client and its servers are replaced.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>Speaks with the servers inside the program without a game, as any stranger could.</summary>
sealed class ServerTalk : IDisposable
{
    readonly TemporaryFolder? ownFolder;
    readonly string folder;
    readonly ServerConfig.InvokeUrlKind kind;
    HttpClient client;

    /// <param name="kind">To which server all calls go.</param>
    /// <param name="folder">Where the servers keep what they know; by default one that goes with the test.</param>
    public ServerTalk(ServerConfig.InvokeUrlKind kind = ServerConfig.InvokeUrlKind.Main, string? folder = null)
    {
        this.kind = kind;
        // Only a folder made here is remembered in ownFolder, so Dispose leaves one that the
        // caller gave.
        this.folder = folder ?? (ownFolder = new()).Path;
        client = new(Start());
    }

    public TestClock Clock { get; } = new();
    public string File => Path.Combine(folder, "server.db");

    /// <summary>
    /// The old client goes first, so that meanwhile can work on the files between two runs of the
    /// servers.
    /// </summary>
    public void Restart(Action? meanwhile = null)
    {
        client.Dispose();
        meanwhile?.Invoke();
        client = new(Start());
    }

    /// <summary>The data of the reply, unpacked, or "status code" of the refusal.</summary>
    /// <param name="call">As in "POST /login".</param>
    public object Ask(string call, object? body = null, string? token = null) => Send(call, body == null ? "" : Json.Write(body), token);

    public JsonMap Get(string call, object? body = null, string? token = null) => Assert.IsType<JsonMap>(Ask(call, body, token));

    public object Send(string call, string body, string? token = null)
    {
        // "POST /login" splits into the method and the path that is put behind the server's
        // address.
        string[] words = call.Split(' ');
        using var request = new HttpRequestMessage(new(words[0]), ServerConfig.GetInvokeUrl(kind) + words[1])
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)),
        };
        // Without a token the call identifies itself by the server's key, with one by the player's
        // token.
        request.Headers.Add(token == null ? "ApiKey" : "Auth", token ?? ServerConfig.GetApiKey(kind));
        // Compared after the reply, so an error that was only logged fails the test even if the
        // reply looks fine.
        int errors = Log.ErrorCount;
        using var reply = client.SendAsync(request).GetAwaiter().GetResult();
        Assert.True(Log.ErrorCount == errors, $"{call} raised an error. All so far:\n{LoggedErrors.All}");
        var envelope = Json.ReadMap(new StreamReader(reply.Content.ReadAsStream()).ReadToEnd());
        if (!reply.IsSuccessStatusCode)
            return $"{(int)reply.StatusCode} {envelope["errCode"]}";
        var data = (JsonMap)envelope["data"]!;
        // A text under "json" is inflated and parsed; without one, the data itself is the result.
        return data.GetValueOrDefault("json") is string packed ? Json.Read(ResultData.Inflate(packed))! : data;
    }

    public (string Id, string Password) CreatePlayer(string name = "Russet")
    {
        var account = Get("POST /users/create", new JsonMap { ["name"] = name, ["comment"] = "Hello" });
        return ((string)account["id"]!, (string)account["passwd"]!);
    }

    public JsonMap LogIn((string Id, string Password) player) =>
        Get("POST /login", new JsonMap { ["id"] = player.Id, ["passwd"] = player.Password, ["rank"] = 3, ["cp"] = 500 });

    public void Dispose()
    {
        client.Dispose();
        ownFolder?.Dispose();
    }

    InsideServers Start() => new(folder, Clock);
}
