namespace Tessaron.Engine;

using System.Numerics;

/// <summary>What the player does with fingers, mouse and keys, as it stands in this frame.</summary>
public static class Input
{
    /// <summary>By <see cref="GameKey"/>.</summary>
    static readonly Key[][] gameKeys = [[Key.Left, Key.A], [Key.Right, Key.D], [Key.Up, Key.W, Key.Space], [Key.Down, Key.S], [Key.Escape]];

    static readonly TouchList touches = new();
    static readonly KeyStates keys = new();

    /// <summary>In pixels; a hand that rests on the mouse moves it that much without wanting to.</summary>
    const float LeastMouseWay = 3;

    /// <summary>In units of the canvas, as buttons are measured; whoever goes on pressing in one place doesn't quite keep it.</summary>
    const float LeastAimWay = 30;

    /// <summary>Seconds for which a press is remembered: two fingers on one button take turns.</summary>
    const float AimMemory = 0.6f;

    /// <summary>Seconds without a press after which somebody has looked up.</summary>
    const float Rest = 0.4f;

    static bool wasTyping;
    static Vector2 mousePosition;

    /// <summary>What was pressed of late and where: <see cref="Key.None"/> for a finger or the mouse.</summary>
    static readonly List<(Key Key, Vector2 Place, double Time)> aims = [];

    /// <summary>When something was last pressed that hadn't been of late, and when something was after a rest.</summary>
    static double lastNewAim, lastFreshPress;

    /// <summary>In the order of their beginning. One that has ended is there for one more frame.</summary>
    public static ReadOnlySpan<Touch> Touches => touches.Current;

    /// <summary>What was used last.</summary>
    public static InputDevice Device
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = Texts.Device = value;
            IsMouseOver &= value == InputDevice.Mouse;
            DeviceChanges++;
        }
    }

    /// <summary>How often the player has gone over to something else.</summary>
    public static int DeviceChanges { get; private set; }

    /// <summary>Off, only one finger counts; further ones that are down already are cancelled.</summary>
    public static bool SeveralTouches { get; set; } = true;

    /// <summary>Of the mouse or the last finger, in pixels from the lower left corner of the window.</summary>
    public static Vector2 PointerPosition { get; internal set; }

    /// <summary>Whether there is a mouse whose place counts without being pressed; fingers are nowhere between two touches.</summary>
    internal static bool IsMouseOver { get; private set; }

    /// <summary>Notches by which the mouse's wheel was turned in this frame, upwards above 0.</summary>
    internal static float Wheel { get; private set; }

    /// <summary>The <see cref="Time.UnscaledNow"/> at which a finger, the mouse or a key last went down.</summary>
    public static double LastPress { get; private set; }

    /// <summary>
    /// Whether a press is meant for what came up at this <see cref="Time.UnscaledNow"/>: whoever goes on pressing in the same place still
    /// means what was there before.
    /// </summary>
    /// <param name="isExpected">Otherwise it came up while one presses here and there, as in a fight: then it takes a rest, too, before or after that.</param>
    public static bool IsMeantFor(double start, bool isExpected = true) =>
        Time.UnscaledNow >= (lastNewAim > start && (isExpected || lastFreshPress > start) ? start : Math.Max(start, LastPress)) + Rest;

    public static bool IsPointerHeld => touches.HasHeld;
    public static bool IsPointerReleased => touches.Has(TouchPhase.Ended);

    /// <summary>Dots in an inch, as if the window were a telephone: distances for fingers feel the same at any size.</summary>
    public static float Density => 480 * GameLoop.Host.WindowSize.Y / 1080;

    public static bool HasFocus { get; private set; } = true;

    /// <summary>Set by the text field that is being edited: meanwhile letters, arrows and Escape are the field's, not the game's.</summary>
    public static bool IsTyping { get; set; }

    /// <summary>Where the next letter goes, in pixels of the window: the system's input method shows its choices beside it.</summary>
    public static Rect TypingPlace { get; set; }

    /// <summary>Letters that the system's input method hasn't finished. Whoever takes them sets this to "".</summary>
    internal static string Composition { get; set; } = "";

    /// <summary>What was typed in this frame and no text field has taken yet.</summary>
    internal static Queue<KeyStroke> Strokes { get; } = new();

    public static bool IsHeld(Key key) => keys.IsHeld(key);

    /// <summary>It went down in this frame.</summary>
    public static bool IsPressed(Key key) => keys.IsPressed(key);

    public static bool IsHeld(GameKey key)
    {
        foreach (var one in KeysFor(key))
            if (keys.IsHeld(one))
                return true;
        return false;
    }

    public static bool IsPressed(GameKey key)
    {
        foreach (var one in KeysFor(key))
            if (keys.IsPressed(one))
                return true;
        return false;
    }

    /// <summary>Takes over what hosts and scripts have reported since the last frame.</summary>
    internal static void Deliver()
    {
        wasTyping = IsTyping;
        Wheel = 0;
        Strokes.Clear();
        keys.BeginFrame();
        touches.BeginFrame();
        if (!SeveralTouches)
            touches.CancelAllButFirst();
        InputFeed.Deliver();
    }

    internal static void Reset()
    {
        InputFeed.Clear();
        touches.Clear();
        keys.Clear();
        Strokes.Clear();
        (PointerPosition, SeveralTouches, HasFocus, IsMouseOver) = (default, true, true, false);
        (IsTyping, wasTyping, Composition, Wheel, LastPress) = (false, false, "", 0, 0);
        (Device, mousePosition, lastNewAim, lastFreshPress) = (InputDevice.Mouse, default, 0, 0);
        aims.Clear();
    }

    internal static bool Apply(in InputEvent happened)
    {
        if (happened is { Kind: InputKind.Key, IsDown: true })
            Aim(happened.Stroke.Key, default);
        else if (happened is { Kind: InputKind.Touch, Phase: TouchPhase.Began, Id: not KeyFinger.Id })
            Aim(Key.None, happened.Position);
        switch (happened.Kind)
        {
            case InputKind.Touch:
                PointerPosition = happened.Position;
                IsMouseOver &= happened.Id == 0;
                if (happened.Id != KeyFinger.Id)
                    Device = happened.Id == 0 ? InputDevice.Mouse : InputDevice.Touch;
                return touches.Apply(happened, SeveralTouches);
            case InputKind.Point:
                Point(happened.Position);
                break;
            case InputKind.Wheel:
                Device = InputDevice.Mouse;
                Wheel += happened.Position.Y;
                break;
            case InputKind.Key:
                if (happened.IsDown && !IsTyping)
                    Device = InputDevice.Keys;
                return keys.Apply(happened.Stroke.Key, happened.IsDown);
            case InputKind.Stroke:
                Strokes.Enqueue(happened.Stroke);
                break;
            case InputKind.Composition:
                Composition = happened.Text;
                break;
            case InputKind.Focus:
                ChangeFocus(happened.IsDown);
                break;
            case InputKind.Pause:
                if (happened.IsDown)
                    LetGo();
                Audio.Mixer.IsResting = happened.IsDown;
                SceneHooks.Pause(happened.IsDown);
                break;
        }
        return true;
    }

    static void Aim(Key key, Vector2 place)
    {
        if (Time.UnscaledNow >= LastPress + Rest)
            lastFreshPress = Time.UnscaledNow;
        LastPress = Time.UnscaledNow;
        aims.RemoveAll(static aim => aim.Time < LastPress - AimMemory);
        if (!aims.Exists(aim => aim.Key == key && Vector2.Distance(aim.Place, place) < LeastAimWay * Canvas.PixelsPerUnit))
            lastNewAim = LastPress;
        aims.Add((key, place, LastPress));
    }

    static void Point(Vector2 position)
    {
        if (Device != InputDevice.Mouse && Vector2.Distance(position, mousePosition) < LeastMouseWay)
            return;
        Device = InputDevice.Mouse;
        PointerPosition = mousePosition = position;
        IsMouseOver = true;
    }

    static void ChangeFocus(bool focused)
    {
        if (HasFocus == focused)
            return;
        HasFocus = focused;
        if (!focused)
            LetGo();
        SceneHooks.Focus(focused);
    }

    /// <summary>What is still held does nothing until it is pressed anew.</summary>
    static void LetGo()
    {
        touches.CancelAll();
        keys.Clear();
    }

    /// <summary>The key that ends the typing isn't the game's either.</summary>
    internal static bool AreKeysFree => !IsTyping && !wasTyping;

    /// <summary>Gives back the key that has ended the typing: the text field had no use for it.</summary>
    internal static void FreeKeys() => wasTyping = false;

    static Key[] KeysFor(GameKey key) => !AreKeysFree ? [] : gameKeys[(int)key];
}
