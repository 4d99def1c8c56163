namespace Tessaron.Server;

using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Where newcomers wait for a connection, the first come first. But whoever sends a long call lets the others go before: a crowd may
/// have sent thousands of those and hung up, which can't be seen before they are read. Among these players take turns.
/// </summary>
/// <param name="most">So many wait.</param>
/// <param name="findPlayer">Whose token that is; null for nobody's.</param>
sealed partial class WaitingRoom(long most, Func<string, string?> findPlayer)
{
    /// <summary>By which Linux knows what we ask of it, and its answer.</summary>
    const int Tcp = 6, State = 11, Established = 1;

    /// <summary>In bytes. The system takes in more than that before it would hear that somebody has hung up.</summary>
    const int Long = 8 * 1024;

    /// <summary>One of so many turns is for long calls.</summary>
    const int TurnsToLong = 4;

    /// <summary>In milliseconds: so often one goes even if the server is busy, or it might wait for ever.</summary>
    const int LongestPause = 50;

    /// <summary>So many long calls of a player wait, however many there are.</summary>
    const int MostSafe = 2;

    const int MostRemembered = 10_000;

    /// <summary>In bytes, with the token.</summary>
    const int Head = 2 * 1024;

    readonly Lock gate = new();
    readonly Queue<Socket> row = [];

    /// <summary>Of each player; those of all strangers are under "".</summary>
    readonly Dictionary<string, Queue<Socket>> longCalls = [];

    /// <summary>When the last long call of each player went.</summary>
    readonly Dictionary<string, long> lastTurns = [];

    int longCount, turns;
    long lastLong = Environment.TickCount64;

    long MostLong => most / 8;

    public void Add(Socket newcomer)
    {
        lock (gate)
            row.Enqueue(newcomer);
    }

    /// <summary>Whether somebody waits with a long call.</summary>
    public bool HasLongCalls
    {
        get
        {
            lock (gate)
                return longCount > 0;
        }
    }

    /// <param name="isBusy">Whether the server has enough to do without a long call.</param>
    /// <returns>Null if nobody is there whose turn it is.</returns>
    public Socket? Take(bool isBusy)
    {
        lock (gate)
        {
            bool isLongsTurn = isBusy ? Environment.TickCount64 - lastLong >= LongestPause : ++turns % TurnsToLong == 0;
            if (isLongsTurn && TakeLong() is { } patient)
                return patient;
            while (row.TryDequeue(out var first))
                if (IsThere(first))
                {
                    if (first.Available < Long)
                        return first;
                    AddLong(first);
                }
            return isBusy ? null : TakeLong();
        }
    }

    /// <summary>Whether there is no room for another one, even without those who have hung up.</summary>
    public bool IsFull()
    {
        lock (gate)
        {
            if (row.Count + longCount < most)
                return false;
            Socket[] all = [.. row];
            row.Clear();
            foreach (var newcomer in all.Where(IsThere))
                if (newcomer.Available < Long)
                    row.Enqueue(newcomer);
                else
                    AddLong(newcomer);
            return row.Count + longCount >= most;
        }
    }

    /// <summary>Whoever has hung up is gone, also if there is something left to read.</summary>
    public static bool IsThere(Socket newcomer)
    {
        Span<byte> state = [Established];
        if (OperatingSystem.IsLinux())
            newcomer.GetRawSocketOption(Tcp, State, state);
        if (state[0] == Established)
            return true;
        newcomer.Dispose();
        return false;
    }

    /// <summary>Turns it away if there are too many.</summary>
    void AddLong(Socket newcomer)
    {
        string player = FindPlayer(newcomer);
        var others = longCalls.GetValueOrDefault(player) ?? [];
        if (longCount >= (others.Count < MostSafe ? MostLong * 2 : MostLong))
        {
            newcomer.Dispose();
            return;
        }
        others.Enqueue(newcomer);
        longCalls[player] = others;
        longCount++;
    }

    /// <summary>Of the player who has gone without for the longest time.</summary>
    Socket? TakeLong()
    {
        while (longCount > 0)
        {
            var (player, newcomers) = longCalls.MinBy(one => lastTurns.GetValueOrDefault(one.Key));
            var first = newcomers.Dequeue();
            longCount--;
            if (newcomers.Count == 0)
                longCalls.Remove(player);
            if (!IsThere(first))
                continue;
            if (lastTurns.Count >= MostRemembered)
                lastTurns.Clear();
            lastLong = lastTurns[player] = Environment.TickCount64;
            return first;
        }
        return null;
    }

    /// <summary>Without taking anything away from the call.</summary>
    string FindPlayer(Socket newcomer)
    {
        Span<byte> head = stackalloc byte[Head];
        int length = newcomer.Receive(head, SocketFlags.Peek, out _);
        return Token.Match(Encoding.Latin1.GetString(head[..length])) is { Success: true } found ? findPlayer(found.Groups[1].Value) ?? "" : "";
    }

    [GeneratedRegex("^Auth: *([^\\r]+)\r", RegexOptions.Multiline | RegexOptions.IgnoreCase)]
    private static partial Regex Token { get; }
}
