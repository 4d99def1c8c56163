namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A fresh game on the host without a window. One at a time: such tests stand in the collection "game".</summary>
public sealed class RunningGame : IDisposable
{
    public RunningGame()
    {
        // Faults that earlier tests left unseen are told when their tasks are collected: not in the middle of this one.
        GC.Collect();
        GC.WaitForPendingFinalizers();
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

    public void Dispose() => GameLoop.Stop();
}

[CollectionDefinition("game", DisableParallelization = true)]
public sealed class GameCollection;
