namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Cuts any simple polygon into convex pieces, each given by the numbers of its corners. Keeps its memory for the next polygon.</summary>
sealed class ConvexSplit
{
    /// <summary>A corner may be pushed in by a hair and the piece still counts as convex.</summary>
    const float Slack = 1e-6f;

    readonly List<int> rest = [];
    readonly List<int> corners = [];
    readonly List<int> starts = [0];

    /// <summary>The corners of all pieces, anti-clockwise, piece by piece.</summary>
    public IReadOnlyList<int> Corners => corners;

    /// <summary>Where in <see cref="Corners"/> each piece starts, and at last where all end.</summary>
    public IReadOnlyList<int> Starts => starts;

    public int PointCount { get; private set; }

    public void Split(ReadOnlySpan<Vector2> outline)
    {
        PointCount = outline.Length;
        corners.Clear();
        starts.Clear();
        starts.Add(0);
        ListAntiClockwise(outline);
        while (!IsConvex(outline, rest, 0, rest.Count) && FindLargestEar(outline, out int start, out int count))
            CutOff(outline, start, count);
        corners.AddRange(rest);
        if (rest.Count > 0)
            starts.Add(corners.Count);
    }

    /// <summary>Whether the same cuts serve for an outline whose points have moved.</summary>
    public bool Fits(ReadOnlySpan<Vector2> outline)
    {
        for (int piece = 0; piece + 1 < starts.Count; piece++)
            if (!IsConvex(outline, corners, starts[piece], starts[piece + 1] - starts[piece]))
                return false;
        return true;
    }

    void ListAntiClockwise(ReadOnlySpan<Vector2> outline)
    {
        rest.Clear();
        for (int i = 0; i < outline.Length; i++)
            rest.Add(i);
        if (Area(outline, rest, 0) < 0)
            rest.Reverse();
    }

    /// <summary>An ear is a run of corners that can be cut off as a convex piece.</summary>
    bool FindLargestEar(ReadOnlySpan<Vector2> outline, out int start, out int count)
    {
        (start, count) = (0, 0);
        for (int from = 0; from < rest.Count; from++)
            for (int length = 3; length < rest.Count && IsEar(outline, from, length); length++)
                if (length > count)
                    (start, count) = (from, length);
        return count > 0;
    }

    bool IsEar(ReadOnlySpan<Vector2> outline, int start, int count)
    {
        if (!IsConvex(outline, rest, start, count))
            return false;
        for (int i = count; i < rest.Count; i++)
            if (IsWithin(outline, rest, start, count, outline[rest[(start + i) % rest.Count]], slack: 0))
                return false;
        return true;
    }

    /// <summary>Its first and last corner stay for the rest. One without an area is dropped.</summary>
    void CutOff(ReadOnlySpan<Vector2> outline, int start, int count)
    {
        int first = corners.Count;
        for (int i = 0; i < count; i++)
            corners.Add(rest[(start + i) % rest.Count]);
        for (int i = first + 1; i < corners.Count - 1; i++)
            rest.Remove(corners[i]);
        if (Area(outline, corners, first) > Slack)
            starts.Add(corners.Count);
        else
            corners.RemoveRange(first, count);
    }

    static float Area(ReadOnlySpan<Vector2> outline, List<int> numbers, int start)
    {
        float area = 0;
        for (int i = start + 1; i + 1 < numbers.Count; i++)
            area += Cross(outline[numbers[i]] - outline[numbers[start]], outline[numbers[i + 1]] - outline[numbers[start]]) * 0.5f;
        return area;
    }

    /// <summary>Every corner lies on the inner side of every side. The run may pass the end of the list.</summary>
    static bool IsConvex(ReadOnlySpan<Vector2> outline, List<int> numbers, int start, int count)
    {
        for (int i = 0; i < count; i++)
            if (!IsWithin(outline, numbers, start, count, outline[numbers[(start + i) % numbers.Count]], Slack))
                return false;
        return true;
    }

    static bool IsWithin(ReadOnlySpan<Vector2> outline, List<int> numbers, int start, int count, Vector2 point, float slack)
    {
        var corner = outline[numbers[(start + count - 1) % numbers.Count]];
        for (int i = 0; i < count; i++)
        {
            var next = outline[numbers[(start + i) % numbers.Count]];
            if (Cross(next - corner, point - corner) < -slack)
                return false;
            corner = next;
        }
        return true;
    }
}
