namespace Tessaron.Server;

/// <summary>Lets so many work at the same time. The others wait in a row, without holding up a thread.</summary>
sealed class Turns(int atOnce)
{
    readonly SemaphoreSlim free = new(atOnce);

    public Task<T> Take<T>(Func<T> work) => Take(() => Task.FromResult(work()));

    public async Task<T> Take<T>(Func<Task<T>> work)
    {
        await free.WaitAsync();
        try
        {
            return await work();
        }
        finally
        {
            free.Release();
        }
    }
}
