/*
 * Drives R3's frame-based operators from the game loop. Reset makes the one instance R3's default
 * provider and empties it; Frame then moves both clocks on before it runs the registered items.
 */
namespace Tessaron.Engine;

using R3;

/// <summary>Runs what streams do once a frame, such as looking whether a value has changed.</summary>
sealed class Streams : FrameProvider
{
    static readonly Streams instance = new();

    readonly List<IFrameRunnerWorkItem> items = [];

    public override long GetFrameCount() => Time.FrameNumber;

    public override void Register(IFrameRunnerWorkItem callback) => items.Add(callback);

    internal static void Reset()
    {
        ObservableSystem.DefaultFrameProvider = instance;
        ObservableSystem.DefaultTimeProvider = GameClock.Scaled;
        ObservableSystem.RegisterUnhandledExceptionHandler(Log.Error);
        instance.items.Clear();
        GameClock.Scaled.Reset();
        GameClock.Unscaled.Reset();
    }

    internal static void Frame()
    {
        GameClock.Scaled.Tick();
        GameClock.Unscaled.Tick();
        instance.RunItems();
    }

    void RunItems()
    {
        // What registers during the run lands behind count and waits for the next frame. With 5
        // items, 2 of them finished and 1 new, RemoveRange(3, 2) moves the newcomer to index 3.
        int count = items.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var item = items[i];
            if (GoesOn(item))
                items[kept++] = item;
        }
        items.RemoveRange(kept, count - kept);
    }

    /// <summary>
    /// A failing item counts as finished.
    /// </summary>
    static bool GoesOn(IFrameRunnerWorkItem item)
    {
        try
        {
            return item.MoveNext(Time.FrameNumber);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            return false;
        }
    }
}
