namespace Tessaron.Engine;

using System.Numerics;
using System.Text;
using Raylib_cs;

/// <summary>Reports what the player does with mouse, keyboard and window.</summary>
sealed class WindowInput
{
    const int Mouse = 0;

    static readonly (KeyboardKey Theirs, Key Ours)[] keys = [.. NamedKeys(), .. Letters()];

    readonly bool[] isDown = new bool[Enum.GetValues<Key>().Length];
    Vector2 pointer = new(-1);
    bool isPressed, isFocused = true, isPaused;

    public void Read(Vector2 windowSize)
    {
        Raylib.PollInputEvents();
        ReadWindow();
        ReadMouse(windowSize);
        ReadKeys();
    }

    /// <summary>Nothing goes on behind a minimised window.</summary>
    void ReadWindow()
    {
        if (isFocused != Raylib.IsWindowFocused())
            InputFeed.Focus(isFocused = !isFocused);
        if (isPaused != Raylib.IsWindowMinimized())
            InputFeed.Pause(isPaused = !isPaused);
    }

    void ReadMouse(Vector2 windowSize)
    {
        var position = Raylib.GetMousePosition() * (windowSize.X / Math.Max(1, Raylib.GetScreenWidth()));
        position.Y = windowSize.Y - position.Y;
        bool hasMoved = position != pointer;
        pointer = position;
        if (isPressed != Raylib.IsMouseButtonDown(MouseButton.Left))
        {
            isPressed = !isPressed;
            if (isPressed)
                InputFeed.Touch(Mouse, position);
            else
                InputFeed.EndTouch(Mouse, position);
        }
        else if (hasMoved && isPressed)
            InputFeed.MoveTouch(Mouse, position);
        else if (hasMoved)
            InputFeed.Point(position);
    }

    void ReadKeys()
    {
        foreach (var (theirs, ours) in keys)
        {
            if (Raylib.IsKeyPressed(theirs) || Raylib.IsKeyPressedRepeat(theirs))
                InputFeed.Strike(new(ours, default, IsEither(KeyboardKey.LeftShift, KeyboardKey.RightShift), HasControl));
            if (isDown[(int)ours] != Raylib.IsKeyDown(theirs))
                InputFeed.Press(ours, isDown[(int)ours] = !isDown[(int)ours]);
        }
        for (int character; (character = Raylib.GetCharPressed()) != 0;)
            if (Rune.IsValid(character))
                InputFeed.Strike(new(Key.None, new(character)));
    }

    static bool HasControl =>
        IsEither(KeyboardKey.LeftControl, KeyboardKey.RightControl) || IsEither(KeyboardKey.LeftSuper, KeyboardKey.RightSuper);

    static bool IsEither(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);

    static (KeyboardKey, Key)[] NamedKeys() =>
    [
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Space, Key.Space), (KeyboardKey.LeftShift, Key.Shift),
        (KeyboardKey.LeftControl, Key.Control),
    ];

    static IEnumerable<(KeyboardKey, Key)> Letters() =>
        Enumerable.Range(0, 26).Select(i => (KeyboardKey.A + i, Key.A + i));
}
