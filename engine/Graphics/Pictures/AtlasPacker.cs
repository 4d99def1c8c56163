namespace Tessaron.Engine;

/// <summary>Finds places for many small images in a large one.</summary>
static class AtlasPacker
{
    /// <summary>So many widths are tried, each wider by the same share: a few large images fit only some of them well.</summary>
    const int Tries = 12;
    const float Wider = 0.04f;

    /// <summary>The highest images come first. Of several ways the one with the shortest sides is taken, since devices limit these.</summary>
    /// <param name="gap">Pixels kept free round each image.</param>
    /// <returns>The upper left corner of each image, and the size of the whole.</returns>
    public static ((int X, int Y)[] Corners, int Width, int Height) Pack((int Width, int Height)[] sizes, int gap)
    {
        double side = Math.Sqrt(sizes.Sum(size => (double)(size.Width + gap) * (size.Height + gap)));
        int widest = sizes.Select(size => size.Width + gap).Append(1).Max();
        int[] order = [.. Enumerable.Range(0, sizes.Length).OrderByDescending(i => sizes[i].Height)];
        return Enumerable.Range(0, Tries)
            .Select(i => Pack(sizes, order, gap, Math.Max(widest, (int)(side * (1 + i * Wider)))))
            .MinBy(packed => (Math.Max(packed.Width, packed.Height), Math.Min(packed.Width, packed.Height)));
    }

    static ((int X, int Y)[] Corners, int Width, int Height) Pack((int Width, int Height)[] sizes, int[] order, int gap, int width)
    {
        var skyline = new Skyline(width, int.MaxValue);
        var corners = new (int X, int Y)[sizes.Length];
        int right = 0, bottom = 0;
        foreach (int i in order)
        {
            var (x, y) = skyline.Take(sizes[i].Width + gap, sizes[i].Height + gap)!.Value;
            corners[i] = (x + gap, y + gap);
            right = Math.Max(right, x + gap + sizes[i].Width);
            bottom = Math.Max(bottom, y + gap + sizes[i].Height);
        }
        return (corners, right + gap, bottom + gap);
    }
}
