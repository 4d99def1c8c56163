/*
 * Resets twenty connections to a listening port as soon as they are made, then checks that the
 * next caller is the one the port hands out.
 */
namespace Tessaron.Tests;

using System.Net;
using System.Net.Sockets;
using Tessaron.Server;

public sealed class NewcomersTests
{
    /// <summary>They would stay in the row of the system, and keep everybody else out.</summary>
    [Fact]
    public async Task A_crowd_that_hangs_up_at_once_keeps_nobody_from_the_door()
    {
        await using var port = await new Newcomers(most: 2, _ => null, before: 5).BindAsync(new IPEndPoint(IPAddress.Loopback, 0), default);
        // A timeout of zero resets the connection instead of closing it in order. Twenty is well
        // above both numbers given, 2 and 5.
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
