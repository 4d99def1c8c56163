namespace Tessaron.Server;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;

/// <summary>
/// Fetches all who come at once, and keeps them in a row until there is room for them. In that of the system those who hang up would
/// stay: a crowd that only comes and goes would keep it full, and everybody else before the door.
/// </summary>
/// <param name="most">So many wait at each port.</param>
/// <param name="findPlayer">Whose token that is; null for nobody's.</param>
/// <param name="before">So many more the system keeps before the door, if it may, and turns away the others.</param>
sealed class Newcomers(long most, Func<string, string?> findPlayer, int before = 8192) : IConnectionListenerFactory
{
    public ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort)
    {
        try
        {
            var door = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
            door.Listen(before);
            var port = new Port(door, new(most, findPlayer));
            new Thread(port.FetchAll) { IsBackground = true }.Start();
            return new(port);
        }
        catch (SocketException fault) when (fault.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            throw new AddressInUseException(fault.Message, fault);
        }
    }

    sealed class Port(Socket door, WaitingRoom room) : IConnectionListener
    {
        /// <summary>With more before them, the steps of each call would take long.</summary>
        const int MuchWork = 100;

        static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50), breath = TimeSpan.FromMilliseconds(10);

        /// <summary>Of all who have come, also of those who have long left the room.</summary>
        readonly SemaphoreSlim arrivals = new(0);

        readonly SocketConnectionContextFactory connections = new(new() { MaxReadBufferSize = CallTable.UsualLength }, NullLogger.Instance);

        volatile bool isClosed;

        public EndPoint EndPoint { get; } = door.LocalEndPoint!;

        public void FetchAll()
        {
            while (!isClosed)
                try
                {
                    Add(door.Accept());
                    while (room.IsFull())
                        Thread.Sleep(pause);
                }
                catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
                {
                    // The program has as many files as it may, or the door has just been closed.
                    Thread.Sleep(pause);
                }
        }

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken abort)
        {
            while (true)
                if (room.Take(isBusy: ThreadPool.PendingWorkItemCount > MuchWork) is { } next)
                    return connections.Create(next);
                else if (room.HasLongCalls)
                    await Task.Delay(breath, abort);
                else if (isClosed)
                    return null;
                else
                    await arrivals.WaitAsync(abort);
        }

        public ValueTask UnbindAsync(CancellationToken abort)
        {
            isClosed = true;
            door.Dispose();
            arrivals.Release();
            return default;
        }

        public ValueTask DisposeAsync()
        {
            connections.Dispose();
            return UnbindAsync(default);
        }

        void Add(Socket newcomer)
        {
            if (!WaitingRoom.IsThere(newcomer))
                return;
            newcomer.NoDelay = true;
            room.Add(newcomer);
            arrivals.Release();
        }
    }
}
