namespace Tessaron.Server;

using System.Net;
using Tessaron.Engine;

/// <summary>
/// Lets games in other processes of this machine talk to one set of servers: each server has a port of its own, one after the
/// other. A slow game holds up nobody.
/// </summary>
public sealed class ServerPorts : IDisposable
{
    static readonly TimeSpan cleaningPause = TimeSpan.FromSeconds(10);

    const long MuchWaste = 256 * 1024 * 1024;

    readonly HttpListener listener = new();
    readonly Timer cleaner;
    readonly InsideServers servers;
    readonly HttpMessageInvoker invoker;
    readonly int firstPort;

    /// <summary>What is read and sent for a login lies in memory meanwhile, however slow its game is.</summary>
    readonly TurnsOfEach logins = new(8);

    /// <param name="folder">Where the servers keep what they know.</param>
    /// <param name="linkage">A table of the games that players can visit, in place of the usual one.</param>
    /// <exception cref="FolderRefusedException">They can't keep anything there.</exception>
    public ServerPorts(string folder, int firstPort, string? linkage = null)
    {
        this.firstPort = firstPort;
        for (int i = 0; i < InsideServers.Hosts.Count; i++)
            listener.Prefixes.Add($"http://127.0.0.1:{firstPort + i}/");
        listener.Start();
        servers = new(folder, TimeProvider.System, takesUnknown: false);
        servers.Open();
        if (linkage != null)
            servers.UseLinkedApps(linkage);
        invoker = new(servers);
        cleaner = new(_ => GiveBackMemory(), null, cleaningPause, cleaningPause);
    }

    /// <summary>For a whole call, from its first byte to the last one of its answer.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>Answers until the ports are closed.</summary>
    public async Task Run()
    {
        while (listener.IsListening)
            try
            {
                var context = await listener.GetContextAsync();
                // Else those who come next would wait until it is answered or has to wait itself.
                _ = Task.Run(() => Serve(context));
            }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException)
            {
                // Somebody has hung up, or the ports are closed.
            }
    }

    /// <summary>The call that is just answered is the last one.</summary>
    public void Dispose()
    {
        listener.Close();
        cleaner.Dispose();
        invoker.Dispose();
    }

    /// <summary>After a rush the system would keep what that took for hours.</summary>
    void GiveBackMemory()
    {
        if (GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes > MuchWaste)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    async Task Serve(HttpListenerContext context)
    {
        using var end = new CancellationTokenSource(Patience);
        await using var cut = end.Token.Register(() => Cut(context.Response, HttpStatusCode.RequestTimeout));
        try
        {
            if (context.Request.Headers["Auth"] is { } token)
                await logins.Take(token, () => Answer(context));
            else
                await Answer(context);
            // Disposing it would cut the connection, over which the next call may already be on its way.
            context.Response.Close();
        }
        catch (Exception fault)
        {
            Cut(context.Response, HttpStatusCode.InternalServerError);
            if (fault is DiskFullException or not (HttpListenerException or HttpRequestException or ObjectDisposedException or IOException))
                Log.Error(fault);
        }
    }

    /// <summary>The status is still sent if nothing else was; without one the game would take it for a success.</summary>
    static void Cut(HttpListenerResponse answer, HttpStatusCode status)
    {
        try
        {
            answer.StatusCode = (int)status;
            answer.Abort();
        }
        catch (InvalidOperationException)
        {
            // It has just ended by itself.
        }
    }

    async Task Answer(HttpListenerContext context)
    {
        var (asked, answer) = (context.Request, context.Response);
        string host = InsideServers.Hosts[asked.LocalEndPoint.Port - firstPort];
        using var request = new HttpRequestMessage(new(asked.HttpMethod), $"http://{host}{asked.RawUrl}") { Content = new StreamContent(asked.InputStream) };
        foreach (string? name in asked.Headers)
            request.Headers.TryAddWithoutValidation(name!, asked.Headers[name]);
        using var reply = await invoker.SendAsync(request, default);
        // A refused call may not have been read to its end; the listener would wait for the rest with a thread.
        await asked.InputStream.CopyToAsync(Stream.Null);
        answer.StatusCode = (int)reply.StatusCode;
        if (reply.Headers.ETag is { } tag)
            answer.Headers["ETag"] = tag.Tag;
        answer.ContentLength64 = reply.Content.Headers.ContentLength ?? 0;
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
