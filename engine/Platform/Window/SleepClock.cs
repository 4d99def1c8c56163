namespace Tessaron.Engine;

using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>Tells for how long the machine has slept. Meanwhile the usual clocks stand still, except on Windows; the player's day doesn't.</summary>
static partial class SleepClock
{
    /// <summary>Counts the seconds since the start of the machine, with those in which it slept. macOS and Linux number it differently.</summary>
    static readonly int sinceBoot = OperatingSystem.IsMacOS() ? 4 : 7;

    /// <summary>In all, on a scale of its own: only differences mean something. The two clocks are read one after the other, so a trembling remains.</summary>
    public static double Seconds =>
        !OperatingSystem.IsWindows() && GetTime(sinceBoot, out var time) == 0
            ? time.Seconds + time.Nanoseconds / 1e9 - Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency
            : 0;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
