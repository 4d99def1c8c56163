namespace Tessaron.Server;

/// <summary>
/// Lets so many work at the same time. The others wait, without holding up a thread, each caller in a row of its own. The rows take
/// turns, so that nobody has to wait for all that somebody else asks.
/// </summary>
sealed class Turns(int atOnce)
{
    readonly Lock gate = new();
    readonly Dictionary<string, Queue<Func<Task>>> rows = [];

    /// <summary>Those who wait, in the order in which they come next.</summary>
    readonly Queue<string> callers = [];

    int free = atOnce;

    public Task<T> Take<T>(string caller, Func<T> work) => Take(caller, () => Task.FromResult(work()));

    public Task<T> Take<T>(string caller, Func<Task<T>> work)
    {
        var end = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        bool isFree = Add(caller, async () =>
        {
            try
            {
                end.SetResult(await work());
            }
            catch (Exception fault)
            {
                end.SetException(fault);
            }
        });
        if (isFree)
            _ = Begin();
        return end.Task;
    }

    /// <returns>Whether nobody is there who would do it.</returns>
    bool Add(string caller, Func<Task> work)
    {
        lock (gate)
        {
            if (!rows.TryGetValue(caller, out var row))
            {
                rows.Add(caller, row = []);
                callers.Enqueue(caller);
            }
            row.Enqueue(work);
            return free > 0 && free-- > 0;
        }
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
            if (!callers.TryDequeue(out string? next))
            {
                free++;
                return null;
            }
            var row = rows[next];
            var work = row.Dequeue();
            if (row.Count > 0)
                callers.Enqueue(next);
            else
                rows.Remove(next);
            return work;
        }
    }
}
