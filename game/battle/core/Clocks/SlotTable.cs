namespace Tessaron.Battle;

/// <summary>
/// A few values by who gave them. A new one takes the place that was left last, otherwise it comes to the end: the order in
/// which factors are multiplied, which decides the last bit of a replay. Lists of such pairs would have to be compiled in the
/// middle of a fight, at the first stop: machine code of the framework's collections is there only for its own types.
/// </summary>
public sealed class SlotTable<TValue>
{
    readonly List<int> left = [];
    Slot[] slots = new Slot[4];
    int end;

    public int Count => end - left.Count;

    public TValue this[object source]
    {
        set
        {
            int slot = IndexOf(source);
            if (slot < 0)
                slot = TakeFree();
            slots[slot] = new(source, value);
        }
    }

    public bool Remove(object source)
    {
        int slot = IndexOf(source);
        if (slot < 0)
            return false;
        slots[slot] = default;
        left.Add(slot);
        return true;
    }

    public void Clear()
    {
        Array.Clear(slots);
        left.Clear();
        end = 0;
    }

    public Enumerator GetEnumerator() => new(this);

    int TakeFree()
    {
        if (left.Count > 0)
        {
            int last = left[^1];
            left.RemoveAt(left.Count - 1);
            return last;
        }
        if (end == slots.Length)
            Array.Resize(ref slots, end * 2);
        return end++;
    }

    int IndexOf(object source)
    {
        for (int i = 0; i < end; i++)
            if (slots[i].Source is { } known && known.Equals(source))
                return i;
        return -1;
    }

    public readonly struct Slot(object source, TValue value)
    {
        /// <summary>Null only where nobody stands any more.</summary>
        public readonly object Source = source;

        public readonly TValue Value = value;

        public void Deconstruct(out object source, out TValue value) => (source, value) = (Source, Value);
    }

    public struct Enumerator
    {
        readonly SlotTable<TValue> table;
        int slot = -1;

        internal Enumerator(SlotTable<TValue> table) => this.table = table;

        public readonly Slot Current => table.slots[slot];

        public bool MoveNext()
        {
            while (++slot < table.end)
                if (table.slots[slot].Source != null)
                    return true;
            return false;
        }
    }
}
