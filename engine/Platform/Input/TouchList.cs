namespace Tessaron.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// The touches of a frame. Each begins or ends at most once a frame, so that nobody misses a quick tap. One that begins stands
/// where it went down and moves from the next frame on, so that nobody misses a quick swipe.
/// </summary>
sealed class TouchList
{
    readonly List<Touch> touches = [];
    /// <summary>Those of which something has to wait for the next frame: what follows waits, too.</summary>
    readonly List<int> late = [];

    public ReadOnlySpan<Touch> Current => CollectionsMarshal.AsSpan(touches);

    public bool HasHeld
    {
        get
        {
            foreach (var touch in touches)
                if (!touch.IsOver)
                    return true;
            return false;
        }
    }

    public bool Has(TouchPhase phase)
    {
        foreach (var touch in touches)
            if (touch.Phase == phase)
                return true;
        return false;
    }

    public void BeginFrame()
    {
        late.Clear();
        touches.RemoveAll(static touch => touch.IsOver);
        foreach (ref var touch in CollectionsMarshal.AsSpan(touches))
            touch = touch with { Phase = TouchPhase.Held };
    }

    public void Clear() => touches.Clear();

    public void CancelAll() => Cancel(from: 0);

    public void CancelAllButFirst() => Cancel(from: 1);

    /// <summary>False when it has to wait for the next frame.</summary>
    public bool Apply(in InputEvent happened, bool severalTouches)
    {
        if (late.Contains(happened.Id))
            return false;
        int index = IndexOf(happened.Id);
        bool isApplied = happened.Phase == TouchPhase.Began ? Begin(happened, index, severalTouches) : Change(happened, index);
        if (!isApplied)
            late.Add(happened.Id);
        return isApplied;
    }

    bool Begin(in InputEvent happened, int index, bool severalTouches)
    {
        if (index >= 0)
            return !touches[index].IsOver;
        if (severalTouches || !HasHeld)
            touches.Add(new(happened.Id, happened.Position, TouchPhase.Began));
        return true;
    }

    bool Change(in InputEvent happened, int index)
    {
        if (index < 0 || touches[index].IsOver)
            return true;
        if (touches[index].Phase == TouchPhase.Began)
            return false;
        touches[index] = new(happened.Id, happened.Position, happened.Phase);
        return true;
    }

    void Cancel(int from)
    {
        for (int i = from; i < touches.Count; i++)
            if (!touches[i].IsOver)
                touches[i] = touches[i] with { Phase = TouchPhase.Cancelled };
    }

    int IndexOf(int id)
    {
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Id == id)
                return i;
        return -1;
    }
}
