namespace Tessaron.Engine;

/// <summary>The present colliders of one layer in the order of their numbers, so that no result hangs on how they came there.</summary>
sealed class ColliderLayer
{
    readonly List<PhysicsCollider> colliders = [];
    BoundsTest[] bounds = [];

    public int Count => colliders.Count;
    public PhysicsCollider this[int place] => colliders[place];

    /// <summary>Where each collider could be touched when the step looked last: side by side, for quick comparing.</summary>
    public ReadOnlySpan<BoundsTest> Bounds => bounds.AsSpan(0, colliders.Count);

    public void Add(PhysicsCollider collider) => colliders.Insert(PlaceOf(collider.Number), collider);

    public void Remove(PhysicsCollider collider) => colliders.RemoveAt(PlaceOf(collider.Number));

    public void RefreshBounds()
    {
        if (bounds.Length < colliders.Count)
            bounds = new BoundsTest[colliders.Capacity];
        for (int i = 0; i < colliders.Count; i++)
            bounds[i] = new(colliders[i].TouchBounds);
    }

    int PlaceOf(uint number)
    {
        int low = 0, high = colliders.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (colliders[middle].Number < number)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}
