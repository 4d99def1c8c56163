/*
 * Refreshes the bounds of all layers, then walks the pairs of layers and their colliders; pairs
 * whose bounds come near go to Judge, which drops those that don't count and measures the rest.
 * Touches go into the history, and the meetings of solid pairs also into the list that PushOut
 * works on. Find only adds to these two and moves no body.
 */
namespace Tessaron.Engine;

/// <summary>Finds all pairs of colliders that touch where game code has put them.</summary>
sealed class TouchFinder(ColliderLayer[] layers, PhysicsLayers table, TouchHistory history, List<SolidTouch> solidTouches)
{
    readonly MeetingList meetings = new();

    public void Find()
    {
        foreach (var layer in layers)
            layer.RefreshBounds();
        for (int first = 0; first < layers.Length; first++)
        {
            // Starting at first takes each pair of layers once: of three layers 0-0, 0-1, 0-2,
            // 1-1, 1-2 and 2-2.
            for (int second = first; second < layers.Length; second++)
                if (PhysicsLayers.Has(table.MetBy(first), second))
                    Compare(layers[first], layers[second]);
            Sense(first);
        }
    }

    void Compare(ColliderLayer first, ColliderLayer second)
    {
        // Within one layer, i + 1 keeps a collider from itself and a pair from being judged twice.
        for (int i = 0; i < first.Count; i++)
            Compare(first[i], second, from: first == second ? i + 1 : 0, canPress: true);
    }

    void Compare(PhysicsCollider collider, ColliderLayer others, int from, bool canPress)
    {
        var near = BoundsTest.NearOf(collider.TouchBounds.Grown(PhysicsWorld.ContactOffset));
        var bounds = others.Bounds;
        for (int i = from; i < bounds.Length; i++)
            if (bounds[i].Overlaps(near))
                Judge(collider, others[i], canPress);
    }

    /// <summary>Compares colliders with what they notice beyond the meeting of layers.</summary>
    void Sense(int number)
    {
        for (int i = 0; i < layers[number].Count; i++)
        {
            if (layers[number][i] is not ShapeCollider { SenseMask: not 0 } sensor)
                continue;
            // Layers that meet anyway are left out, or their pairs would enter the history twice:
            // 0b0110 sensed and 0b0010 met leave 0b0100.
            int mask = sensor.SenseMask & ~table.MetBy(number);
            for (int other = 0; other < layers.Length; other++)
                if (PhysicsLayers.Has(mask, other))
                    Compare(sensor, layers[other], from: 0, canPress: false);
        }
    }

    /// <summary>Two that sense each other are one pair, which the earlier one reports.</summary>
    static bool IsSensedBack(PhysicsCollider sensor, PhysicsCollider other) =>
        other is ShapeCollider back && PhysicsLayers.Has(back.SenseMask, sensor.Layer) && back.Number < sensor.Number;

    void Judge(PhysicsCollider a, PhysicsCollider b, bool canPress)
    {
        // Two missing bodies are equal as well, so two colliders without a body never reach the
        // cast below. A sensor that finds itself in its own layer also drops out here.
        if (a.Body == b.Body || IsStatic(a) && IsStatic(b) || a.Ignores(b) || !canPress && IsSensedBack(a, b))
            return;
        var (collider, other) = a is ShapeCollider shape ? (shape, b) : ((ShapeCollider)b, a);
        bool isSolid = canPress && !a.IsTrigger && !b.IsTrigger;
        if (isSolid ? Press(collider, other) : other.Overlaps(collider.Shape))
            history.Add(collider, other, isSolid);
    }

    bool Press(ShapeCollider collider, PhysicsCollider other)
    {
        var body = collider.Body!;
        bool touches = other.Meets(collider.Shape, body.Position - body.LastPosition, meetings);
        // Takes whatever Meets has listed, even if it returned false; PushOut removes meetings
        // without a touch after pushing.
        for (int i = 0; i < meetings.Count; i++)
            solidTouches.Add(new(collider, body, other, other.Body, meetings[i]));
        return touches;
    }

    static bool IsStatic(PhysicsCollider collider) => collider.Body is null or { Kind: BodyKind.Static };
}
