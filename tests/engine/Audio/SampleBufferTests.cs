/*
 * Checks that the memory of long sample buffers leaves the process again when eight threads build
 * theirs at the same time. Each thread takes, lengthens and fills a buffer twice, and the working
 * set afterwards is held against the one before.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>Runs alone, so that nobody else takes memory meanwhile.</summary>
[Collection("game")]
public class SampleBufferTests
{
    [Fact]
    public void Music_leaves_no_memory_with_the_threads_that_made_it()
    {
        const int Makers = 8, Pieces = 2, Samples = 7_000_000;
        long before = Environment.WorkingSet;

        using var together = new Barrier(Makers);
        Thread[] makers = [.. Enumerable.Range(0, Makers).Select(_ => new Thread(Make))];
        Array.ForEach(makers, maker => maker.Start());
        Array.ForEach(makers, maker => maker.Join());

        Assert.InRange(Environment.WorkingSet - before, long.MinValue, 100_000_000);

        void Make()
        {
            for (int piece = 0; piece < Pieces; piece++)
            {
                using var side = new SampleBuffer(Samples);
                side.Lengthen(Samples);
                side.Samples.Fill(1);
                // Waiting here, before the buffer is disposed, has eight filled buffers in use at
                // once.
                together.SignalAndWait();
            }
        }
    }
}
