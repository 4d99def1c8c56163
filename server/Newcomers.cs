namespace Tessaron.Server;

using System.Net;
using Microsoft.AspNetCore.Connections;

/// <summary>
/// Fetches all who come at once, and keeps them in a row until there is room for them. Whoever hangs up leaves it, but would stay in
/// that of the system: a crowd that only comes and goes would keep it full, and everybody else before the door.
/// </summary>
/// <param name="sockets">Where they come from.</param>
/// <param name="most">So many wait here, whatever port they come to. The system keeps the others.</param>
sealed class Newcomers(IConnectionListenerFactory sockets, long most) : IConnectionListenerFactory
{
    /// <summary>How many wait.</summary>
    long count;

    bool IsFull => Interlocked.Read(ref count) >= most;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort)
    {
        var port = new Port(this, await sockets.BindAsync(endpoint, abort));
        _ = Task.Run(port.FetchAll, CancellationToken.None);
        return port;
    }

    sealed class Port(Newcomers all, IConnectionListener port) : IConnectionListener
    {
        /// <summary>The first come first.</summary>
        readonly LinkedList<ConnectionContext> row = [];

        /// <summary>Of all who have come, also of those who have left the row since.</summary>
        readonly SemaphoreSlim arrivals = new(0);

        bool isClosed;

        public EndPoint EndPoint => port.EndPoint;

        public async Task FetchAll()
        {
            while (await port.AcceptAsync() is { } newcomer)
            {
                Add(newcomer);
                while (all.IsFull)
                    await Task.Delay(10);
            }
            isClosed = true;
            arrivals.Release();
        }

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken abort)
        {
            while (true)
            {
                await arrivals.WaitAsync(abort);
                if (Take() is { } first)
                    return first;
                if (isClosed)
                    return null;
            }
        }

        public ValueTask UnbindAsync(CancellationToken abort) => port.UnbindAsync(abort);

        public ValueTask DisposeAsync() => port.DisposeAsync();

        void Add(ConnectionContext newcomer)
        {
            LinkedListNode<ConnectionContext> place;
            lock (row)
                place = row.AddLast(newcomer);
            Interlocked.Increment(ref all.count);
            newcomer.ConnectionClosed.Register(() => Take(place)?.DisposeAsync());
            arrivals.Release();
        }

        /// <param name="place">By default the first one.</param>
        /// <returns>Null if nobody is there any more.</returns>
        ConnectionContext? Take(LinkedListNode<ConnectionContext>? place = null)
        {
            lock (row)
            {
                place ??= row.First;
                if (place?.List == null)
                    return null;
                row.Remove(place);
            }
            Interlocked.Decrement(ref all.count);
            return place.Value;
        }
    }
}
