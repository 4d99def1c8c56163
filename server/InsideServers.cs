namespace Tessaron.Server;

using System.Net;
using Tessaron.Engine;
using static Tessaron.Network.ServerConfig;

/// <summary>All servers of the game inside the program. They hear one call after the other and answer as they would over the network.</summary>
public sealed class InsideServers : HttpMessageHandler
{
    readonly Dictionary<string, IServer> servers;
    readonly TableLibrary tables;

    /// <param name="folder">Where they keep what they must remember.</param>
    public InsideServers(string folder)
    {
        tables = new(new ServerFile(Path.Combine(folder, "server.db")));
        servers = new()
        {
            [HostOf(GetInvokeUrl(InvokeUrlKind.Main))] = new GameServer(tables),
            [HostOf(CloudFrontUrl)] = new ContentHost(tables),
        };
    }

    /// <summary>Reads the tables ahead, while the player still looks at the logo: the first time takes a while.</summary>
    public void Prepare() => Task.Run(tables.Refresh);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort) => Task.FromResult(Answer(request));

    HttpResponseMessage Answer(HttpRequestMessage request)
    {
        try
        {
            return servers.TryGetValue(request.RequestUri!.Host, out var server) ? server.Answer(request) : new(HttpStatusCode.NotFound);
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            return new(HttpStatusCode.InternalServerError);
        }
    }

    static string HostOf(string address) => new Uri(address).Host;
}
