namespace Tessaron.Server;

/// <summary>Lets each caller do so much at the same time, however many others there are. The rest waits without holding up a thread.</summary>
sealed class TurnsOfEach(int atOnce)
{
    readonly Dictionary<string, Own> callers = [];

    public Task Take(string caller, Func<Task> work) => Take(caller, async () =>
    {
        await work();
        return true;
    });

    public async Task<T> Take<T>(string caller, Func<Task<T>> work)
    {
        Own? own;
        lock (callers)
        {
            if (!callers.TryGetValue(caller, out own))
                callers.Add(caller, own = new(new(atOnce)));
            own.Count++;
        }
        try
        {
            return await own.Turns.Take(caller, work);
        }
        finally
        {
            lock (callers)
                if (--own.Count == 0)
                    callers.Remove(caller);
        }
    }

    sealed record Own(Turns Turns)
    {
        /// <summary>Of all that is done or waits.</summary>
        public int Count;
    }
}
