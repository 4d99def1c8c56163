namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A fresh game on the host without a window. One at a time: such tests stand in the collection "game".</summary>
public sealed class RunningGame : IDisposable
{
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

    public void Dispose() => GameLoop.Stop();
}

[CollectionDefinition("game", DisableParallelization = true)]
public sealed class GameCollection;
