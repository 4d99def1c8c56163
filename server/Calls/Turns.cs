namespace Tessaron.Server;

/// <summary>
/// Lets so many work at the same time. The others wait, without holding up a thread, each caller in a row of its own. The rows take
/// turns, so that nobody has to wait for all that somebody else asks.
/// </summary>
sealed class Turns(int atOnce)
{
    readonly Lock gate = new();
    readonly Dictionary<string, Queue<TaskCompletionSource>> rows = [];

    /// <summary>Those who wait, in the order in which they come next.</summary>
    readonly Queue<string> callers = [];

    int free = atOnce;

    public Task<T> Take<T>(string caller, Func<T> work) => Take(caller, () => Task.FromResult(work()));

    public async Task<T> Take<T>(string caller, Func<Task<T>> work)
    {
        await Begin(caller);
        try
        {
            return await work();
        }
        finally
        {
            End();
        }
    }

    Task Begin(string caller)
    {
        lock (gate)
        {
            if (free > 0)
            {
                free--;
                return Task.CompletedTask;
            }
            if (!rows.TryGetValue(caller, out var row))
            {
                rows.Add(caller, row = []);
                callers.Enqueue(caller);
            }
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            row.Enqueue(turn);
            return turn.Task;
        }
    }

    void End()
    {
        lock (gate)
        {
            if (!callers.TryDequeue(out string? next))
            {
                free++;
                return;
            }
            var row = rows[next];
            row.Dequeue().SetResult();
            if (row.Count > 0)
                callers.Enqueue(next);
            else
                rows.Remove(next);
        }
    }
}
