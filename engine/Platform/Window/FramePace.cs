namespace Tessaron.Engine;

using System.Diagnostics;
using static SDL.SDL3;

/// <summary>Keeps frames from coming faster than the display shows them, also where the driver doesn't wait for it.</summary>
sealed class FramePace
{
    /// <summary>Shorter naps aren't told from the trembling of two clocks.</summary>
    const double ShortestSleep = 1;

    readonly FrameBeat beat = new();
    double slept = SleepClock.Seconds;
    long last = Stopwatch.GetTimestamp();
    long due;

    /// <summary>Waits until the next frame is due; tells the seconds since the last one.</summary>
    /// <param name="framesPerSecond">Of the display; 0 where it isn't known.</param>
    public double Next(float framesPerSecond)
    {
        double seconds = 1 / (framesPerSecond > 0 ? framesPerSecond : 60);
        // A little faster than the display, so that the driver sets the beat wherever it can.
        long shortest = (long)(0.97 * seconds * Stopwatch.Frequency);
        // The runtime's own naps last whole milliseconds.
        for (long left; (left = due - Stopwatch.GetTimestamp()) > 0;)
            SDL_DelayNS((ulong)(left * 1e9 / Stopwatch.Frequency));
        long now = Stopwatch.GetTimestamp();
        due = Math.Max(due, now - shortest) + shortest;
        double elapsed = (now - last) / (double)Stopwatch.Frequency;
        last = now;
        return beat.Next(elapsed, seconds) + WakeUp();
    }

    /// <summary>The seconds that the machine has slept through since the last frame.</summary>
    double WakeUp()
    {
        double nap = SleepClock.Seconds - slept;
        if (nap < ShortestSleep)
            return 0;
        slept += nap;
        return nap;
    }
}
