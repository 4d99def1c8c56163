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
    /// <summary>So long a server may take to say whose files these are.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// <summary>Opens the player's files for this server. If another one has come to its address, they begin anew in a folder beside the old one.</summary>
    /// <returns>Where they are.</returns>
    /// <exception cref="IOException">The files can't be used now, or the server doesn't answer and nobody can say which ones are meant.</exception>
    public static string Prepare(string folder, Uri server)
    {
        string own = Path.Combine(folder, "servers", $"{server.IdnHost}-{server.Port}"), next = own;
        // The newest first.
        var places = new List<string>();
        for (; Directory.Exists(next); next = $"{own}-{places.Count + 1}")
            places.Insert(0, next);
        if (places.Count == 0 && Storage.IsUsed(folder))
            places.Add(folder);
        places.Add(next);
        GameStart.Prepare(places[0]);
        for (int i = 0; ; i++)
        {
            if (i > 0)
                GameStart.OpenFiles(places[i]);
            if (places[i] == next || IsRight(places[i]))
                return places[i];
        }

        bool IsRight(string place)
        {
            try
            {
                return DataStore.User.GetId() == "" ? place != folder : IsPlayerOf(server);
            }
            catch (IOException) when (place != folder)
            {
                // The game itself will ask again.
                return true;
            }
        }
    }

    static bool IsPlayerOf(Uri server)
    {
        using var client = new HttpClient(new SharedServers(server)) { Timeout = patience };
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
