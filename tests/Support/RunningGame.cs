namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A fresh game on the host without a window. One at a time: such tests stand in the collection "game".</summary>
public sealed class RunningGame : IDisposable
{
    readonly SynchronizationContext? outside = SynchronizationContext.Current;

    public RunningGame()
    {
        Log.ResetErrors();
        GameLoop.Start(Host);
    }

    public HeadlessHost Host { get; } = new();

    public void Run(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            GameLoop.RunFrame();
    }

    /// <summary>Runs until the work is done, and gives its result.</summary>
    public T Finish<T>(Task<T> work)
    {
        for (int frame = 0; !work.IsCompleted; frame++)
            if (frame < 1000)
                Run();
            else
                throw new TimeoutException("The work doesn't end.");
        return work.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        // A server that is still answering needs its folder, which may go next.
        Background.Deliver(Host.WaitsForBackground);
        GameLoop.Stop();
        // What the test awaits from now on would wait for a next frame.
        SynchronizationContext.SetSynchronizationContext(outside);
    }
}

[CollectionDefinition("game", DisableParallelization = true)]
public sealed class GameCollection : IClassFixture<GameCollection.TidyStart>
{
    /// <summary>Faults that earlier classes left unseen are told when their tasks are collected: not in the middle of this one.</summary>
    public sealed class TidyStart
    {
        public TidyStart()
        {
            // An empty game holds nothing of the last one.
            new RunningGame().Dispose();
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
    }
}
