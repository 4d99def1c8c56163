namespace Tessaron.Engine;

/// <summary>Finds places for images on a page that fills up from the top.</summary>
sealed class Skyline(int width, int height)
{
    /// <summary>From the left: where a step begins, and how far down the page is taken there.</summary>
    readonly List<(int X, int Y)> steps = [(0, 0)];

    /// <summary>The highest free place of this size, which is taken from now on; null when there is none.</summary>
    public (int X, int Y)? Take(int placeWidth, int placeHeight)
    {
        int best = -1, bestY = height - placeHeight + 1;
        for (int i = 0; i < steps.Count && steps[i].X + placeWidth <= width; i++)
            if (FreeFrom(i, placeWidth, bestY) is var y && y < bestY)
                (best, bestY) = (i, y);
        if (best < 0)
            return null;
        int x = steps[best].X, end = x + placeWidth, after = best;
        while (after < steps.Count && steps[after].X < end)
            after++;
        int lastY = steps[after - 1].Y;
        steps.RemoveRange(best, after - best);
        if (end < (best < steps.Count ? steps[best].X : width))
            steps.Insert(best, (end, lastY));
        steps.Insert(best, (x, bestY + placeHeight));
        return (x, bestY);
    }

    /// <summary>How far down the page is taken on the whole width from a step on; anything from the limit on means too far.</summary>
    int FreeFrom(int step, int placeWidth, int limit)
    {
        int end = steps[step].X + placeWidth, y = 0;
        for (int i = step; i < steps.Count && steps[i].X < end && y < limit; i++)
            y = Math.Max(y, steps[i].Y);
        return y;
    }
}
