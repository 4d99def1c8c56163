namespace Tessaron.Server;

using System.Net;
using Microsoft.AspNetCore.Connections;

/// <summary>
/// Each connection is an open file, and a program that has as many as the system allows ends at once. So there are only so many:
/// for a new one the one goes that has asked nothing for the longest time. A game whose idle connection is gone opens another.
/// </summary>
/// <param name="sockets">Where they come from.</param>
sealed class Connections(IConnectionListenerFactory sockets, long most) : IConnectionListenerFactory
{
    /// <summary>Those whose last call is the oldest come first.</summary>
    readonly LinkedList<ConnectionContext> open = [];

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort) =>
        new Port(this, await sockets.BindAsync(endpoint, abort));

    void Add(ConnectionContext connection)
    {
        ConnectionContext? oldest = null;
        var place = new Place(open, connection);
        connection.Features.Set(place);
        lock (open)
        {
            if (open.Count >= most)
            {
                oldest = open.First!.Value;
                open.RemoveFirst();
            }
            place.Take();
        }
        oldest?.Abort();
        connection.ConnectionClosed.Register(place.Leave);
    }

    /// <summary>That of a connection among all.</summary>
    public sealed class Place(LinkedList<ConnectionContext> open, ConnectionContext connection)
    {
        readonly LinkedListNode<ConnectionContext> node = new(connection);

        public void Take() => open.AddLast(node);

        /// <summary>A call has come.</summary>
        public void Renew()
        {
            lock (open)
                if (node.List != null)
                {
                    open.Remove(node);
                    open.AddLast(node);
                }
        }

        public void Leave()
        {
            lock (open)
                if (node.List != null)
                    open.Remove(node);
        }
    }

    sealed class Port(Connections connections, IConnectionListener port) : IConnectionListener
    {
        public EndPoint EndPoint => port.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken abort)
        {
            var connection = await port.AcceptAsync(abort);
            if (connection != null)
                connections.Add(connection);
            return connection;
        }

        public ValueTask UnbindAsync(CancellationToken abort) => port.UnbindAsync(abort);

        public ValueTask DisposeAsync() => port.DisposeAsync();
    }
}
