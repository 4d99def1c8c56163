namespace Tessaron.Server;

/// <summary>
/// What somebody waits for while others do the work. They go on in the row that all threads work off: each thread also has a row of
/// its own, which waits for seconds while a crowd keeps all of them busy.
/// </summary>
sealed class Outcome<T>
{
    readonly TaskCompletionSource<T> end = new();
    bool isAwaited;

    public async Task Find(Func<Task<T>> work)
    {
        try
        {
            var result = await work();
            End(() => end.SetResult(result));
        }
        catch (Exception fault)
        {
            End(() => end.SetException(fault));
        }
    }

    public Task<T> Await()
    {
        lock (end)
            isAwaited = true;
        return end.Task;
    }

    /// <summary>On this thread if nobody waits yet: then it is there at once.</summary>
    void End(Action set)
    {
        lock (end)
            if (!isAwaited)
            {
                set();
                return;
            }
        ThreadPool.UnsafeQueueUserWorkItem(set => set(), set, preferLocal: false);
    }
}
