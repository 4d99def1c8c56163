namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Runs the game and tells how long its frames take, without the graphics driver.</summary>
static class Frames
{
    /// <summary>Seconds of a frame on a usual display.</summary>
    const double Frame = 1 / 60.0;

    /// <summary>In seconds. What hasn't come by then never does.</summary>
    const double LongestWait = 120;

    /// <summary>As Linux numbers the clocks of a process.</summary>
    const int ThreadClock = 3;

    /// <summary>Seconds and nanoseconds.</summary>
    static readonly long[] processorTime = new long[2];

    static double ProcessorTime
    {
        get
        {
            _ = GetTime(ThreadClock, processorTime);
            return processorTime[0] * 1000.0 + processorTime[1] / 1e6;
        }
    }

    public static string Tell(string what, double value, string unit, double most) =>
        string.Create(CultureInfo.InvariantCulture, $"{what,-44}{value,9:0.##} {unit,-3} (at most {most} {unit})");

    /// <summary>In seconds, as long as a display shows it: no frame is shorter than one of its own.</summary>
    /// <param name="awaited">Names it, should it never come.</param>
    /// <exception cref="TimeoutException"/>
    public static double WaitFor(Func<bool> isDone, [CallerArgumentExpression(nameof(isDone))] string awaited = "") => Watch(isDone, awaited).Seconds;

    /// <summary>The same with the slowest frame meanwhile that showed the game, in milliseconds of this thread's processor time.</summary>
    /// <inheritdoc cref="WaitFor"/>
    public static (double Seconds, double Slowest) Watch(Func<bool> isDone, [CallerArgumentExpression(nameof(isDone))] string awaited = "")
    {
        double seconds = 0, slowest = 0;
        while (!isDone())
        {
            long start = Stopwatch.GetTimestamp();
            bool isCovered = Director.I is { Fade.IsClosed: true };
            double frame = Measure(GameLoop.RunFrame);
            if (!isCovered)
                slowest = Math.Max(slowest, frame);
            seconds += Math.Max(Frame, Stopwatch.GetElapsedTime(start).TotalSeconds);
            if (seconds > LongestWait)
                throw new TimeoutException($"The game never came to this: {awaited}");
        }
        return (seconds, slowest);
    }

    /// <summary>The slowest of so many, in milliseconds of this thread's processor time: what else the machine does isn't counted.</summary>
    public static double Slowest(int count)
    {
        double slowest = 0;
        for (int frame = 0; frame < count; frame++)
            slowest = Math.Max(slowest, Measure(GameLoop.RunFrame));
        return slowest;
    }

    /// <summary>In milliseconds of this thread's processor time.</summary>
    public static double Measure(Action work)
    {
        double start = ProcessorTime;
        work();
        return ProcessorTime - start;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, [Out] long[] time);
}
