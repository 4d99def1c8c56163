namespace Tessaron.Engine;

/// <summary>
/// Lets keys do what a finger does. Arrows and Tab move a focus between all that can be tapped, Enter puts a finger of its own
/// there: whatever stops a tap stops the key, too. It is there only while somebody plays with keys.
/// </summary>
public static class KeyFocus
{
    static KeyFinger finger = null!;
    static KeyOwners owners = null!;
    static FocusKeys arrows = null!;
    static Focus focus = null!;
    static FocusTrail trail = null!;
    static FocusSearch search = null!;
    static FocusWalk walk = null!;
    static EnterKey enter = null!;

    static KeyFocus() => Reset();

    /// <summary>What has the focus; null while nobody plays with keys or nothing can be pressed.</summary>
    public static SceneObject? Current => focus.Shown;

    /// <summary>Of the line around it; the game has its own.</summary>
    public static Color InnerColor { get; set; } = Color.White;
    public static Color OuterColor { get; set; } = Color.Black;

    /// <summary>Whether Escape presses the buttons that lead back. Otherwise they don't show it.</summary>
    public static bool LeadsBack { get => owners.LeadsBack; set => owners.LeadsBack = value; }

    /// <summary>Around which its line goes. What only lies over a picture to take its taps has none itself.</summary>
    internal static SceneObject? Shape => Current?.Get<Control>()?.Shape ?? (Current == null || HasPicture(Current) ? Current : Current.Parent);

    /// <summary>The time at which it came there.</summary>
    internal static double Since => focus.Since;

    /// <summary>Whether keys don't press it yet.</summary>
    internal static bool IsTooNew => focus.IsTooNew;

    /// <summary>Whether letters are written where it stands.</summary>
    internal static bool IsOnText => focus.IsOnText;

    /// <summary>The one thing to do here, also where the focus doesn't go by itself; null while it can't be done.</summary>
    public static SceneObject? FindMain() => KeyTargets.Collect().FindFirst(static target => target.Control is { Key: Key.Enter });

    /// <summary>Leads on to what has just appeared; once that is gone, back again.</summary>
    public static void GoTo(SceneObject next)
    {
        if (Input.Device != InputDevice.Keys)
            return;
        trail.Add(Current);
        focus.MoveTo(next);
    }

    /// <summary>The screen has chosen this card by itself: whoever comes to its row changes nothing by that, and after the mouse keys go on from it.</summary>
    public static void TakeUp(SceneObject card)
    {
        focus.TakeUp(card);
        if (Input.Device != InputDevice.Keys)
            focus.Click(card);
    }

    /// <summary>Whether a key holds a button down.</summary>
    public static bool IsPressing => finger.IsDown;

    /// <summary>Presses the button that leads back from here. False when none can be pressed.</summary>
    public static bool PressBack() => owners.PressBack();

    /// <summary>A button has come, or has another key.</summary>
    internal static void Add(Control owner) => owners.Add(owner);

    internal static void Remove(Control owner) => owners.Remove(owner);

    /// <summary>What was asked for is done: on to the one thing to do here, or to what has to be written before.</summary>
    internal static void GoOn()
    {
        if (Current != null && KeyTargets.Collect().FindWayOn() is { } next)
            focus.MoveTo(next);
    }

    /// <summary>Keys go on from what a finger has clicked.</summary>
    internal static void GoOnFrom(SceneObject clicked)
    {
        var target = new KeyTarget(clicked, clicked.Get<CanvasRect>()?.OnScreen ?? default, IsSeen: true);
        if (target.IsWholeScreen || target.HasOwnKey || clicked == focus.Target)
            return;
        if (focus.Target.IsAlive() && KeyTarget.FindPoint(focus.Target) == null)
            trail.Add(focus.Target);
        focus.Click(clicked);
    }

    /// <summary>Of all that can be pressed in a part of the screen what is nearest to the focus.</summary>
    internal static SceneObject? FindNearest(SceneObject part) => KeyTargets.Collect().FindNearest(part, focus.Place);

    internal static void ForgetDestroyed()
    {
        focus.ForgetDestroyed();
        trail.ForgetDestroyed();
        KeyTargets.Forget();
    }

    /// <summary>Once a frame, before fingers are followed.</summary>
    internal static void Follow()
    {
        finger.Follow();
        owners.ShowCaps();
        // It leads back as if nobody had begun to write.
        if (Input.IsTyping && Input.IsPressed(Key.Escape) && Control.Selected is TextField { IsUnchanged: true })
        {
            Control.Select(null);
            Input.FreeKeys();
        }
        if (Input.IsTyping && (Input.IsPressed(Key.Tab) || Input.IsPressed(Key.Up) || Input.IsPressed(Key.Down)))
        {
            // These keys also finish what the input method was at.
            TextField.TakeStrokes();
            Control.Select(null);
        }
        else if (!Input.AreKeysFree)
        {
            // A window begins with its line, and a field that is full hands the writing on to the next one.
            if (Current != null && Control.Selected is TextField field && field.Object != Current)
                GoTo(field.Object);
            return;
        }
        if (Input.Device != InputDevice.Keys)
        {
            focus.Hide();
            return;
        }
        if (Input.IsPressed(Key.Escape))
            trail.GoBack();
        enter.Read();
        if (!finger.IsDown && (IsOnText ? BeginWriting() : owners.Press()))
            return;
        if (SteeringField.IsOpen)
        {
            focus.Leave();
            arrows.Reset();
            trail.Clear();
            return;
        }
        arrows.Read(areLettersFree: !IsOnText, isPressing: enter.IsPressed);
        if (finger.IsDown)
            return;
        bool wasShown = Current != null;
        search.Follow(enter.IsPressed);
        walk.Follow(wasShown);
        enter.Follow();
        focus.IsClicked = false;
    }

    internal static void Reset()
    {
        (finger, arrows, focus, trail) = (new(), new(), new(), new());
        (owners, search, walk, enter) = (new(finger), new(focus, trail, arrows), new(focus, arrows), new(focus, trail, finger));
        SteeringField.Reset();
    }

    static bool HasPicture(SceneObject item) =>
        item.IsActiveSelf && (item.Get<Image>() is { IsRunning: true, Color.A: > 0 } || item.Children.Any(HasPicture));

    static bool BeginWriting()
    {
        if (Input.Composition == "" && Input.Strokes.All(static stroke => stroke.Key != Key.None))
            return false;
        Control.Select(Current!.Get<TextField>());
        return true;
    }
}
