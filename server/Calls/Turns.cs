namespace Tessaron.Server;

using System.Diagnostics;

/// <summary>
/// Lets so many work at the same time. The others wait, without holding up a thread, each caller in a row of its own. The rows take
/// turns, so that nobody has to wait for all that somebody else asks. Whoever hasn't asked for a while comes before a crowd that
/// asks all the time.
/// </summary>
/// <param name="counted">
/// So many turns of a caller count, each for as long as the longest pause: whoever has had some lately still comes before a crowd that
/// had more. With one, only the last turn counts. New callers begin as if they had had all of theirs. So that they don't wait until
/// everybody else has had as many, only some turns are for whoever has rested longest, and the others for whoever has waited longest.
/// </param>
sealed class Turns(int atOnce, int counted = 1)
{
    const int MostRemembered = 10_000;

    /// <summary>One of so many is for whoever has rested longest. That is soon enough for the few who ask now and then.</summary>
    const int TurnsToRested = 4;

    /// <summary>No longer pause counts, or a very large crowd could keep a newcomer waiting for ever.</summary>
    static readonly long longestPause = 600 * Stopwatch.Frequency;

    readonly Lock gate = new();
    readonly Dictionary<string, Queue<Func<Task>>> rows = [];

    /// <summary>Those who wait, by when they have rested from their turns.</summary>
    readonly SortedSet<(long Rested, long Number, string Caller)> callers = [];

    /// <summary>The same in the order in which they came.</summary>
    readonly SortedSet<(long Number, long Rested, string Caller)> arrivals = [];

    /// <summary>When callers have rested from them, by the hash codes of their names, which strangers could make long.</summary>
    readonly Dictionary<int, long> rests = [];

    int free = atOnce;
    long lastNumber, turns;

    public bool IsAwaited
    {
        get
        {
            lock (gate)
                return callers.Count > 0;
        }
    }

    public Task<T> Take<T>(string caller, Func<T> work) => Take(caller, () => Task.FromResult(work()));

    public Task<T> Take<T>(string caller, Func<Task<T>> work) => Take(caller, work, null);

    /// <param name="since">If the caller never had a turn: how long it could have had one, as a timestamp. By default it has just come.</param>
    public Task<T> Take<T>(string caller, Func<Task<T>> work, long? since)
    {
        var outcome = new Outcome<T>();
        if (Add(caller, since, () => outcome.Find(work)))
            _ = Begin();
        return outcome.Await();
    }

    /// <returns>Whether nobody is there who would do it.</returns>
    bool Add(string caller, long? since, Func<Task> work)
    {
        lock (gate)
        {
            if (!rows.TryGetValue(caller, out var row))
            {
                rows.Add(caller, row = []);
                long now = Stopwatch.GetTimestamp();
                Await(caller, Math.Max(now - longestPause, rests.GetValueOrDefault(caller.GetHashCode(), (since ?? now) + (counted - 1) * longestPause)));
            }
            row.Enqueue(work);
            return free > 0 && free-- > 0;
        }
    }

    void Await(string caller, long rest)
    {
        callers.Add((rest, ++lastNumber, caller));
        arrivals.Add((lastNumber, rest, caller));
    }

    /// <summary>Whoever comes first needs no other thread, but mustn't be kept for what others ask meanwhile.</summary>
    async Task Begin()
    {
        if (FindNext() is not { } first)
            return;
        await first().ConfigureAwait(false);
        if (FindNext() is { } next)
            _ = Task.Run(() => WorkOff(next));
    }

    /// <summary>One after the other on the same thread: on a busy machine it takes longer to wake another one than to do the work.</summary>
    async Task WorkOff(Func<Task> first)
    {
        for (var work = first; work != null; work = FindNext())
            await work();
    }

    /// <summary>Null if nobody waits: then there is a free place again.</summary>
    Func<Task>? FindNext()
    {
        lock (gate)
        {
            if (callers.Count == 0)
            {
                free++;
                return null;
            }
            var (rest, number, next) = callers.Min;
            if (counted > 1 && turns++ % TurnsToRested != 0)
                (number, rest, next) = arrivals.Min;
            callers.Remove((rest, number, next));
            arrivals.Remove((number, rest, next));
            if (rests.Count >= MostRemembered)
                rests.Clear();
            rest = rests[next.GetHashCode()] = Math.Min(rest + longestPause, Stopwatch.GetTimestamp() + (counted - 1) * longestPause);
            var row = rows[next];
            var work = row.Dequeue();
            if (row.Count > 0)
                Await(next, rest);
            else
                rows.Remove(next);
            return work;
        }
    }
}
