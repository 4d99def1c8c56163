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

    /// <summary>In milliseconds: so long strangers wait in safety for an answer. A crowd that asks what takes long would have all connections.</summary>
    const int StrangersPatience = 8000;

    /// <summary>So often a connection stays because a call has come on it.</summary>
    const int MostStays = 10;

    /// <summary>So many connections of a player are safe while they ask. With only some accounts a crowd would keep all of them.</summary>
    const int MostSafe = 2;

    /// <summary>So many connections can be safe while their games still send.</summary>
    readonly long mostSending = most / 3;

    /// <summary>Those whose last call is the oldest come first.</summary>
    readonly LinkedList<Place> open = [];

    /// <summary>Those whose game waits for an answer. Some of them still send a long call.</summary>
    readonly LinkedList<Place> waiting = [];

    /// <summary>The same for strangers, and while the server finds out who asks.</summary>
    readonly LinkedList<Place> waitingStrangers = [];

    /// <summary>How many safe ones each player has.</summary>
    readonly Dictionary<string, int> safeOf = [];

    /// <summary>How many of them still send. With a thousand accounts a crowd that sends without end would have all connections.</summary>
    int sending;

    /// <summary>Whether there was no room for the last one that came.</summary>
    volatile bool isRushed;

    bool IsFull => open.Count + waiting.Count + waitingStrangers.Count >= most;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken abort) =>
        new Port(this, await sockets.BindAsync(endpoint, abort));

    /// <returns>False if there is no room for it yet.</returns>
    bool TryAdd(ConnectionContext connection)
    {
        Place? oldest = null;
        var place = new Place(this, connection);
        connection.Features.Set(place);
        lock (open)
        {
            isRushed = IsFull && (oldest = FindOldest()) == null;
            if (isRushed)
                return false;
            oldest?.Drop();
            place.Take();
        }
        oldest?.Abort();
        connection.ConnectionClosed.Register(place.Leave);
        return true;
    }

    /// <summary>Null if all others wait, or had no time to ask. When thousands ask, it takes a while until the server looks at a call that has come.</summary>
    Place? FindOldest()
    {
        while (open.First?.Value is { } place && place.IsOlderThan(Patience))
            if (!place.TryStay())
                return place;
        return waitingStrangers.First?.Value is { } stranger && stranger.IsOlderThan(StrangersPatience) ? stranger : null;
    }

    /// <summary>That of a connection among all.</summary>
    public sealed class Place
    {
        readonly Connections all;
        readonly ConnectionContext connection;
        readonly LinkedListNode<Place> node;

        /// <summary>Whose safe connection it is.</summary>
        string? player;

        bool isSending;

        /// <summary>How often it has stayed since its last answer.</summary>
        int stays;

        public Place(Connections all, ConnectionContext connection) => (this.all, this.connection, node) = (all, connection, new(this));

        /// <summary>When it came, or last went to another row.</summary>
        public long Since { get; private set; } = Environment.TickCount64;

        /// <summary>A crowd that kept its connections from call to call would keep others out. Players in safety are no crowd.</summary>
        public bool IsWanted => all.isRushed && player == null;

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

        public bool IsOlderThan(int milliseconds) => Environment.TickCount64 - Since >= milliseconds;

        public void Take() => all.open.AddLast(node);

        /// <summary>Makes room for another one.</summary>
        public void Drop() => node.List!.Remove(node);

        public void Abort() => connection.Abort();

        /// <returns>False if no call has come.</returns>
        public bool TryStay()
        {
            if (stays == MostStays || !HasUnread)
                return false;
            stays++;
            Renew();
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
                Renew();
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
                MoveTo(!isSafe ? all.open : player == null ? all.waitingStrangers : all.waiting);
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

        void MoveTo(LinkedList<Place>? row)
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
