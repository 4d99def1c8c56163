namespace Tessaron.Desktop;

using System.Net;
using System.Text;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>
/// Gives a player a folder for each server, within the usual one: an account is worth nothing elsewhere, and what belongs to it
/// mustn't mix. The first games kept everything in the usual folder, and players whom the server knows by that stay there.
/// </summary>
static class ServerFolder
{
    /// <summary>Opens the player's files for this server.</summary>
    /// <returns>Where they are.</returns>
    /// <exception cref="IOException">The files can't be used now, or the server doesn't answer and nobody can say which ones are meant.</exception>
    public static string Prepare(string folder, Uri server)
    {
        string own = Path.Combine(folder, "servers", $"{server.IdnHost}-{server.Port}");
        if (Directory.Exists(own) || !Storage.IsUsed(folder))
        {
            GameStart.Prepare(own);
            return own;
        }
        GameStart.Prepare(folder);
        if (DataStore.User.GetId() != "" && IsPlayerOf(server))
            return folder;
        GameStart.OpenFiles(own);
        return own;
    }

    static bool IsPlayerOf(Uri server)
    {
        using var client = new HttpClient(new SharedServers(server));
        using var login = new HttpRequestMessage(HttpMethod.Post, ServerConfig.GetInvokeUrl(ServerConfig.InvokeUrlKind.Main) + "/login")
        {
            Content = new StringContent(JsonRecord.Write(UserCommonManager.GetLoginInfo()), Encoding.UTF8),
            Headers = { { "ApiKey", ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main) } },
        };
        try
        {
            // Here the answer would wait for the first frame, and that for the answer.
            using var reply = Task.Run(() => client.SendAsync(login)).GetAwaiter().GetResult();
            return reply.StatusCode != HttpStatusCode.Unauthorized;
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException)
        {
            throw new IOException($"No server answers at {server}", fault);
        }
    }
}
