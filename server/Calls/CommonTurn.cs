namespace Tessaron.Server;

using System.Diagnostics;

/// <summary>
/// In it everything is answered that needs the file or the tables, one call after the other. Calls come in several kinds, each of
/// which gets as much time as the others, and in each kind callers take turns: no crowd keeps the rest waiting.
/// </summary>
sealed class CommonTurn
{
    readonly Lock gate = new();
    readonly List<Kind> waiting = [];
    bool isTaken;

    /// <summary>What the kind had used that came last. Whatever nobody has long asked for gets no more time for that.</summary>
    long used;

    /// <summary>Their quick ones.</summary>
    public Kind OfPlayers { get; } = new();

    public Kind OfStrangers { get; } = new();

    public async Task<T> Take<T>(Kind kind, Func<T> work)
    {
        if (FindPlace(kind) is { } place)
            await place;
        long start = Stopwatch.GetTimestamp();
        try
        {
            return work();
        }
        finally
        {
            Leave(kind, Stopwatch.GetTimestamp() - start);
        }
    }

    /// <summary>Null if the turn is free.</summary>
    Task? FindPlace(Kind kind)
    {
        lock (gate)
        {
            if (!isTaken)
            {
                isTaken = true;
                return null;
            }
            if (kind.Places.Count == 0)
            {
                kind.Used = Math.Max(kind.Used, used);
                waiting.Add(kind);
            }
            var place = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            kind.Places.Enqueue(place);
            return place.Task;
        }
    }

    void Leave(Kind kind, long time)
    {
        lock (gate)
        {
            kind.Used += time;
            isTaken = waiting.Count > 0;
            if (!isTaken)
                return;
            var next = waiting.MinBy(one => one.Used)!;
            used = next.Used;
            next.Places.Dequeue().SetResult();
            if (next.Places.Count == 0)
                waiting.Remove(next);
        }
    }

    /// <param name="places">So many are read, worked on or ready for their turn.</param>
    public sealed class Kind(int places = Kind.UsualPlaces)
    {
        /// <summary>More would take up memory; with fewer the turn might have to wait for them.</summary>
        public const int UsualPlaces = 4;

        /// <summary>Of all who ask.</summary>
        public Turns Rows { get; } = new(places);

        internal Queue<TaskCompletionSource> Places { get; } = [];
        internal long Used { get; set; }
    }
}
