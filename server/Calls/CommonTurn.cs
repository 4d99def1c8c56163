namespace Tessaron.Server;

using System.Diagnostics;

/// <summary>
/// In it everything is answered that needs the file or the tables, one call after the other. Calls come in several kinds, each of
/// which gets its share of the time, and in each kind callers take turns: no crowd keeps the rest waiting.
/// </summary>
sealed class CommonTurn
{
    readonly Lock gate = new();
    readonly List<Kind> waiting = [];
    bool isTaken;

    /// <summary>What the kind had used, for its share, that came last. Whatever nobody has long asked for gets no more time for that.</summary>
    long used;

    /// <summary>By any kind, for its share.</summary>
    long mostUsed;

    /// <summary>Their quick ones.</summary>
    public Kind OfPlayers { get; } = new(Kind.QuickPlaces, Kind.PlayersShare, counted: 1);

    public Kind OfStrangers { get; } = new(Kind.QuickPlaces, counted: 1);

    /// <summary>To find out who asks: before that players wait among strangers.</summary>
    public Kind OfUnknown { get; } = new(Kind.QuickPlaces, Kind.PlayersShare, counted: 1);

    public Task<T> Take<T>(Kind kind, Func<T> work)
    {
        var outcome = new Outcome<T>();
        if (Add(kind, Do) && WorkOn(kind, Do) is { } next)
            _ = Task.Run(() => WorkOff(next));
        return outcome.Await();

        void Do() => _ = outcome.Find(() => Task.FromResult(work()));
    }

    /// <returns>Whether the turn is free: then it is taken now.</returns>
    bool Add(Kind kind, Action work)
    {
        lock (gate)
        {
            if (!isTaken)
                return isTaken = true;
            if (kind.Ready.Count == 0)
            {
                kind.Used = Math.Max(kind.Used, used);
                waiting.Add(kind);
            }
            kind.Ready.Enqueue(work);
            return false;
        }
    }

    /// <summary>One after the other on the same thread: on a busy machine it takes longer to wake another one than to do the work.</summary>
    void WorkOff(Kind first)
    {
        for (var kind = first; kind != null;)
        {
            Action work;
            lock (gate)
            {
                work = kind.Ready.Dequeue();
                if (kind.Ready.Count == 0)
                    waiting.Remove(kind);
            }
            kind = WorkOn(kind, work);
        }
    }

    /// <returns>The kind that comes next; null if nobody waits: then the turn is free.</returns>
    Kind? WorkOn(Kind kind, Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        lock (gate)
        {
            kind.Used = Math.Max(kind.Used, used) + (Stopwatch.GetTimestamp() - start) / kind.Share;
            mostUsed = Math.Max(mostUsed, kind.Used);
            var next = waiting.MinBy(one => one.Used);
            isTaken = next != null;
            // What a kind does while nobody waits takes time from nobody, and it doesn't have to wait for that later.
            used = next?.Used ?? mostUsed;
            return next;
        }
    }

    /// <param name="places">So many are read, worked on or ready for their turn.</param>
    /// <param name="share">So many times as much time it gets as another kind.</param>
    /// <param name="counted">Of the turns that a caller has had.</param>
    public sealed class Kind(int places = Kind.UsualPlaces, int share = 1, int counted = Kind.SomeTurns)
    {
        /// <summary>More would take up memory; with fewer the turn might have to wait for them.</summary>
        public const int UsualPlaces = 4;

        /// <summary>For what is small: on a busy machine it takes a while until the next ones are ready.</summary>
        public const int QuickPlaces = 96;

        /// <summary>Of what players need, while strangers ask all that they can.</summary>
        public const int PlayersShare = 2;

        /// <summary>For what takes long: only a crowd needs it all the time.</summary>
        public const int SomeTurns = 10;

        /// <summary>Of all who ask.</summary>
        public Turns Rows { get; } = new(places, counted);

        internal int Share => share;
        internal Queue<Action> Ready { get; } = [];
        internal long Used { get; set; }
    }
}
