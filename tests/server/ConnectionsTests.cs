namespace Tessaron.Tests;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Tessaron.Server;

public sealed class ConnectionsTests
{
    [Fact]
    public async Task Whoever_waits_for_an_answer_stays_when_a_crowd_comes()
    {
        var port = await new Connections(new Sockets(), most: 2).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var anna = (Connection)(await port.AcceptAsync())!;
        anna.Features.Get<Connections.Place>()!.Wait(null);
        var idle = (Connection)(await port.AcceptAsync())!;
        await port.AcceptAsync();
        Assert.Equal((false, true), (anna.IsAborted, idle.IsAborted));
    }

    /// <summary>Else thousands who ask for what takes long would keep everybody out for minutes.</summary>
    [Fact]
    public async Task Strangers_wait_for_an_answer_for_some_time()
    {
        var port = await new Connections(new Sockets(), most: 1).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var eve = (Connection)(await port.AcceptAsync())!;
        eve.Features.Get<Connections.Place>()!.Wait(null);
        await port.AcceptAsync().AsTask().WaitAsync(TimeSpan.FromSeconds(20));
        Assert.True(eve.IsAborted);
    }

    /// <summary>
    /// When thousands ask, it takes seconds until the server reads a call, and its game would hear that nothing works. But a crowd that
    /// sends more calls and takes no answer would keep everybody out.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Nobody_has_to_go_whose_call_has_come_but_isnt_read_yet(bool isAnswered)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var game = new TcpClient();
        await game.ConnectAsync((IPEndPoint)listener.LocalEndpoint);
        using var line = await listener.AcceptSocketAsync();
        await game.GetStream().WriteAsync(new byte[1]);
        var port = await new Connections(new Sockets(), most: 2).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var anna = (Connection)(await port.AcceptAsync())!;
        anna.Features.Set<IConnectionSocketFeature>(new Line(line));
        if (isAnswered)
        {
            anna.Features.Get<Connections.Place>()!.Wait(null);
            anna.Features.Get<Connections.Place>()!.Renew();
        }
        var idle = (Connection)(await port.AcceptAsync())!;
        await port.AcceptAsync();
        Assert.Equal((isAnswered, !isAnswered), (anna.IsAborted, idle.IsAborted));
    }

    /// <summary>Else the first call after a login would fail whenever thousands of strangers ask.</summary>
    [Fact]
    public async Task Nobody_has_to_go_while_the_server_finds_out_who_asks()
    {
        var port = await new Connections(new Sockets(), most: 2).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var anna = (Connection)(await port.AcceptAsync())!;
        var found = new TaskCompletionSource<string?>();
        var waiting = anna.Features.Get<Connections.Place>()!.Wait(found.Task, hasAll: true);
        await port.AcceptAsync();
        await port.AcceptAsync();
        found.SetResult("Anna");
        await waiting;
        Assert.False(anna.IsAborted);
    }

    /// <summary>
    /// It is read when there is room for it. Else no backup would arrive while thousands of strangers ask for pictures. But a thousand
    /// players who send without end mustn't have all connections.
    /// </summary>
    [Fact]
    public async Task Some_of_those_who_send_long_calls_stay_when_a_crowd_comes()
    {
        var port = await new Connections(new Sockets(), most: 6).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var players = new List<Connection>();
        for (int i = 0; i < 6; i++)
        {
            players.Add((Connection)(await port.AcceptAsync())!);
            await players[i].Features.Get<Connections.Place>()!.Wait(Task.FromResult<string?>($"{i}"), hasAll: false);
        }
        for (int i = 0; i < 4; i++)
            await port.AcceptAsync();
        Assert.Equal([false, false, true, true, true, true], players.Select(player => player.IsAborted));
    }

    /// <summary>With a hundred accounts nobody else would get in for half a minute.</summary>
    [Fact]
    public async Task Whoever_has_many_calls_wait_makes_room_with_all_but_some()
    {
        var port = await new Connections(new Sockets(), most: 4).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var calls = new List<Connection>();
        foreach (string player in new[] { "Eve", "Eve", "Eve", "Anna" })
        {
            calls.Add((Connection)(await port.AcceptAsync())!);
            await calls[^1].Features.Get<Connections.Place>()!.Wait(Task.FromResult<string?>(player), hasAll: true);
        }
        await port.AcceptAsync();
        Assert.Equal([false, false, true, false], calls.Select(call => call.IsAborted));
    }

    /// <summary>Else thousands of strangers who ask once a second would keep out everybody else, or one player with thousands of connections.</summary>
    [Fact]
    public async Task Whoever_asks_all_the_time_makes_room_when_there_is_none()
    {
        string?[] callers = [null, "Anna", "Eve", "Eve", "Eve"];
        var port = await new Connections(new Sockets(), most: callers.Length).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var places = new List<Connections.Place>();
        foreach (string? caller in callers)
        {
            places.Add((await port.AcceptAsync())!.Features.Get<Connections.Place>()!);
            places[^1].Wait(caller);
            places[^1].Renew();
        }
        Assert.DoesNotContain(places, place => place.IsWanted);
        _ = port.AcceptAsync();
        Assert.Equal([true, false, false, false, true], places.Select(place => place.IsWanted));
    }

    /// <summary>The server may have waited for the newcomers since there was still room for them.</summary>
    [Fact]
    public async Task Newcomers_leave_everybody_time_to_ask()
    {
        var coming = new TaskCompletionSource();
        var port = await new Connections(new Sockets(coming.Task), most: 1).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        var (first, second) = (port.AcceptAsync(), port.AcceptAsync());
        coming.SetResult();
        Assert.InRange(Math.Abs(SinceOf(await first) - SinceOf(await second)), 1000, long.MaxValue);

        static long SinceOf(ConnectionContext? connection) => connection!.Features.Get<Connections.Place>()!.Since;
    }

    /// <param name="coming">When the first ones come; by default at once.</param>
    sealed class Sockets(Task? coming = null) : IConnectionListenerFactory, IConnectionListener
    {
        public EndPoint EndPoint => new IPEndPoint(IPAddress.Loopback, 0);

        public ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort) => new(this);

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken abort)
        {
            await (coming ?? Task.CompletedTask);
            return new Connection();
        }

        public ValueTask UnbindAsync(CancellationToken abort) => default;

        public ValueTask DisposeAsync() => default;
    }

    sealed record Line(Socket Socket) : IConnectionSocketFeature;

    sealed class Connection : DefaultConnectionContext
    {
        public bool IsAborted { get; private set; }

        public override void Abort(ConnectionAbortedException reason) => IsAborted = true;
    }
}
