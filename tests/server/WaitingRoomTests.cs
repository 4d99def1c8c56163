namespace Tessaron.Tests;

using System.Net;
using System.Net.Sockets;
using System.Text;
using Tessaron.Server;

/// <summary>Eve calls from many places, sends more than the system takes in, and hangs up: nobody can see that before the calls are read.</summary>
public sealed class WaitingRoomTests : IDisposable
{
    const int Long = 1_000_000, Crowd = 20;

    readonly TcpListener door = new(IPAddress.Loopback, 0);
    readonly WaitingRoom room = new(most: 16, token => token);

    public WaitingRoomTests() => door.Start();

    public void Dispose() => door.Dispose();

    [Fact]
    public void Short_calls_go_before_long_ones()
    {
        for (int i = 0; i < Crowd; i++)
            Come("Eve", Long).Dispose();
        using var anna = Come("Anna", 10);
        Assert.False(room.IsFull());
        Assert.Equal(anna.LocalEndPoint, room.Take(isBusy: false)!.RemoteEndPoint);
    }

    [Fact]
    public void A_crowd_takes_no_other_players_place_for_a_long_call()
    {
        for (int i = 0; i < Crowd; i++)
            Come("Eve", Long).Dispose();
        room.IsFull();
        using var anna = Come("Anna", Long);
        var heard = new List<EndPoint?>();
        while (room.Take(isBusy: false) is { } next)
            heard.Add(next.RemoteEndPoint);
        Assert.Contains(anna.LocalEndPoint, heard);
    }

    /// <summary>While the server is busy only one goes now and then, and a crowd that never ends its calls would always stand before.</summary>
    [Fact]
    public void Players_take_turns_with_long_calls()
    {
        using Socket eve = Come("Eve", Long), other = Come("Eve", Long), anna = Come("Anna", Long);
        Assert.Equal([eve.LocalEndPoint, anna.LocalEndPoint, other.LocalEndPoint], Enumerable.Range(0, 3).Select(_ => room.Take(isBusy: false)!.RemoteEndPoint));
    }

    Socket Come(string player, int length)
    {
        var game = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        game.Connect(door.LocalEndpoint);
        game.Blocking = false;
        game.Send(Encoding.ASCII.GetBytes($"POST / HTTP/1.1\r\nAuth: {player}\r\nContent-Length: {length}\r\n\r\n{new string('x', length)}"));
        room.Add(door.AcceptSocket());
        return game;
    }
}
