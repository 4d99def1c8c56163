namespace Tessaron.Engine;

/// <summary>Hands the pointer events of its object to functions. What it has no function for goes on to the objects above.</summary>
public sealed class PointerListener : Component
{
    static readonly int kinds = Enum.GetValues<PointerEventKind>().Length;

    readonly Action<PointerEvent>?[] handlers = new Action<PointerEvent>?[kinds];

    public void Add(PointerEventKind kind, Action<PointerEvent> handler) => handlers[(int)kind] += handler;

    public void Clear() => Array.Clear(handlers);

    internal void Raise(PointerEventKind kind, PointerEvent pointer) => handlers[(int)kind]?.Invoke(pointer);

    /// <summary>Whoever takes one part of a press or a drag takes the whole of it.</summary>
    internal bool Handles(PointerEventKind kind)
    {
        var (first, last) = kind switch
        {
            <= PointerEventKind.Up => (PointerEventKind.Enter, PointerEventKind.Up),
            >= PointerEventKind.PotentialDrag and <= PointerEventKind.EndDrag => (PointerEventKind.PotentialDrag, PointerEventKind.EndDrag),
            _ => (kind, kind),
        };
        for (var each = first; each <= last; each++)
            if (handlers[(int)each] != null)
                return true;
        return false;
    }
}
