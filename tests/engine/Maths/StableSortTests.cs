/*
 * Checks a sort against LINQ's OrderBy, which is stable, for lengths from none to a thousand. A
 * second sort of the same items then has to leave the thread's count of allocated bytes unchanged.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class StableSortTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(16)]
    [InlineData(17)]
    [InlineData(1000)]
    public void Keeps_the_order_of_equals_and_allocates_nothing(int count)
    {
        var random = new RandomGenerator(count);
        // Only 20 keys, so long lists are full of equals, and the index tells them apart.
        var items = Enumerable.Range(0, count).Select(i => (Key: random.Range(0, 20), Index: i)).ToList();
        var expected = items.OrderBy(item => item.Key).ToList();
        var copy = items.ToArray();
        // Made before the measuring, since creating a delegate may allocate.
        Comparison<(int Key, int Index)> byKey = (a, b) => a.Key.CompareTo(b.Key);

        StableSort.Sort(items, byKey);
        Assert.Equal(expected, items);

        long before = GC.GetAllocatedBytesForCurrentThread();
        StableSort.Sort(copy, byKey);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
