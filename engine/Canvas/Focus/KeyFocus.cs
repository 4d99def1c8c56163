namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Lets keys do what a finger does. Arrows and Tab move a focus between all that can be tapped, Enter puts a finger of its own
/// there: whatever stops a tap stops the key, too. It is there only while somebody plays with keys.
/// </summary>
public static class KeyFocus
{
    /// <summary>The <see cref="Touch"/> of the keys.</summary>
    public const int Finger = 100;

    /// <summary>Seconds between two looks for a new place while nothing can be pressed.</summary>
    const double SearchTime = 0.1;

    /// <summary>Seconds within which a choice is taken up, so that the way on is open.</summary>
    const double ChoiceTime = 0.5;

    /// <summary>Seconds for which a screen may bring something better to begin with.</summary>
    const double ArrivalTime = 1.5;

    static readonly Predicate<KeyTarget> isBlank = static target => target.Control is TextField { Text: "" };

    static readonly Predicate<KeyTarget> isChoice = static target => target is { IsSeen: true, Control.IsChoice: true };

    static readonly Predicate<KeyTarget> isMain = static target => target.Control is { Key: Key.Enter, IsAside: false };

    /// <summary>What has a key of its own, such as the way back, needs no focus.</summary>
    static readonly Predicate<KeyTarget> isPlain = static target => !target.IsWholeScreen && target.Control is null or { Key: Key.None, IsAside: false };

    static readonly List<KeyTarget> targets = [];
    static readonly List<Control> owners = [];

    /// <summary>Those over which something else has come; the last one gets the focus back when that has gone.</summary>
    static readonly List<SceneObject> covered = [];

    /// <summary>Those of them that were pressed while the one thing to do wasn't possible yet: once it is, the focus goes on there.</summary>
    static readonly HashSet<SceneObject> preparing = [];

    static SceneObject? focused;

    /// <summary>The one that was taken up last; a second tap would let go of it.</summary>
    static SceneObject? choice;
    static Rect place;
    static Vector2 pressedAt;
    static Key held;
    static double searchDue, choiceSettled;
    /// <summary>Nobody has seen yet that the focus went where a finger has clicked: until then Enter means the one thing to do.</summary>
    static bool isClicked;
    static bool isScrolling, areCapsOld, isEnterWaiting, isMakeshift;
    static int deviceChanges;

    /// <summary>What has the focus; null while nobody plays with keys or nothing can be pressed.</summary>
    public static SceneObject? Current { get; private set; }

    /// <summary>Around which its line goes. What only lies over a picture to take its taps has none itself.</summary>
    internal static SceneObject? Shape => Current?.Get<Control>()?.Shape ?? (Current == null || HasPicture(Current) ? Current : Current.Parent);

    /// <summary>Of the line around it; the game has its own.</summary>
    public static Color InnerColor { get; set; } = Color.White;
    public static Color OuterColor { get; set; } = Color.Black;

    /// <summary>The time at which it came there.</summary>
    internal static double Since { get; private set; }

    internal static void Add(Control owner)
    {
        bool wasOwner = owners.Remove(owner);
        if (owner.Key == Key.None)
        {
            if (wasOwner)
                KeyCap.Show(owner);
            return;
        }
        owners.Add(owner);
        areCapsOld |= owner.Key != Key.Enter;
    }

    internal static void Remove(Control owner) => owners.Remove(owner);

    /// <summary>What was asked for is done: on to the one thing to do here, or to what has to be written before.</summary>
    internal static void GoOn()
    {
        KeyTarget.Collect(targets, null);
        if (Current != null && (FindFirst(isMain) ?? FindInOrder(isBlank)) is { } next)
            Focus(next);
    }

    /// <summary>The one thing to do here; null while it can't be done.</summary>
    public static SceneObject? FindMain()
    {
        KeyTarget.Collect(targets, null);
        return FindFirst(static target => target.Control is { Key: Key.Enter });
    }

    /// <summary>Of all that can be pressed in a part of the screen what is nearest to the focus.</summary>
    internal static SceneObject? FindNearest(SceneObject part)
    {
        KeyTarget.Collect(targets, null);
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var target in targets)
            if (target.Object.IsWithin(part) && Vector2.Distance(target.Place.Center, place.Center) is var way && way < least)
                (best, least) = (target.Object, way);
        return best;
    }

    /// <summary>Leads on to what has just appeared; once that is gone, back again.</summary>
    public static void GoTo(SceneObject next)
    {
        if (Input.Device != InputDevice.Keys)
            return;
        if (Current != null)
        {
            covered.Remove(Current);
            covered.Add(Current);
        }
        Focus(next);
    }

    /// <summary>Keys go on from what a finger has clicked.</summary>
    internal static void GoOnFrom(SceneObject clicked)
    {
        if (new KeyTarget(clicked, clicked.Get<CanvasRect>()?.OnScreen ?? default, IsSeen: true).IsWholeScreen || clicked == focused)
            return;
        if (focused.IsAlive() && KeyTarget.FindPoint(focused) == null)
            Cover(focused);
        (focused, isScrolling, isMakeshift, isClicked) = (clicked, false, false, true);
    }

    /// <summary>Presses the button that leads back from here. False when none can be pressed.</summary>
    public static bool PressBack() => owners.FindLast(static owner => owner.Key == Key.Escape && KeyTarget.FindPoint(owner.Object) != null) is { } back && Press(back.Object, Key.Escape);

    /// <summary>Once a frame, before fingers are followed.</summary>
    internal static void Follow()
    {
        Release();
        ShowCaps();
        if (Input.IsTyping && (Input.IsPressed(Key.Tab) || Input.IsPressed(Key.Up) || Input.IsPressed(Key.Down)))
            Control.Select(null);
        else if (!Input.AreKeysFree)
        {
            // A field that is full hands the writing on to the next one.
            if (Current != null && Control.Selected is TextField field && field.Object != Current)
                Focus(field.Object);
            return;
        }
        if (Input.Device != InputDevice.Keys)
        {
            Show(null);
            return;
        }
        if (held == Key.None && (IsOnText ? BeginWriting() : PressOwner()))
            return;
        if (SteeringField.IsOpen)
        {
            focused = null;
            FocusKeys.Reset();
            Show(null);
            return;
        }
        FocusKeys.Read(areLettersFree: !IsOnText);
        if (held != Key.None)
            return;
        bool wasShown = Current != null;
        Keep();
        Move(wasShown);
        if (IsTaking || isEnterWaiting)
            PressFocused();
        isClicked = false;
    }

    internal static void Reset()
    {
        targets.Clear();
        owners.Clear();
        covered.Clear();
        preparing.Clear();
        (focused, choice, Current, held, isScrolling, isEnterWaiting, isMakeshift, isClicked, searchDue) = (null, null, null, Key.None, false, false, false, false, 0);
        FocusKeys.Reset();
        SteeringField.Reset();
    }

    static bool HasPicture(SceneObject item) =>
        item.IsActiveSelf && (item.Get<Image>() is { IsRunning: true, Color.A: > 0 } || item.Children.Any(HasPicture));

    static void ShowCaps()
    {
        if (!areCapsOld && deviceChanges == Input.DeviceChanges)
            return;
        (areCapsOld, deviceChanges) = (false, Input.DeviceChanges);
        foreach (var owner in owners)
            if (owner.Key != Key.Enter)
                KeyCap.Show(owner);
    }

    static void Release()
    {
        if (held == Key.None || Input.IsHeld(held))
            return;
        held = Key.None;
        InputFeed.EndTouch(Finger, pressedAt);
    }

    static bool Press(SceneObject target, Key key)
    {
        if (KeyTarget.FindPoint(target) is not { } point)
            return false;
        (held, pressedAt) = (key, point);
        InputFeed.Touch(Finger, point);
        return true;
    }

    /// <summary>Keys that belong to a button work wherever the focus is, and without any.</summary>
    static bool PressOwner()
    {
        for (int i = owners.Count - 1; i >= 0; i--)
            if (owners[i].Key is not (Key.Enter or Key.Escape) && IsAsked(owners[i].Key) && Press(owners[i].Object, owners[i].Key))
                return true;
        return false;
    }

    /// <summary>E takes what is on offer while somebody is steered; so does Enter, for which no focus waits there.</summary>
    static bool IsAsked(Key key) => Input.IsPressed(key) || key == Key.E && Input.IsPressed(Key.Enter) && SteeringField.IsOpen;

    /// <summary>Where a tap anywhere goes on, Enter does; nothing shows a focus there.</summary>
    internal static SceneObject? FindWholeScreen()
    {
        KeyTarget.Collect(targets, null);
        return targets.FindLast(static target => target.IsWholeScreen).Object;
    }

    /// <summary>E does the same as Enter: what it has opened in a climb, it also takes.</summary>
    static bool IsTaking => Input.IsPressed(Key.Enter) || Input.IsPressed(Key.E) && !IsOnText;

    /// <summary>On a line to be written letters are letters: they don't steer, but begin the writing.</summary>
    internal static bool IsOnText => Current.IsAlive() && Current.Get<TextField>() != null;

    static bool BeginWriting()
    {
        foreach (var stroke in Input.Strokes)
            if (stroke.Key == Key.None)
            {
                Control.Select(Current!.Get<TextField>());
                return true;
            }
        return false;
    }

    static void PressFocused()
    {
        var target = focused;
        isEnterWaiting = isMakeshift = false;
        // A tap would turn it to where the finger is.
        if (target?.Get<Slider>() != null)
            return;
        // The page of this tab is open already.
        if (target?.Get<Control>() is { IsUsable: false })
        {
            KeyTarget.Collect(targets, null);
            if ((FindFirst(isMain) ?? FindInOrder(isBlank) ?? FindPlain()) is { } next)
                Focus(next);
            return;
        }
        if (isClicked || target == null || target.Get<Control>() is { IsChoice: true })
        {
            KeyTarget.Collect(targets, null);
            var main = FindFirst(isMain);
            isEnterWaiting = main == null && target != null && target == choice && Time.UnscaledNow < choiceSettled;
            if (isEnterWaiting)
                return;
            target = main ?? target ?? FindWholeScreen();
        }
        if (target == null)
            return;
        KeyTarget.Collect(targets, null);
        if (FindFirst(isMain) == null)
            preparing.Add(target);
        else
            preparing.Remove(target);
        Press(target, Input.IsPressed(Key.E) ? Key.E : Key.Enter);
    }

    /// <summary>Sees to it that the focus stands on something that can be pressed.</summary>
    static void Keep()
    {
        // Whoever has clicked a tab means its page.
        if (isClicked && focused.Alive()?.Get<Control>() is { IsUsable: false })
            focused = null;
        if (focused.IsAlive() && focused.IsActive)
        {
            if (isScrolling)
                isScrolling = Scroll(focused, isCovered: false) || !KeyTarget.IsFree(focused) && Scroll(focused, isCovered: true);
            place = KeyTarget.PlaceOf(focused, out bool isScrolledAway);
            if (isScrolling || isScrolledAway || KeyTarget.FindPoint(focused) != null
                || KeyTarget.ListAround(focused) is { } list && KeyTarget.IsOpen(list) && Scroll(focused, isCovered: true))
            {
                Show(focused);
                if (isMakeshift && Time.UnscaledNow >= searchDue)
                    Improve();
                return;
            }
        }
        else
            Show(null);
        // Who presses a key just now means what he sees.
        if (Time.UnscaledNow < searchDue && !IsTaking && !FocusKeys.IsWaiting)
            return;
        searchDue = Time.UnscaledNow + SearchTime;
        KeyTarget.Collect(targets, null);
        if (targets.Count > 0)
            Begin();
    }

    /// <summary>What a screen is for may come after the rest of it.</summary>
    static void Improve()
    {
        searchDue = Time.UnscaledNow + SearchTime;
        isMakeshift = Time.UnscaledNow < Since + ArrivalTime;
        KeyTarget.Collect(targets, null);
        if (FindAsked() is { } better)
            Focus(better);
    }

    /// <summary>Goes back to where it was before something came over it, or else stays near, or begins anew.</summary>
    static void Begin()
    {
        Cover(focused);
        preparing.RemoveWhere(static item => !item.IsAlive());
        focused = null;
        if (covered.FindLast(static item => item.IsActive && KeyTarget.FindPoint(item) != null) is { } returned)
        {
            covered.Remove(returned);
            Focus(preparing.Remove(returned) && FindFirst(isMain) is { } main ? main : returned);
        }
        else if (FindAsked() is { } first)
            Focus(first);
        else if ((FindPlain() ?? FindFirst(static target => target is { IsWholeScreen: false, Control: null or { IsAside: false } })) is { } makeshift)
        {
            Focus(makeshift);
            isMakeshift = true;
        }
        else if (FindAside() is { } aside)
            Focus(aside);
        else
            Show(null);
    }

    /// <summary>Where nothing else can be pressed, not even the whole screen, an arrow has to ask for it first, unless there is only one.</summary>
    static SceneObject? FindAside()
    {
        if (targets.Exists(static target => target.IsWholeScreen))
            return null;
        targets.RemoveAll(static target => target.Control?.Key == Key.Escape);
        if (targets.Count == 1)
            return targets[0].Object;
        if (!FocusKeys.IsWaiting)
            return null;
        var middle = GameLoop.Host.WindowSize / 2;
        place = new(middle.X, middle.Y, 0, 0);
        return FindBest(FocusKeys.Direction, static _ => true, isStrict: false) ?? FindFirst(static _ => true);
    }

    /// <summary>It gets the focus back later if it is only hidden by something else.</summary>
    static void Cover(SceneObject? lost)
    {
        if (lost.IsAlive() && lost.IsActive && !covered.Contains(lost))
            covered.Add(lost);
        covered.RemoveAll(static item => !item.IsAlive());
    }

    /// <summary>Before anything can be confirmed, something has to be written or chosen.</summary>
    static SceneObject? FindAsked() => FindInOrder(isBlank) ?? FindFirst(static target => isChoice(target) && !target.Control!.IsAside) ?? FindFirst(isMain);

    static SceneObject? FindInOrder(Predicate<KeyTarget> fits)
    {
        SortByRows();
        return targets.Find(fits).Object;
    }

    /// <summary>What nobody has moved yet is read from its beginning.</summary>
    static SceneObject? FindPlain()
    {
        var near = FindFirst(isPlain);
        var list = KeyTarget.ListAround(near);
        if (near == null || list is { IsAtStart: false })
            return near;
        return FindInOrder(target => isPlain(target) && KeyTarget.ListAround(target.Object) == list);
    }

    /// <summary>Of those that fit the one nearest to the middle of the window.</summary>
    static SceneObject? FindFirst(Predicate<KeyTarget> fits)
    {
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var target in targets)
        {
            if (!fits(target))
                continue;
            float way = Vector2.Distance(target.Place.Center / GameLoop.Host.WindowSize, new(0.5f));
            if (way < least)
                (best, least) = (target.Object, way);
        }
        return best;
    }

    /// <param name="wasShown">Before that, a key only brings the focus into sight: nobody can move what he doesn't see.</param>
    static void Move(bool wasShown)
    {
        if (!wasShown)
            FocusKeys.Clear();
        else if (FocusKeys.IsWaiting && TryMove(FocusKeys.Direction))
            FocusKeys.Take();
    }

    /// <summary>False while nothing can be pressed.</summary>
    static bool TryMove(Vector2 direction)
    {
        if (Current == null)
            return false;
        if (direction != default && Turn(direction))
            return true;
        KeyTarget.Collect(targets, focused);
        if (targets.Count == 0)
            return false;
        if (direction == default)
            MoveOn(isBack: Input.IsHeld(Key.Shift));
        else
            Move(direction);
        return true;
    }

    static void Move(Vector2 direction)
    {
        if (focused!.Get<Control>() is { IsChoice: true } && MoveToChoice(direction))
            return;
        if (focused.GetAbove<KeyGroup>() is { } group && FindBest(direction, target => target.IsSeen && target.Object.IsWithin(group.Object), isStrict: false) is { } neighbour)
        {
            Focus(neighbour);
            return;
        }
        // A list is followed to its end before anything beside it gets the focus.
        var list = KeyTarget.ListAround(focused);
        if (list != null && FindBest(direction, target => KeyTarget.ListAround(target.Object) == list) is { } entry)
        {
            Focus(entry);
            return;
        }
        if (list != null && KeyTarget.IsOpen(list) && list.ReadOn(direction))
            return;
        var next = FindBest(direction, static target => target.IsSeen);
        if (EnterList(next, direction))
            return;
        if (next == null && direction.Y != 0)
            next = FindBest(direction, static target => target.IsSeen, isStrict: false);
        // Another list is entered at its near end, however far aside that is.
        if (KeyTarget.ListAround(next) is { } other)
            next = FindBest(direction, target => target.IsSeen && KeyTarget.ListAround(target.Object) == other, isStrict: false);
        if (next != null)
            Focus(next);
    }

    /// <summary>A list on the way to the next one comes first: whatever can be pressed there, or else it is read.</summary>
    static bool EnterList(SceneObject? next, Vector2 direction)
    {
        if (KeyTarget.ListAround(Canvas.FindAt(GameLoop.Host.WindowSize * 0.5f)?.Object) is not { } list)
            return false;
        if (next == null)
            return list.ReadOn(direction);
        int axis = direction.X != 0 ? 0 : 1;
        var view = list.Viewport.OnScreen;
        bool isOnTheWay = view.Min[1 - axis] < place.Center[1 - axis] && place.Center[1 - axis] < view.Max[1 - axis]
            && (view.Center[axis] - place.Center[axis]) * direction[axis] > 0 && (next.Get<CanvasRect>()!.OnScreen.Center[axis] - view.Center[axis]) * direction[axis] > 0;
        if (!isOnTheWay || KeyTarget.ListAround(next) == list)
            return false;
        if (FindBest(direction, target => target.IsSeen && KeyTarget.ListAround(target.Object) == list, isStrict: false) is not { } entry)
            return list.ReadOn(direction);
        Focus(entry);
        return true;
    }

    /// <summary>Arrows belong to what has the focus before they move it; with Shift they carry it along.</summary>
    static bool Turn(Vector2 direction)
    {
        if (focused!.Get<Control>() is { IsUsable: false })
            return false;
        bool isCarried = Input.IsHeld(Key.Shift) && focused.Get<ICarried>() != null;
        var next = isCarried ? focused.Get<ICarried>()!.Carry(direction) : focused.Get<ITurned>()?.Turn(direction);
        if (next != null)
        {
            (focused, isScrolling, isMakeshift) = (next, true, false);
            Show(next);
        }
        return isCarried || next != null;
    }

    /// <summary>Left and right stay among the things to choose from, if these stand in a row.</summary>
    static bool MoveToChoice(Vector2 direction)
    {
        var next = FindBest(direction, isChoice);
        if (next != null)
            Focus(next);
        return next != null || direction.X != 0 && FindBest(-direction, isChoice) != null;
    }

    static SceneObject? FindBest(Vector2 direction, Predicate<KeyTarget> fits, bool isStrict = true)
    {
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var target in targets)
        {
            if (target.Object == focused || target.IsWholeScreen || !fits(target))
                continue;
            if (target.WayFrom(place, direction, isStrict) is { } way && way < least)
                (best, least) = (target.Object, way);
        }
        return best;
    }

    /// <summary>To the next one as a reader goes, and from the last one to the first.</summary>
    static void MoveOn(bool isBack)
    {
        targets.RemoveAll(static target => target.IsWholeScreen && target.Object != focused);
        SortByRows();
        int at = targets.FindIndex(static target => target.Object == focused);
        if (targets.Count > 0)
            Focus(targets[(at + (isBack ? targets.Count - 1 : 1)) % targets.Count].Object);
    }

    static void SortByRows()
    {
        targets.Sort(static (a, b) => b.Place.Top.CompareTo(a.Place.Top));
        for (int start = 0, end; start < targets.Count; start = end)
        {
            float middle = targets[start].Place.Center.Y;
            for (end = start + 1; end < targets.Count && targets[end].Place.Top > middle;)
                end++;
            targets.Sort(start, end - start, Comparer<KeyTarget>.Create(static (a, b) => a.Place.X.CompareTo(b.Place.X)));
        }
    }

    static void Focus(SceneObject next)
    {
        next = next.Get<ITurned>()?.Entry ?? next;
        (focused, place, isScrolling, isMakeshift, isClicked) = (next, next.Get<CanvasRect>()!.OnScreen, true, false, false);
        Show(next);
        if (next.Get<Control>() is not { IsChoice: true, IsUsable: true } || next == choice && FindFirst(isMain) != null || KeyTarget.FindPoint(next) is not { } point)
            return;
        (choice, choiceSettled) = (next, Time.UnscaledNow + ChoiceTime);
        InputFeed.Touch(Finger, point);
        InputFeed.EndTouch(Finger, point);
    }

    /// <summary>Brings it into the sight of the lists around it. False when it stands there.</summary>
    static bool Scroll(SceneObject target, bool isCovered)
    {
        bool isMoving = false;
        for (var list = KeyTarget.ListAround(target); list != null; list = KeyTarget.ListAround(list.Object.Parent))
            isMoving |= list.Approach(target.Get<CanvasRect>()!, isCovered);
        return isMoving;
    }

    static void Show(SceneObject? target)
    {
        if (Current == target)
            return;
        var previous = Current;
        (Current, Since) = (target, Time.UnscaledNow);
        if (previous.IsAlive())
            previous.Get<Control>()?.ShowState();
        target?.Get<Control>()?.ShowState();
    }
}
