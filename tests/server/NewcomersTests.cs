namespace Tessaron.Tests;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Tessaron.Server;

public sealed class NewcomersTests
{
    IConnectionListener port = null!;

    /// <summary>They would stay in the row of the system, and keep everybody else out.</summary>
    [Fact]
    public async Task A_crowd_that_hangs_up_at_once_keeps_nobody_from_the_door()
    {
        port = await new Newcomers(most: 2, _ => null, before: 5).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        for (int i = 0; i < 20; i++)
            (await Come()).Close(timeout: 0);
        await AssertIsNext();
    }

    /// <summary>Nobody can see that before the calls are read.</summary>
    [Fact]
    public async Task Whoever_sends_long_calls_and_hangs_up_lets_others_go_before()
    {
        port = await new Newcomers(most: 16, _ => null, before: 5).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        for (int i = 0; i < 20; i++)
            using (var newcomer = await Come())
            {
                newcomer.Blocking = false;
                newcomer.Send(new byte[1_000_000]);
            }
        await AssertIsNext();
    }

    async Task AssertIsNext()
    {
        await using (port)
        {
            using var anna = await Come();
            Assert.Equal(anna.LocalEndPoint, (await port.AcceptAsync())!.RemoteEndPoint);
        }
    }

    async Task<Socket> Come()
    {
        var newcomer = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        await newcomer.ConnectAsync(port.EndPoint).WaitAsync(TimeSpan.FromSeconds(10));
        return newcomer;
    }
}
