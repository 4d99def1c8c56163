namespace Tessaron.Server;

using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tessaron.Engine;

/// <summary>Lets games in other processes of this machine talk to one set of servers: each server has a port of its own, one after the other.</summary>
public sealed class ServerPorts : IDisposable
{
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
        servers = new(folder, TimeProvider.System);
        invoker = new(servers);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(web =>
        {
            for (int i = 0; i < InsideServers.Hosts.Count; i++)
                web.Listen(IPAddress.Loopback, firstPort + i);
        });
        // Stalled games would hold up the end.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.Zero);
        listener = builder.Build();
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

    async Task Answer(HttpContext context)
    {
        var (asked, answer) = (context.Request, context.Response);
        string host = InsideServers.Hosts[context.Connection.LocalPort - firstPort];
        using var body = new MemoryStream();
        await asked.Body.CopyToAsync(body, context.RequestAborted);
        using var request = new HttpRequestMessage(new(asked.Method), $"http://{host}{asked.GetEncodedPathAndQuery()}") { Content = new ByteArrayContent(body.ToArray()) };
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
    }
}
