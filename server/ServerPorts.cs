namespace Tessaron.Server;

using System.Net;

/// <summary>
/// Lets games in other processes of this machine talk to one set of servers: each server has a port of its own, one after the
/// other. Calls are answered one by one, like those of a single game.
/// </summary>
public sealed class ServerPorts : IDisposable
{
    readonly HttpListener listener = new();
    readonly HttpMessageInvoker servers;
    readonly int firstPort;

    /// <param name="folder">Where the servers keep what they know.</param>
    public ServerPorts(string folder, int firstPort)
    {
        this.firstPort = firstPort;
        for (int i = 0; i < InsideServers.Hosts.Count; i++)
            listener.Prefixes.Add($"http://127.0.0.1:{firstPort + i}/");
        listener.Start();
        servers = new(new InsideServers(folder, TimeProvider.System, takesUnknown: false));
    }

    /// <summary>Answers until the ports are closed.</summary>
    public async Task Run()
    {
        while (listener.IsListening)
            try
            {
                await Answer(await listener.GetContextAsync());
            }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException or IOException)
            {
                // Somebody has hung up, or the ports are closed.
            }
    }

    public void Dispose()
    {
        listener.Close();
        servers.Dispose();
    }

    async Task Answer(HttpListenerContext context)
    {
        var asked = context.Request;
        string host = InsideServers.Hosts[asked.LocalEndPoint.Port - firstPort];
        using var request = new HttpRequestMessage(new(asked.HttpMethod), $"http://{host}{asked.RawUrl}") { Content = new StreamContent(asked.InputStream) };
        foreach (string? name in asked.Headers)
            request.Headers.TryAddWithoutValidation(name!, asked.Headers[name]);
        using var reply = await servers.SendAsync(request, default);
        using var answer = context.Response;
        answer.StatusCode = (int)reply.StatusCode;
        if (reply.Headers.ETag is { } tag)
            answer.Headers["ETag"] = tag.Tag;
        await reply.Content.CopyToAsync(answer.OutputStream);
    }

    /// <summary>Sends the calls of a game to such ports instead of the servers inside it.</summary>
    /// <param name="address">Of the first port, as in "http://127.0.0.1:8080".</param>
    public static HttpMessageHandler CallsTo(Uri address) => new Caller(address);

    sealed class Caller(Uri address) : DelegatingHandler(new SocketsHttpHandler { UseCookies = false })
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
        {
            var wanted = request.RequestUri!;
            int server = InsideServers.Hosts.ToList().IndexOf(wanted.Host);
            if (server >= 0)
                request.RequestUri = new UriBuilder(wanted) { Scheme = address.Scheme, Host = address.Host, Port = address.Port + server }.Uri;
            return base.SendAsync(request, abort);
        }
    }
}
