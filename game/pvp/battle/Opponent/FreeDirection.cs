namespace Tessaron.Pvp.Input;

using Tessaron.Engine;

/// <summary>Finds the widest gap between directions that are blocked. All angles are degrees, counter-clockwise.</summary>
sealed class FreeDirection
{
    static readonly Comparison<(float Start, float End)> earlierFirst = static (a, b) => a.Start.CompareTo(b.Start);

    readonly List<(float Start, float End)> blocked = [];

    public void Clear() => blocked.Clear();

    public void Block(float angle) => Block(angle, angle);

    /// <param name="end">Past 360 when it reaches over the right.</param>
    public void Block(float start, float end) => blocked.Add((start, end));

    /// <summary>The middle of the gap; to the right when there is none.</summary>
    public float Find()
    {
        StableSort.Sort(blocked, earlierFirst);
        for (int i = 0; i < blocked.Count;)
            if (!MergeNext(i))
                i++;
        float widest = 0, angle = 0;
        for (int i = 0; i < blocked.Count; i++)
        {
            bool isLast = i == blocked.Count - 1;
            float from = isLast ? blocked[i].End - 360 : blocked[i].End, to = isLast ? blocked[0].Start : blocked[i + 1].Start;
            if (to - from > widest)
                (widest, angle) = (to - from, (from + to) * 0.5f);
        }
        return angle;
    }

    /// <summary>Of two that overlap one is left; the smaller one, if it lies inside the other.</summary>
    bool MergeNext(int index)
    {
        var (start, end) = blocked[index];
        int next = index + 1;
        while (next < blocked.Count && !Overlaps(blocked[next], 0) && !Overlaps(blocked[next], 360))
            next++;
        if (next == blocked.Count)
            return false;
        var found = blocked[next];
        if (Overlaps(found, 0) && found.End >= end)
            blocked[index] = (start, found.End);
        else if (Overlaps(found, 360))
            blocked[index] = (Math.Min(start + 360, found.Start), Math.Min(end + 360, found.End));
        else
            next = index;
        blocked.RemoveAt(next);
        return true;

        bool Overlaps((float Start, float End) other, float turn) => other.End >= start + turn && other.Start <= end + turn;
    }
}
