namespace Tessaron.Server;

/// <summary>
/// What somebody waits for while others do the work. They go on in the row that all threads work off: each thread also has a row of
/// its own, which waits for seconds while a crowd keeps all of them busy.
/// </summary>
sealed class Outcome<T>
{
    readonly TaskCompletionSource<T> end = new();

    public Task<T> Task => end.Task;

    public async Task Find(Func<Task<T>> work)
    {
        try
        {
            var result = await work();
            GoOn(() => end.SetResult(result));
        }
        catch (Exception fault)
        {
            GoOn(() => end.SetException(fault));
        }
    }

    static void GoOn(Action next) => ThreadPool.UnsafeQueueUserWorkItem(next => next(), next, preferLocal: false);
}
