namespace Tessaron.Tests;

using System.Runtime.CompilerServices;
using Tessaron.Engine;

/// <summary>
/// A test class whose constructor fails after starting a game leaves the runner's thread in the game's hands,
/// where the runner would wait for a next frame for ever. This lets it go on and report the failure.
/// </summary>
static class StuckRunner
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    [ModuleInitializer]
    internal static void Watch() => new Thread(SetFree) { IsBackground = true, Name = nameof(StuckRunner) }.Start();

    static void SetFree()
    {
        while (true)
        {
            long frame = Time.FrameNumber;
            bool wasWaiting = MainThread.HasWork;
            Thread.Sleep(patience);
            if (wasWaiting && MainThread.HasWork && Time.FrameNumber == frame)
                MainThread.Run();
        }
    }
}
