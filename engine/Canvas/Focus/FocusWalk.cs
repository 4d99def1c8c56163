namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Moves the focus by arrows and Tab.</summary>
sealed class FocusWalk(Focus focus, FocusKeys arrows)
{
    /// <summary>Once a frame.</summary>
    /// <param name="wasShown">Before that, a key only brings the focus into sight: nobody can move what he doesn't see. A chosen card he sees without it.</param>
    public void Follow(bool wasShown)
    {
        if (!wasShown && arrows.Next != null && !BeginAtChosen())
            arrows.Clear();
        else if (arrows.Next is { } direction && TryMove(direction))
            arrows.Take();
    }

    /// <summary>False where no card is chosen yet. The way on is open only if one is.</summary>
    bool BeginAtChosen()
    {
        var targets = KeyTargets.Collect();
        if (targets.FindMain() == null || (FindChosen(targets) ?? targets.FindFirst(static target => target.IsChoice)) is not { } chosen)
            return false;
        if (focus.Target?.Get<Control>() is not { IsChoice: true })
            focus.MoveTo(chosen);
        return true;
    }

    /// <summary>False while nothing can be pressed.</summary>
    bool TryMove(Vector2 direction)
    {
        if (focus.Shown == null)
            return false;
        bool isTab = direction == default;
        if (!isTab && Turn(direction))
            return true;
        var targets = KeyTargets.Collect(focus.Target);
        if (targets.IsEmpty)
            return false;
        var chosen = IsChoice(focus.Target!) ? null : FindChosen(targets);
        bool isBack = Input.IsHeld(Key.Shift);
        if ((isTab ? targets.FindNext(isBack, chosen) : Find(targets, direction)) is not { } next)
            return true;
        // Tab reads a list from its beginning, wherever it stands. What can be pressed there is known in the next frame.
        if (isTab && !IsChoice(next) && KeyTarget.ListAround(next) is { } list && list != KeyTarget.ListAround(focus.Target) && list.GoTo(isBack))
            return false;
        focus.MoveTo(IsChoice(next) ? chosen ?? next : next);
        return true;
    }

    static bool IsChoice(SceneObject item) => item.Get<Control>() is { IsChoice: true };

    /// <summary>Whoever comes back to a row of cards changes nothing by it.</summary>
    SceneObject? FindChosen(KeyTargets targets) => targets.FindFirst(target => target.IsChoice && target.Object == focus.Choice);

    /// <summary>Arrows belong to what has the focus before they move it; with Shift they carry it along.</summary>
    bool Turn(Vector2 direction)
    {
        var target = focus.Target!;
        if (target.Get<Control>() is { IsUsable: false })
            return false;
        var carried = Input.IsHeld(Key.Shift) ? target.Get<ICarried>() : null;
        var next = carried != null ? carried.Carry(direction) : target.Get<ITurned>()?.Turn(direction);
        if (next != null)
        {
            focus.TurnTo(next);
            if (next.Get<Control>() is { IsChoice: true })
                focus.TakeUp(next);
        }
        return carried != null || next != null;
    }

    /// <summary>Null when the focus stays, be it that a list was read on instead.</summary>
    SceneObject? Find(KeyTargets targets, Vector2 direction)
    {
        var (from, start) = (focus.Target!, focus.Place);
        if (IsChoice(from))
        {
            if (targets.FindBest(start, direction, static target => target.IsChoice) is { } choice)
                return choice;
            // Left and right stay among the things to choose from, if these stand in a row.
            if (direction.X != 0 && targets.FindBest(start, -direction, static target => target.IsChoice) != null)
                return null;
            // What takes the card comes before all that lies nearer.
            if (targets.FindBest(start, direction, static target => target.Control is { Key: Key.Enter }, isStrict: false) is { } wayOn)
                return wayOn;
        }
        if (from.GetAbove<KeyGroup>() is { } group)
        {
            if (targets.FindBest(start, direction, target => target.IsSeen && target.Object.IsWithin(group.Object), isStrict: false) is { } neighbour)
                return neighbour;
            // From the tab of the open page one goes on to what that page is for.
            if (from.Get<Control>() is { IsUsable: false } && targets.FindBest(start, direction, static target => target.Control is { Key: Key.Enter, IsAside: false }, isStrict: false) is { } main)
                return main;
        }
        // A list is followed to its end before anything beside it gets the focus.
        if (KeyTarget.ListAround(from) is { } list)
        {
            if (targets.FindBest(start, direction, target => KeyTarget.ListAround(target.Object) == list) is { } entry)
                return entry;
            if (KeyTarget.IsOpen(list) && list.ReadOn(direction))
                return null;
        }
        var next = targets.FindBest(start, direction, static target => target.IsSeen);
        // Where nothing lies ahead, rows that only show something go on.
        if (next == null && direction.X != 0 && targets.ReadOn(direction))
            return null;
        // A list on the way to the next one comes first: whatever can be pressed there, or else it is read.
        if (FindListBefore(next, direction) is { } between)
        {
            if (next != null && targets.FindIn(between, start, direction) is { } entry)
                return entry;
            if (between.ReadOn(direction))
                return null;
        }
        if (next == null && direction.Y != 0)
            next = targets.FindBest(start, direction, static target => target.IsSeen, isStrict: false);
        return KeyTarget.ListAround(next) is { } other ? targets.FindIn(other, start, direction) : next;
    }

    /// <summary>The list in the middle of the window, if it lies between the focus and the next one.</summary>
    ScrollView? FindListBefore(SceneObject? next, Vector2 direction)
    {
        var list = KeyTarget.ListAround(Canvas.FindAt(GameLoop.Host.WindowSize * 0.5f)?.Object);
        if (list == null || next == null)
            return list;
        int axis = direction.X != 0 ? 0 : 1;
        var (view, start) = (list.Viewport.OnScreen, focus.Place.Center);
        bool isOnTheWay = view.Min[1 - axis] < start[1 - axis] && start[1 - axis] < view.Max[1 - axis]
            && (view.Center[axis] - start[axis]) * direction[axis] > 0 && (next.Get<CanvasRect>()!.OnScreen.Center[axis] - view.Center[axis]) * direction[axis] > 0;
        return isOnTheWay && KeyTarget.ListAround(next) != list ? list : null;
    }
}
