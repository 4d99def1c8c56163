namespace Tessaron.Server;

using System.Net;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tessaron.Engine;

/// <summary>
/// Lets games in other processes of this machine talk to one set of servers: each server has a port of its own, one after the
/// other. Whoever stalls or asks too much at once is cut off or refused by the web server, and the game then asks to try again.
/// </summary>
public sealed class ServerPorts : IDisposable
{
    const int MostConnections = 1000, LongestAddress = 2 * 1024, LongestHeaders = 2 * 1024;

    /// <summary>So many calls of a player are worked on at once, and so many more wait. At its start a game sends some fifteen.</summary>
    const int AtOnce = 2, Waiting = 50;

    readonly WebApplication listener;
    readonly InsideServers servers;
    readonly HttpMessageInvoker invoker;
    readonly int firstPort;

    /// <param name="folder">Where the servers keep what they know.</param>
    /// <param name="linkage">A table of the games that players can visit, in place of the usual one.</param>
    /// <exception cref="FolderRefusedException">They can't keep anything there.</exception>
    public ServerPorts(string folder, int firstPort, string? linkage = null)
    {
        this.firstPort = firstPort;
        servers = new(folder, TimeProvider.System, takesUnknown: false);
        invoker = new(servers);
        var builder = WebApplication.CreateEmptyBuilder(new());
        // More of a long call only comes when somebody looks at it.
        builder.WebHost.UseSockets(sockets => sockets.MaxReadBufferSize = CallTable.UsualLength).UseKestrelCore().ConfigureKestrel(web =>
        {
            for (int i = 0; i < InsideServers.Hosts.Count; i++)
                web.Listen(IPAddress.Loopback, firstPort + i);
            web.Limits.MaxConcurrentConnections = MostConnections;
            web.Limits.MaxRequestLineSize = LongestAddress;
            // The limiter remembers each token for ten seconds, also invented ones.
            web.Limits.MaxRequestHeadersTotalSize = LongestHeaders;
        });
        builder.Services.AddRateLimiter(LimitPlayers);
        // Stalled games would hold up the end.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.Zero);
        listener = builder.Build();
        listener.UseRateLimiter();
        listener.Run(Answer);
        listener.Start();
        servers.Open();
        if (linkage != null)
            servers.UseLinkedApps(linkage);
    }

    /// <summary>Answers until the ports are closed.</summary>
    public Task Run() => listener.WaitForShutdownAsync();

    /// <summary>The call that is just answered is the last one.</summary>
    public void Dispose()
    {
        // Whoever waits may be the one who would have to go on with it.
        Task.Run(() => listener.StopAsync()).Wait();
        invoker.Dispose();
    }

    /// <summary>Strangers have no limit of their own: what they can ask is short, and a crowd of them would keep out all who want to log in.</summary>
    static void LimitPlayers(RateLimiterOptions options)
    {
        options.RejectionStatusCode = StatusCodes.Status503ServiceUnavailable;
        options.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, string>(context => $"{context.Request.Headers["Auth"]}" is { Length: > 0 } token
            ? RateLimitPartition.GetConcurrencyLimiter(token, _ => new() { PermitLimit = AtOnce, QueueLimit = Waiting })
            : RateLimitPartition.GetNoLimiter(""));
    }

    async Task Answer(HttpContext context)
    {
        var (asked, answer) = (context.Request, context.Response);
        string host = InsideServers.Hosts[context.Connection.LocalPort - firstPort];
        using var request = new HttpRequestMessage(new(asked.Method), $"http://{host}{asked.GetEncodedPathAndQuery()}") { Content = new StreamContent(asked.Body) };
        request.Content.Headers.ContentLength = asked.ContentLength;
        foreach (var (name, values) in asked.Headers)
            request.Headers.TryAddWithoutValidation(name, values.AsEnumerable());
        try
        {
            using var reply = await invoker.SendAsync(request, context.RequestAborted);
            answer.StatusCode = (int)reply.StatusCode;
            answer.Headers.ETag = reply.Headers.ETag?.Tag;
            answer.ContentLength = reply.Content.Headers.ContentLength ?? 0;
            await reply.Content.CopyToAsync(answer.Body, context.RequestAborted);
        }
        catch (DiskFullException fault)
        {
            Log.Error(fault);
            answer.StatusCode = StatusCodes.Status500InternalServerError;
        }
        catch (HttpRequestException fault) when (fault.InnerException is BadHttpRequestException mistake)
        {
            // The web server has given up reading the call.
            answer.StatusCode = mistake.StatusCode;
        }
    }
}
