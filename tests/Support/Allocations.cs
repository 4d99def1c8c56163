namespace Tessaron.Tests;

/// <summary>Counts the memory that work asks for.</summary>
static class Allocations
{
    /// <summary>
    /// Bytes that the work takes each time. The runtime takes some itself whenever it compiles code anew,
    /// so the least of a few rounds counts.
    /// </summary>
    public static long InSteady(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 5 && least > 0; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
