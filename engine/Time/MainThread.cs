namespace Tessaron.Engine;

using System.Collections.Concurrent;

/// <summary>Brings work back to the thread that runs the game; awaited code goes on here, too.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> queue = new();
    static readonly MainThread context = new();
    static Thread? thread;

    MainThread() { }

    public static bool IsHere => Thread.CurrentThread == thread;

    internal static bool HasWork => !queue.IsEmpty;

    /// <summary>Runs the action at the start of the next frame.</summary>
    public static void Post(Action action) => queue.Enqueue((static state => ((Action)state!)(), action));

    /// <summary>Ends at the start of the next frame.</summary>
    public static Task NextFrame()
    {
        var next = new TaskCompletionSource();
        Post(next.SetResult);
        return next.Task;
    }

    public override void Post(SendOrPostCallback work, object? state) => queue.Enqueue((work, state));

    public override void Send(SendOrPostCallback work, object? state)
    {
        if (IsHere)
            work(state);
        else
            throw new NotSupportedException("Nobody may wait for the main thread: post instead.");
    }

    internal static void Adopt()
    {
        thread = Thread.CurrentThread;
        queue.Clear();
        SetSynchronizationContext(context);
    }

    /// <summary>What is still to do was for a game that has ended.</summary>
    internal static void Leave() => queue.Clear();

    /// <summary>Only what was there at the beginning: work that posts itself again waits for the next frame.</summary>
    internal static void Run()
    {
        for (int left = queue.Count; left > 0 && queue.TryDequeue(out var item); left--)
            Guard.Run(item, static i => i.Work(i.State));
    }
}
