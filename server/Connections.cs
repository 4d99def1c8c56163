namespace Tessaron.Server;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

/// <summary>
/// Each connection is an open file, and a program that has as many as the system allows ends at once. So there are only so many:
/// for a new one the one goes that has asked nothing for the longest time, but none that waits for an answer. A game whose idle
/// connection is gone opens another.
/// </summary>
/// <param name="sockets">Where they come from.</param>
sealed class Connections(IConnectionListenerFactory sockets, long most) : IConnectionListenerFactory
{
    /// <summary>In milliseconds: so long each connection has to ask something.</summary>
    const int Patience = 3000;

    /// <summary>So often a connection stays because a call has come on it.</summary>
    const int MostStays = 10;

    /// <summary>So many connections of a player are safe while they ask. With only some accounts a crowd would keep all of them.</summary>
    const int MostSafe = 2;

    /// <summary>So many connections can be safe while their games still send.</summary>
    readonly long mostSending = most / 3;

    /// <summary>Those whose last call is the oldest come first.</summary>
    readonly LinkedList<ConnectionContext> open = [];

    /// <summary>Those whose game waits for an answer. Some of them still send a long call.</summary>
    readonly LinkedList<ConnectionContext> waiting = [];

    /// <summary>How many safe ones each player has.</summary>
    readonly Dictionary<string, int> safeOf = [];

    /// <summary>How many of them still send. With a thousand accounts a crowd that sends without end would have all connections.</summary>
    int sending;

    /// <summary>Whether there was no room for the last one that came.</summary>
    volatile bool isRushed;

    bool IsFull => open.Count + waiting.Count >= most;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort) =>
        new Port(this, await sockets.BindAsync(endpoint, abort));

    /// <returns>False if there is no room for it yet.</returns>
    bool TryAdd(ConnectionContext connection)
    {
        ConnectionContext? oldest = null;
        var place = new Place(this, connection);
        connection.Features.Set(place);
        lock (open)
        {
            if (IsFull)
            {
                oldest = FindOldest();
                if (isRushed = oldest == null)
                    return false;
                open.RemoveFirst();
            }
            else
                isRushed = false;
            place.Take();
        }
        oldest?.Abort();
        connection.ConnectionClosed.Register(place.Leave);
        return true;
    }

    /// <summary>Null if all others wait, or had no time to ask. When thousands ask, it takes a while until the server looks at a call that has come.</summary>
    ConnectionContext? FindOldest()
    {
        while (open.First?.Value.Features.Get<Place>() is { HadTime: true } place)
            if (!place.TryStay())
                return open.First.Value;
        return null;
    }

    /// <summary>That of a connection among all.</summary>
    public sealed class Place(Connections all, ConnectionContext connection)
    {
        readonly LinkedListNode<ConnectionContext> node = new(connection);

        /// <summary>Whose safe connection it is.</summary>
        string? player;

        bool isSending;

        /// <summary>How often it has stayed since its last answer.</summary>
        int stays;

        /// <summary>When it came, or last went to another row.</summary>
        public long Since { get; private set; } = Environment.TickCount64;

        /// <summary>A crowd that kept its connections from call to call would keep others out. Players in safety are no crowd.</summary>
        public bool IsWanted => all.isRushed && player == null;

        public bool HadTime => Environment.TickCount64 - Since >= Patience;

        bool HasUnread
        {
            get
            {
                try
                {
                    return connection.Features.Get<IConnectionSocketFeature>()?.Socket.Available > 0;
                }
                catch (Exception fault) when (fault is ObjectDisposedException or SocketException)
                {
                    return false;
                }
            }
        }

        public void Take() => all.open.AddLast(node);

        /// <returns>False if no call has come.</returns>
        public bool TryStay()
        {
            if (stays == MostStays || !HasUnread)
                return false;
            stays++;
            MoveTo(all.open);
            return true;
        }

        /// <summary>A call begins to come, or its game takes more of the answer.</summary>
        public void Renew() => MoveTo(all.open);

        /// <summary>A call has been answered, and the next one may have come.</summary>
        public void BeginAnew()
        {
            stays = 0;
            Renew();
        }

        /// <summary>A call has come. Among thousands of strangers it can take seconds to find out whose it is.</summary>
        /// <param name="hasAll">False if the game still sends. A player's long call is read when there is room for it, which can take a while.</param>
        /// <returns>Whose it is.</returns>
        public async Task<string?> Wait(Task<string?> caller, bool hasAll)
        {
            Wait(null);
            string? found = await caller;
            if (hasAll || found != null)
                Wait(found, hasAll);
            else
                MoveTo(all.open);
            return found;
        }

        /// <summary>A call has come.</summary>
        /// <param name="caller">Whose it is; null for a stranger.</param>
        /// <param name="hasAll">False if the game still sends.</param>
        public void Wait(string? caller, bool hasAll = true)
        {
            lock (all.open)
            {
                if (node.List == null)
                    return;
                // What comes now belongs to this call.
                stays = MostStays;
                if (caller != null && caller != player)
                    GiveTo(all.safeOf.GetValueOrDefault(caller) < MostSafe ? caller : null);
                bool isSafe = (caller == null || player != null) && (hasAll || all.sending < all.mostSending);
                MoveTo(isSafe ? all.waiting : all.open);
                if (isSafe && !hasAll)
                {
                    isSending = true;
                    all.sending++;
                }
            }
        }

        public void Leave()
        {
            lock (all.open)
            {
                MoveTo(null);
                GiveTo(null);
            }
        }

        void GiveTo(string? other)
        {
            if (player != null && --all.safeOf[player] == 0)
                all.safeOf.Remove(player);
            player = other;
            if (player != null)
                all.safeOf[player] = all.safeOf.GetValueOrDefault(player) + 1;
        }

        void MoveTo(LinkedList<ConnectionContext>? row)
        {
            lock (all.open)
            {
                if (node.List == null)
                    return;
                node.List.Remove(node);
                row?.AddLast(node);
                Since = Environment.TickCount64;
                if (isSending)
                    all.sending--;
                isSending = false;
            }
        }
    }

    sealed class Port(Connections connections, IConnectionListener port) : IConnectionListener
    {
        public EndPoint EndPoint => port.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken abort)
        {
            var connection = await port.AcceptAsync(abort);
            // A crowd that opens one after the other would leave nobody time to ask.
            while (connection != null && !connections.TryAdd(connection))
                await Task.Delay(10, abort);
            return connection;
        }

        public ValueTask UnbindAsync(CancellationToken abort) => port.UnbindAsync(abort);

        public ValueTask DisposeAsync() => port.DisposeAsync();
    }
}
