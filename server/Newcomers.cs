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
/// <param name="before">So many more the system keeps before the door, if it may, and turns away the others.</param>
sealed class Newcomers(long most, int before = 8192) : IConnectionListenerFactory
{
    public ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort)
    {
        try
        {
            var door = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
            door.Listen(before);
            var port = new Port(door, most);
            _ = Task.Run(port.FetchAll, CancellationToken.None);
            return new(port);
        }
        catch (SocketException fault) when (fault.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            throw new AddressInUseException(fault.Message, fault);
        }
    }

    sealed class Port(Socket door, long most) : IConnectionListener
    {
        /// <summary>By which Linux knows what we ask of it, and its answer.</summary>
        const int Tcp = 6, State = 11, Established = 1;

        static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);

        /// <summary>The first come first.</summary>
        readonly Queue<Socket> row = [];

        /// <summary>Of all who have come, also of those who have left the row since.</summary>
        readonly SemaphoreSlim arrivals = new(0);

        readonly SocketConnectionContextFactory connections = new(new() { MaxReadBufferSize = CallTable.UsualLength }, NullLogger.Instance);

        volatile bool isClosed;

        public EndPoint EndPoint { get; } = door.LocalEndPoint!;

        public async Task FetchAll()
        {
            while (!isClosed)
                try
                {
                    Add(await door.AcceptAsync());
                    while (IsFull())
                        await Task.Delay(pause);
                }
                catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
                {
                    // The program has as many files as it may, or the door has just been closed.
                    await Task.Delay(pause);
                }
        }

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken abort)
        {
            while (true)
            {
                await arrivals.WaitAsync(abort);
                Socket? first;
                lock (row)
                    row.TryDequeue(out first);
                if (first == null && isClosed)
                    return null;
                if (first != null && IsThere(first))
                    return connections.Create(first);
            }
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
            if (!IsThere(newcomer))
                return;
            newcomer.NoDelay = true;
            lock (row)
                row.Enqueue(newcomer);
            arrivals.Release();
        }

        bool IsFull()
        {
            lock (row)
            {
                if (row.Count < most)
                    return false;
                Socket[] all = [.. row];
                row.Clear();
                foreach (var newcomer in all.Where(IsThere))
                    row.Enqueue(newcomer);
                return row.Count >= most;
            }
        }

        /// <summary>Whoever has hung up is gone, also if there is something left to read.</summary>
        static bool IsThere(Socket newcomer)
        {
            Span<byte> state = [Established];
            if (OperatingSystem.IsLinux())
                newcomer.GetRawSocketOption(Tcp, State, state);
            if (state[0] == Established)
                return true;
            newcomer.Dispose();
            return false;
        }
    }
}
