/*
 * Feeds FrameBeat with uneven measured times and the length of the screen's beat, and checks that
 * the times it returns are even, yet add up to the real ones.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public sealed class FrameBeatTests
{
    [Fact]
    public void Frames_come_evenly_and_no_time_is_lost()
    {
        const double shown = 1 / 59.94, beat = 1 / 60.0;
        var frames = new FrameBeat();
        double real = 0, told = 0, shortest = 1, longest = 0;
        for (int i = 0; i < 5000; i++)
        {
            // Each frame is measured up to 2 ms early or late.
            double next = (i + 1) * shown + Math.Sin(i * 1.7) * 0.002;
            double seconds = frames.Next(next - real, beat);
            real = next;
            told += seconds;
            // The first frames are left out, to let the beat settle.
            if (i > 100)
                (shortest, longest) = (Math.Min(shortest, seconds), Math.Max(longest, seconds));
        }
        Assert.InRange(longest - shortest, 0, 0.0003);
        // The beat is about 0.017 ms shorter than a real frame. Returning it unchanged would lose
        // some 83 ms over 5000 frames.
        Assert.InRange(real - told, -0.004, 0.004);
    }

    [Fact]
    public void A_frame_that_takes_long_counts_in_full()
    {
        var frames = new FrameBeat();
        Assert.Equal(0.9, frames.Next(0.9, 1 / 60.0), 3);
    }
}
