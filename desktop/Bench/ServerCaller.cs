/*
 * Sends requests straight into the InsideServers handler, without a network connection. The
 * constructor creates an account and logs in, and the token it gets goes with every later request.
 * Ask builds on Send and throws where Send returns null.
 */
namespace Tessaron.Desktop;

using System.Text;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Server;
using static Tessaron.Network.ServerConfig;

/// <summary>A player who asks servers of this program, and waits for each answer.</summary>
sealed class ServerCaller : IDisposable
{
    readonly HttpMessageInvoker servers;
    /// <summary>
    /// Empty while the constructor makes its own two calls, which come before there is a token.
    /// </summary>
    readonly string token = "";

    /// <param name="folder">Where the servers keep what they know.</param>
    public ServerCaller(string folder)
    {
        ContentTables.ParameterNames = new EnemyParameterNames();
        servers = new(new InsideServers(folder, TimeProvider.System));
        var account = Ask("POST /users/create", new() { ["name"] = "Russet", ["comment"] = "" });
        token = (string)Ask("POST /login", new() { ["id"] = account["id"], ["passwd"] = account["passwd"], ["rank"] = 1, ["cp"] = 1 })["token"]!;
    }

    public void Dispose() => servers.Dispose();

    /// <param name="call">As in "POST /login".</param>
    public JsonMap Ask(string call, JsonMap? body = null, InvokeUrlKind kind = InvokeUrlKind.Main) =>
        Send(call, body, kind) ?? throw new InvalidOperationException($"{call} was refused.");

    /// <summary>Null if it is refused.</summary>
    public JsonMap? Send(string call, JsonMap? body, InvokeUrlKind kind) => Send(call, Encoding.UTF8.GetBytes(body == null ? "" : Json.Write(body)), kind);

    /// <summary>
    /// The call is a method and a path with one space between: "POST /login" becomes POST and
    /// "/login" behind the address of the kind. Null comes back for a status other than success,
    /// and also when the data of the reply is no map.
    /// </summary>
    public JsonMap? Send(string call, byte[] body, InvokeUrlKind kind)
    {
        string[] words = call.Split(' ');
        using var request = new HttpRequestMessage(new(words[0]), GetInvokeUrl(kind) + words[1]) { Content = new ByteArrayContent(body) };
        request.Headers.Add("ApiKey", GetApiKey(kind));
        request.Headers.Add("Auth", token);
        // Blocks until the answer is there, so a timed call includes all of the server's work.
        using var reply = servers.SendAsync(request, default).GetAwaiter().GetResult();
        return reply.IsSuccessStatusCode ? Json.ReadMap(reply.Content.ReadAsStringAsync().GetAwaiter().GetResult())["data"] as JsonMap : null;
    }
}
