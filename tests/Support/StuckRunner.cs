namespace Tessaron.Tests;

using System.Runtime.CompilerServices;
using Tessaron.Engine;

/// <summary>
/// A test class whose constructor fails after starting a game leaves the runner's thread in the game's hands,
/// where the runner would wait for a next frame for ever. This lets it go on and report the failure. A game that waits for itself
/// goes on as well, which players' games don't: <see cref="RunningGame"/> tells.
/// </summary>
static class StuckRunner
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// <summary>How often somebody was stuck.</summary>
    public static int Count { get; private set; }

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
            {
                Count++;
                MainThread.Run();
            }
        }
    }
}
