namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Short lists that show all of something at once: the first row is the pattern for all others, which stay for the next time.</summary>
static class CopiedRows
{
    /// <summary>Shows each item in a row of its own and hides what is left over.</summary>
    public static void Show<TRow, TItem>(this List<TRow> rows, IReadOnlyList<TItem> items, Action<TRow, TItem> fill) where TRow : Component
    {
        while (rows.Count < items.Count)
            rows.Add(rows[0].Object.Copy(rows[0].Object.Parent).Get<TRow>()!);
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].Object.IsActiveSelf = i < items.Count;
            if (i < items.Count)
                fill(rows[i], items[i]);
        }
    }
}
