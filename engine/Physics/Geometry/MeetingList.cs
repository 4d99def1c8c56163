/*
 * Keeps one meeting for each direction of surface: Add joins a new one into the first whose normal
 * is nearly the same, and lists it on its own otherwise.
 */
namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>The surfaces that one collider meets. Parts of the same surface are joined, so that seams can't be felt.</summary>
sealed class MeetingList
{
    readonly List<Meeting> meetings = [];

    public int Count => meetings.Count;
    public Meeting this[int number] => meetings[number];

    public Meeting Deepest
    {
        get
        {
            // Needs at least one meeting, as an empty list throws here; of equal depths the first
            // in the list wins.
            var deepest = meetings[0];
            foreach (var meeting in meetings)
                if (meeting.Depth > deepest.Depth)
                    deepest = meeting;
            return deepest;
        }
    }

    public void Clear() => meetings.Clear();

    public void Add(in Meeting meeting)
    {
        for (int i = 0; i < meetings.Count; i++)
        {
            if (Dot(meetings[i].Normal, meeting.Normal) < 0.9999f)
                continue;
            meetings[i] = Join(meetings[i], meeting);
            return;
        }
        meetings.Add(meeting);
    }

    static Meeting Join(in Meeting a, in Meeting b)
    {
        // Surfaces at different heights can't become one line, so only the deeper counts.
        if (MathF.Abs(a.Depth - b.Depth) > PhysicsWorld.ContactOffset)
            return a.Depth > b.Depth ? a : b;
        // With a normal of (0, 1) this is (-1, 0), so First moves right and Last left.
        var along = Along(a.Normal);
        return new(a.Normal, MathF.Max(a.Depth, b.Depth), Farther(a.First, b.First, -along), Farther(a.Last, b.Last, along));
    }

    static Vector2 Farther(Vector2 a, Vector2 b, Vector2 direction) => Dot(b - a, direction) > 0 ? b : a;
}
