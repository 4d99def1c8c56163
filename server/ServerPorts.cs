namespace Tessaron.Server;

using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tessaron.Engine;

/// <summary>
/// Lets games in other processes of this machine talk to one set of servers: each server has a port of its own, one after the
/// other. A slow game holds up nobody.
/// </summary>
public sealed partial class ServerPorts : IDisposable
{
    static readonly TimeSpan cleaningPause = TimeSpan.FromSeconds(10);

    const long MuchWaste = 256 * 1024 * 1024;

    const int LongestAddress = 2 * 1024, LongestHeaders = 8 * 1024, MostHeaders = 50;

    /// <summary>Far more than any game sends.</summary>
    const int LongestBody = 16 * 1024 * 1024;

    const int MostConnections = 3000;

    /// <summary>So many more wait at each port until there is room for them.</summary>
    const int MostNewcomers = 5000;

    /// <summary>What the servers have open themselves.</summary>
    const int OwnFiles = 300;

    /// <summary>Where Linux tells what this program may have.</summary>
    const string Limits = "/proc/self/limits";

    readonly WebApplication listener;
    readonly Timer cleaner;
    readonly InsideServers servers;
    readonly HttpMessageInvoker invoker;
    readonly int firstPort;

    /// <summary>How often all memory had been tidied up when the cleaner last came.</summary>
    int collections;

    /// <summary>What is read and sent for a player lies in memory meanwhile, however slow the game is.</summary>
    readonly TurnsOfEach players = new(8);

    /// <summary>What is only read to be thrown away: thousands of long calls at once would take all the time.</summary>
    readonly Turns remains = new(4);

    /// <param name="folder">Where the servers keep what they know.</param>
    /// <param name="linkage">A table of the games that players can visit, in place of the usual one.</param>
    /// <exception cref="FolderRefusedException">They can't keep anything there.</exception>
    public ServerPorts(string folder, int firstPort, string? linkage = null)
    {
        this.firstPort = firstPort;
        servers = new(folder, TimeProvider.System, takesUnknown: false);
        invoker = new(servers);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(Listen);
        long places = CountFiles() - OwnFiles, connections = Math.Min(MostConnections, places / 4 * 3);
        builder.Services.AddSingleton<IConnectionListenerFactory>(
            new Connections(new Newcomers(Math.Min(MostNewcomers, (places - connections) / InsideServers.Hosts.Count), servers.FindKnown), connections));
        // Stalled games would hold up the end.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.Zero);
        listener = builder.Build();
        listener.Run(Serve);
        listener.Start();
        servers.Open();
        if (linkage != null)
            servers.UseLinkedApps(linkage);
        cleaner = new(_ => GiveBackMemory(), null, cleaningPause, cleaningPause);
    }

    /// <summary>For a whole call, from its first byte to the last one of its answer.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>Answers until the ports are closed.</summary>
    public Task Run() => listener.WaitForShutdownAsync();

    /// <summary>The call that is just answered is the last one.</summary>
    public void Dispose()
    {
        // Whoever waits may be the one who would have to go on with it.
        Task.Run(() => listener.StopAsync()).Wait();
        cleaner.Dispose();
        invoker.Dispose();
    }

    void Listen(KestrelServerOptions options)
    {
        for (int i = 0; i < InsideServers.Hosts.Count; i++)
            options.Listen(IPAddress.Loopback, firstPort + i);
        options.Limits.KeepAliveTimeout = TimeSpan.FromSeconds(30);
        // Each call has its own.
        options.Limits.MaxRequestBodySize = null;
        // Games need far less. Thousands of strangers with long ones would keep everybody waiting.
        (options.Limits.MaxRequestLineSize, options.Limits.MaxRequestHeadersTotalSize, options.Limits.MaxRequestHeaderCount) = (LongestAddress, LongestHeaders, MostHeaders);
    }

    /// <summary>How many this program can have open.</summary>
    static long CountFiles() =>
        File.Exists(Limits) && File.ReadLines(Limits).Select(line => FileLimit.Match(line)).FirstOrDefault(found => found.Success) is { } limit
            ? long.Parse(limit.Groups[1].Value, CultureInfo.InvariantCulture) : long.MaxValue;

    /// <summary>After a rush the system would keep what that took for hours.</summary>
    void GiveBackMemory()
    {
        // During the rush everybody would have to wait for it.
        bool isQuiet = GC.CollectionCount(GC.MaxGeneration) == collections;
        if (isQuiet && GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes > MuchWaste)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: false);
            // What stalled games still hold can be gigabytes, and to move those would halt everybody for seconds.
            if (GC.GetTotalMemory(forceFullCollection: false) < MuchWaste)
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        }
        collections = GC.CollectionCount(GC.MaxGeneration);
    }

    async Task Serve(HttpContext context)
    {
        // Whoever has gone may have left hundreds of calls.
        if (context.RequestAborted.IsCancellationRequested)
        {
            context.Response.Headers.Connection = "close";
            return;
        }
        var place = context.Features.GetRequiredFeature<Connections.Place>();
        place.Renew();
        // It takes long to read a body in thousands of pieces or without end, and games always tell the length of theirs.
        if (CanHaveBody(context.Request) && context.Request.ContentLength is null or > LongestBody)
        {
            context.Abort();
            return;
        }
        // Thousands of calls may have come at once on a connection. Those of others come between them.
        await Task.Yield();
        using var end = new CancellationTokenSource(Patience);
        await using var cut = end.Token.Register(() => Cut(context));
        try
        {
            await Hear(context);
        }
        catch (Exception fault)
        {
            // Without a status the game would take it for a success.
            if (context.Response.HasStarted)
                context.Abort();
            else
            {
                context.Response.Clear();
                context.Response.StatusCode = fault is OperationCanceledException ? StatusCodes.Status408RequestTimeout : StatusCodes.Status500InternalServerError;
            }
            if (fault is DiskFullException or not (HttpRequestException or OperationCanceledException or ObjectDisposedException or IOException))
                Log.Error(fault);
        }
        finally
        {
            place.BeginAnew();
        }
    }

    static bool CanHaveBody(HttpRequest request) => request.HttpContext.Features.GetRequiredFeature<IHttpRequestBodyDetectionFeature>().CanHaveBody;

    /// <returns>False for a long call, which is read when there is room for it.</returns>
    static async Task<bool> HasAll(HttpRequest request)
    {
        if (!CanHaveBody(request))
            return true;
        if (request.ContentLength > CallTable.UsualLength)
            return false;
        var body = new MemoryStream((int)request.ContentLength!);
        await request.Body.CopyToAsync(body);
        body.Position = 0;
        request.Body = body;
        return true;
    }

    static void Cut(HttpContext context)
    {
        if (context.Response.HasStarted)
            context.Abort();
        else
            context.Request.BodyReader.CancelPendingRead();
    }

    async Task Hear(HttpContext context)
    {
        var asked = context.Request;
        var place = context.Features.GetRequiredFeature<Connections.Place>();
        bool hasAll = await HasAll(asked);
        string host = InsideServers.Hosts[context.Connection.LocalPort - firstPort];
        using var request = new HttpRequestMessage(new(asked.Method), $"http://{host}{asked.GetEncodedPathAndQuery()}") { Content = new StreamContent(asked.Body) };
        // A long body then goes to its place at once, instead of moving whenever the one so far is full.
        if (asked.ContentLength > CallTable.UsualLength)
            request.Content.Headers.ContentLength = asked.ContentLength;
        foreach (var (name, values) in asked.Headers)
            request.Headers.TryAddWithoutValidation(name, values.AsEnumerable());
        if (await place.Wait(servers.FindCaller(request, context.RequestAborted), hasAll) is { } player)
            await players.Take(player, () => Answer(context, request, hasAll));
        else
            await Answer(context, request, hasAll);
    }

    async Task Answer(HttpContext context, HttpRequestMessage request, bool hasAll)
    {
        var (asked, answer) = (context.Request, context.Response);
        var place = context.Features.GetRequiredFeature<Connections.Place>();
        using var reply = await invoker.SendAsync(request, context.RequestAborted);
        // A refused call may not have been read to its end, and games hear no answer before they have sent all.
        if (!hasAll && !reply.IsSuccessStatusCode)
            await await remains.Take(context.Connection.Id, async () =>
            {
                var reading = asked.Body.CopyToAsync(Stream.Null);
                // Who sends slowly takes no time from the others.
                await Task.WhenAny(reading, Task.Delay(10));
                return reading;
            });
        if (place.IsWanted)
            answer.Headers.Connection = "close";
        // From now on it waits for the game.
        place.Renew();
        answer.StatusCode = (int)reply.StatusCode;
        if (reply.Headers.ETag is { } tag)
            answer.Headers.ETag = tag.Tag;
        answer.ContentLength = reply.Content.Headers.ContentLength ?? 0;
        await Send(reply.Content, answer.Body, place);
    }

    /// <summary>Piece by piece: the next one is only laid ready when the game has read the earlier ones, however slow it is.</summary>
    static async Task Send(HttpContent contents, Stream game, Connections.Place place)
    {
        var piece = new byte[Math.Min(contents.Headers.ContentLength ?? 0, CallTable.UsualLength)];
        await using var source = await contents.ReadAsStreamAsync();
        for (int length; (length = await source.ReadAsync(piece)) > 0;)
        {
            await game.WriteAsync(piece.AsMemory(0, length));
            // When thousands ask for pictures, each takes seconds, and whoever still reads would have to make room.
            place.Renew();
        }
    }

    [GeneratedRegex("^Max open files +([0-9]+)")]
    private static partial Regex FileLimit { get; }
}
