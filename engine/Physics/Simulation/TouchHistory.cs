namespace Tessaron.Engine;

/// <summary>Compares the touches of a step with those of the step before, and tells what has changed.</summary>
sealed class TouchHistory
{
    readonly record struct Touch(PhysicsCollider First, PhysicsCollider Second, bool IsSolid);

    readonly List<PhysicsEvent> events = [];
    // Sorted by keys made of both numbers.
    ulong[] keys = new ulong[256], lastKeys = new ulong[256];
    Touch[] touches = new Touch[256], lastTouches = new Touch[256];
    int count, lastCount;

    /// <summary>All ends, then beginnings and stays; both in the order in which the colliders were switched on.</summary>
    public IReadOnlyList<PhysicsEvent> Events => events;

    public void Add(PhysicsCollider a, PhysicsCollider b, bool isSolid)
    {
        if (count == keys.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref touches, count * 2);
        }
        if (a.Number > b.Number)
            (a, b) = (b, a);
        keys[count] = (ulong)a.Number << 32 | b.Number;
        touches[count++] = new(a, b, isSolid);
    }

    /// <summary>Ends the step and forgets the one before.</summary>
    public void Compare()
    {
        Array.Sort(keys, touches, 0, count);
        events.Clear();
        for (int last = 0, now = 0; last < lastCount; last++)
            if (!Continues(lastKeys[last], lastTouches[last], keys, touches, count, ref now))
                events.Add(new(PhysicsEventKind.Exit, lastTouches[last].First, lastTouches[last].Second, lastTouches[last].IsSolid));
        for (int now = 0, last = 0; now < count; now++)
        {
            bool isOld = Continues(keys[now], touches[now], lastKeys, lastTouches, lastCount, ref last);
            events.Add(new(isOld ? PhysicsEventKind.Stay : PhysicsEventKind.Enter, touches[now].First, touches[now].Second, touches[now].IsSolid));
        }
        (keys, lastKeys, touches, lastTouches) = (lastKeys, keys, lastTouches, touches);
        (lastCount, count) = (count, 0);
    }

    /// <summary>Whether the other step has the same touch of the same kind; walks on to its place.</summary>
    static bool Continues(ulong key, in Touch touch, ulong[] keys, Touch[] touches, int count, ref int place)
    {
        while (place < count && keys[place] < key)
            place++;
        return place < count && keys[place] == key && touches[place].IsSolid == touch.IsSolid;
    }
}
