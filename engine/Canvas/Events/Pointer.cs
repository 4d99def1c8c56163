namespace Tessaron.Engine;

using System.Numerics;

/// <summary>One finger or the mouse: whom it has pressed, whom it drags, and over whom it is.</summary>
sealed class Pointer(int id)
{
    /// <summary>In pixels. Games that decide about the direction of a drag do so at 15.</summary>
    const float DragStart = 10;

    readonly PointerEvent happened = new() { Id = id };
    SceneObject? entered, pressed, clicked, draggable;
    bool isDown;

    public int Id => id;

    public void Follow(in Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began: Press(touch.Position); break;
            case TouchPhase.Cancelled: Cancel(); break;
            default: Move(touch.Position); break;
        }
        if (touch.Phase == TouchPhase.Ended)
            Release();
    }

    /// <param name="position">Of the mouse that nobody presses; null when there is none.</param>
    public void Hover(Vector2? position)
    {
        if (position is { } point)
            Point(point);
        else if (entered != null)
            Enter(null);
    }

    public void ForgetDestroyed()
    {
        (entered, pressed, clicked, draggable) = (entered.Alive(), pressed.Alive(), clicked.Alive(), draggable.Alive());
        (happened.Under, happened.Dragged) = (happened.Under.Alive(), happened.Dragged.Alive());
    }

    void Press(Vector2 position)
    {
        happened.PressPosition = position;
        Point(position);
        isDown = true;
        var under = happened.Under;
        pressed = Pointers.FindReceiver(under, PointerEventKind.Down);
        clicked = Pointers.FindReceiver(under, PointerEventKind.Click);
        draggable = Pointers.FindReceiver(under, PointerEventKind.Drag);
        // On some desktops a click finishes what the input method was at.
        TextField.TakeStrokes();
        Control.Select(pressed?.Get<Control>());
        Pointers.Send(pressed, PointerEventKind.Down, happened);
        Pointers.Send(draggable, PointerEventKind.PotentialDrag, happened);
    }

    void Move(Vector2 position)
    {
        bool isMoved = position != happened.Position;
        Point(position);
        if (draggable == null || !isMoved)
            return;
        if (happened.Dragged == null)
        {
            if (Vector2.Distance(position, happened.PressPosition) < DragStart)
                return;
            BeginDrag();
        }
        Pointers.Send(draggable, PointerEventKind.Drag, happened);
    }

    void BeginDrag()
    {
        if (pressed != draggable)
        {
            // What was pressed must not click when the list around it was only scrolled.
            pressed = clicked = null;
            Enter(null);
        }
        happened.Dragged = draggable;
        // Not where the finger is by now: in a long frame the whole swipe would be lost.
        var reached = happened.Position;
        happened.Position = happened.PressPosition + (reached - happened.PressPosition).Normalized() * DragStart;
        Pointers.Send(draggable, PointerEventKind.BeginDrag, happened);
        happened.Position = reached;
    }

    void Release()
    {
        var under = happened.Under;
        bool isClick = clicked != null && Pointers.FindReceiver(under, PointerEventKind.Click) == clicked;
        if (isClick && id != KeyFinger.Id)
            KeyFocus.GoOnFrom((pressed ?? clicked)!);
        Pointers.Send(pressed, PointerEventKind.Up, happened);
        if (isClick)
            Pointers.Send(clicked, PointerEventKind.Click, happened);
        if (happened.Dragged != null)
            Pointers.Send(Pointers.FindReceiver(under, PointerEventKind.Drop), PointerEventKind.Drop, happened);
        EndPress();
        if (id != 0 || !Input.IsMouseOver)
            Enter(null);
    }

    /// <summary>The exit comes first, so that nobody takes the end for a click.</summary>
    void Cancel()
    {
        happened.Under = null;
        Enter(null);
        Pointers.Send(pressed, PointerEventKind.Up, happened);
        EndPress();
    }

    void EndPress()
    {
        if (happened.Dragged != null)
            Pointers.Send(draggable, PointerEventKind.EndDrag, happened);
        isDown = false;
        happened.Dragged = pressed = clicked = draggable = null;
    }

    /// <summary>Looks what lies under the pointer. While it is down, only what it has pressed can notice.</summary>
    void Point(Vector2 position)
    {
        happened.Position = position;
        happened.Under = Canvas.FindAt(position)?.Object;
        var receiver = Pointers.FindReceiver(happened.Under, PointerEventKind.Enter);
        Enter(isDown && receiver != pressed ? null : receiver);
    }

    void Enter(SceneObject? receiver)
    {
        if (entered == receiver)
            return;
        var left = entered;
        entered = receiver;
        Pointers.Send(left, PointerEventKind.Exit, happened);
        Pointers.Send(receiver, PointerEventKind.Enter, happened);
    }
}
