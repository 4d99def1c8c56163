namespace Tessaron.Engine;

/// <summary>Finds places for many small images in a large one.</summary>
static class AtlasPacker
{
    /// <summary>Fills rows from the top, the highest images first, in an image that comes out nearly square.</summary>
    /// <param name="gap">Pixels kept free round each image.</param>
    /// <returns>The upper left corner of each image, and the size of the whole.</returns>
    public static ((int X, int Y)[] Corners, int Width, int Height) Pack(ReadOnlySpan<(int Width, int Height)> sizes, int gap)
    {
        long area = 1;
        int widest = 1;
        foreach (var (imageWidth, imageHeight) in sizes)
        {
            area += (long)(imageWidth + gap) * (imageHeight + gap);
            widest = Math.Max(widest, imageWidth + gap);
        }
        int width = Math.Max(widest, (int)Math.Sqrt(area * 1.1)) + gap;
        var order = new int[sizes.Length];
        var heights = new int[sizes.Length];
        for (int i = 0; i < order.Length; i++)
            (order[i], heights[i]) = (i, -sizes[i].Height);
        Array.Sort(heights, order);

        var corners = new (int, int)[sizes.Length];
        int x = gap, y = gap, rowHeight = 0;
        foreach (int i in order)
        {
            if (x + sizes[i].Width + gap > width)
                (x, y, rowHeight) = (gap, y + rowHeight + gap, 0);
            corners[i] = (x, y);
            x += sizes[i].Width + gap;
            rowHeight = Math.Max(rowHeight, sizes[i].Height);
        }
        return (corners, width, y + rowHeight + gap);
    }
}
