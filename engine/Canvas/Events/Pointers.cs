namespace Tessaron.Engine;

/// <summary>Brings what fingers and mouse do to the objects on canvases that handle it.</summary>
public static class Pointers
{
    /// <summary>One for each finger that was ever there at the same time; the first is the mouse.</summary>
    static readonly List<Pointer> known = [new(0)];

    /// <summary>
    /// Gives an event to the components of this object. That is how a handler passes on what it got, to another receiver
    /// or as another kind. False when no running component handles such events.
    /// </summary>
    public static bool Send(SceneObject? receiver, PointerEventKind kind, PointerEvent pointer)
    {
        bool isTaken = false;
        for (int i = 0; receiver.IsAlive() && i < receiver.Components.Count; i++)
        {
            var component = receiver.Components[i];
            if (!Handles(component, kind))
                continue;
            isTaken = true;
            Guard.Run((component, kind, pointer), static call => Call(call.component, call.kind, call.pointer));
        }
        return isTaken;
    }

    /// <summary>The nearest object here or above that handles such events.</summary>
    public static SceneObject? FindReceiver(SceneObject? from, PointerEventKind kind)
    {
        for (var at = from.Alive(); at != null; at = kind == PointerEventKind.Drag ? StepOut(at) : at.Parent)
            for (int i = 0; i < at.Components.Count; i++)
                if (Handles(at.Components[i], kind))
                    return at;
        return null;
    }

    internal static void Deliver()
    {
        bool isMousePressed = false;
        for (int i = 0; i < Input.Touches.Length; i++)
        {
            var touch = Input.Touches[i];
            isMousePressed |= touch.Id == 0;
            Find(touch.Id).Follow(touch);
        }
        if (!isMousePressed)
            known[0].Hover(Input.IsMouseOver ? Input.PointerPosition : null);
        if (Input.Wheel != 0)
            FindList(Canvas.FindAt(Input.PointerPosition)?.Object)?.TakeWheel(Input.Wheel);
    }

    /// <summary>Through a single button that was pressed last, a whole scene would stay in memory.</summary>
    internal static void ForgetDestroyed()
    {
        foreach (var pointer in known)
            pointer.ForgetDestroyed();
        KeyFocus.ForgetDestroyed();
    }

    internal static void Reset()
    {
        known.Clear();
        known.Add(new(0));
        Control.Reset();
        KeyFocus.Reset();
    }

    static ScrollView? FindList(SceneObject? touched)
    {
        for (var at = touched; at != null; at = StepOut(at))
            if (at.Get<ScrollView>() is { } list)
                return list;
        return null;
    }

    /// <summary>What is drawn by an order of its own, as above a veil, has left the list around it.</summary>
    static SceneObject? StepOut(SceneObject part) => part.Get<Canvas>() is { OverridesOrder: true } ? null : part.Parent;

    static Pointer Find(int id)
    {
        foreach (var pointer in known)
            if (pointer.Id == id)
                return pointer;
        var added = new Pointer(id);
        known.Add(added);
        return added;
    }

    static bool Handles(Component component, PointerEventKind kind) => component.IsRunning && (component, kind) switch
    {
        (PointerListener listener, _) => listener.Handles(kind),
        (_, <= PointerEventKind.Up) => component is IPressable,
        (_, PointerEventKind.Click) => component is IClickable,
        (_, PointerEventKind.Drop) => component is IDropTarget,
        _ => component is IDraggable,
    };

    static void Call(Component component, PointerEventKind kind, PointerEvent pointer)
    {
        if (component is PointerListener listener)
        {
            listener.Raise(kind, pointer);
            return;
        }
        switch (kind)
        {
            case PointerEventKind.Enter: ((IPressable)component).OnPointerEnter(pointer); break;
            case PointerEventKind.Exit: ((IPressable)component).OnPointerExit(pointer); break;
            case PointerEventKind.Down: ((IPressable)component).OnPointerDown(pointer); break;
            case PointerEventKind.Up: ((IPressable)component).OnPointerUp(pointer); break;
            case PointerEventKind.Click: ((IClickable)component).OnPointerClick(pointer); break;
            case PointerEventKind.PotentialDrag: ((IDraggable)component).OnInitializePotentialDrag(pointer); break;
            case PointerEventKind.BeginDrag: ((IDraggable)component).OnBeginDrag(pointer); break;
            case PointerEventKind.Drag: ((IDraggable)component).OnDrag(pointer); break;
            case PointerEventKind.EndDrag: ((IDraggable)component).OnEndDrag(pointer); break;
            case PointerEventKind.Drop: ((IDropTarget)component).OnDrop(pointer); break;
        }
    }
}
