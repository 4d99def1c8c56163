namespace Tessaron.Server;

/// <summary>Finds one answer after the other. All who wait for the same one get it at once, however many they are.</summary>
sealed class SharedAnswers<T>
{
    readonly Turns turn = new(1);

    /// <summary>Those that nobody looks for yet.</summary>
    readonly Dictionary<string, Task<T>> awaited = [];

    public async Task<T> Ask(string question, Func<T> find)
    {
        var answer = await Await(question, find);
        // Thousands may wait, and a single thread would go on with one after the other.
        await Task.Yield();
        return answer;
    }

    Task<T> Await(string question, Func<T> find)
    {
        lock (awaited)
            return awaited.TryGetValue(question, out var known) ? known : awaited[question] = Task.Run(() => turn.Take(question, () =>
            {
                lock (awaited)
                    awaited.Remove(question);
                return find();
            }));
    }
}
