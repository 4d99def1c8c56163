namespace Tessaron.Battle;

/// <summary>
/// A few values by who gave them. A new one takes the place that was left last, otherwise it comes to the end: the order in
/// which factors are multiplied, which decides the last bit of a replay.
/// </summary>
public sealed class SlotTable<TValue>
{
    readonly List<(object? Source, TValue Value)> slots = [];
    readonly Stack<int> left = new();

    public int Count => slots.Count - left.Count;

    public TValue this[object source]
    {
        set
        {
            int slot = IndexOf(source);
            if (slot >= 0 || left.TryPop(out slot))
                slots[slot] = (source, value);
            else
                slots.Add((source, value));
        }
    }

    public bool Remove(object source)
    {
        int slot = IndexOf(source);
        if (slot < 0)
            return false;
        slots[slot] = default;
        left.Push(slot);
        return true;
    }

    public void Clear()
    {
        slots.Clear();
        left.Clear();
    }

    public Enumerator GetEnumerator() => new(slots);

    int IndexOf(object source)
    {
        for (int i = 0; i < slots.Count; i++)
            if (slots[i].Source is { } known && known.Equals(source))
                return i;
        return -1;
    }

    public struct Enumerator
    {
        readonly List<(object? Source, TValue Value)> slots;
        int slot = -1;

        internal Enumerator(List<(object?, TValue)> slots) => this.slots = slots;

        public readonly (object Source, TValue Value) Current => (slots[slot].Source!, slots[slot].Value);

        public bool MoveNext()
        {
            while (++slot < slots.Count)
                if (slots[slot].Source != null)
                    return true;
            return false;
        }
    }
}
