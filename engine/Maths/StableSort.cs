/*
 * Sorts spans and lists by a merge sort that leaves runs of up to 16 items to an insertion sort.
 * The public methods end in the span version, which rents one buffer and shares it down the whole
 * recursion, as each merge needs it only after both halves are sorted.
 */
namespace Tessaron.Engine;

using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>Sorts in place, keeps the order of equals and allocates nothing in steady play.</summary>
public static class StableSort
{
    const int ShortRun = 16;

    /// <summary>
    /// The span lies over the list's own array, so the comparison must not add or remove items.
    /// </summary>
    public static void Sort<T>(List<T> items, Comparison<T> comparison) => Sort(CollectionsMarshal.AsSpan(items), comparison);

    public static void Sort<T>(Span<T> items, Comparison<T> comparison)
    {
        if (items.Length <= ShortRun)
        {
            SortByInsertion(items, comparison);
            return;
        }
        // Half is enough, since only left halves are copied out: 17 items need room for 8.
        var buffer = ArrayPool<T>.Shared.Rent(items.Length / 2);
        SortByMerging(items, buffer, comparison);
        ArrayPool<T>.Shared.Return(buffer, RuntimeHelpers.IsReferenceOrContainsReferences<T>());
    }

    static void SortByInsertion<T>(Span<T> items, Comparison<T> comparison)
    {
        for (int i = 1; i < items.Length; i++)
        {
            var item = items[i];
            int place = i;
            // Only strictly greater items move up, so equals keep their order.
            for (; place > 0 && comparison(items[place - 1], item) > 0; place--)
                items[place] = items[place - 1];
            items[place] = item;
        }
    }

    static void SortByMerging<T>(Span<T> items, Span<T> buffer, Comparison<T> comparison)
    {
        if (items.Length <= ShortRun)
        {
            SortByInsertion(items, comparison);
            return;
        }
        int middle = items.Length / 2;
        SortByMerging(items[..middle], buffer, comparison);
        SortByMerging(items[middle..], buffer, comparison);
        // The halves already follow each other, so there is nothing to merge.
        if (comparison(items[middle - 1], items[middle]) <= 0)
            return;

        var left = buffer[..middle];
        items[..middle].CopyTo(left);
        // Once the left half is used up, what remains of the right one already stands in its
        // place. On a tie the left item goes first.
        int next = 0, right = middle;
        for (int place = 0; next < left.Length; place++)
            items[place] = right < items.Length && comparison(left[next], items[right]) > 0 ? items[right++] : left[next++];
    }
}
