namespace Tessaron.Tests;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using Tessaron.Server;

public sealed class NewcomersTests
{
    /// <summary>They would stay in the row of the system, and keep everybody else out.</summary>
    [Fact]
    public async Task A_crowd_that_hangs_up_at_once_keeps_nobody_from_the_door()
    {
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions { Backlog = 5 }), NullLoggerFactory.Instance);
        await using var port = await new Newcomers(sockets, most: 2).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        for (int i = 0; i < 20; i++)
            (await Come()).Close(timeout: 0);
        using var anna = await Come();
        Assert.Equal(anna.LocalEndPoint, (await port.AcceptAsync())!.RemoteEndPoint);

        async Task<Socket> Come()
        {
            var newcomer = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            await newcomer.ConnectAsync(port.EndPoint).WaitAsync(TimeSpan.FromSeconds(10));
            return newcomer;
        }
    }
}
