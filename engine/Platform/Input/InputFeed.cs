namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>
/// Where hosts, scripts and tests report what the player does. It takes effect with the next frame. What comes and goes
/// between two frames is seen for one frame each, so no quick tap is lost.
/// </summary>
public static class InputFeed
{
    static List<InputEvent> waiting = [], delivering = [];

    /// <summary>A finger comes down. Positions are pixels from the lower left corner of the window.</summary>
    public static void Touch(int id, Vector2 position) => Add(new(InputKind.Touch, id, position, TouchPhase.Began));

    public static void MoveTouch(int id, Vector2 position) => Add(new(InputKind.Touch, id, position, TouchPhase.Moved));

    public static void EndTouch(int id, Vector2 position) => Add(new(InputKind.Touch, id, position, TouchPhase.Ended));

    /// <summary>The mouse moves without being pressed.</summary>
    public static void Point(Vector2 position) => Add(new(InputKind.Point, Position: position));

    /// <summary>The mouse's wheel turns by so many notches, upwards above 0.</summary>
    public static void Turn(float notches) => Add(new(InputKind.Wheel, Position: new(0, notches)));

    /// <summary>A key goes down or up. What it does in a text field comes apart from it, by <see cref="Strike"/> and <see cref="Type"/>.</summary>
    public static void Press(Key key, bool isDown) => Add(new(InputKind.Key, IsDown: isDown, Stroke: new(key)));

    public static void Strike(KeyStroke stroke) => Add(new(InputKind.Stroke, Stroke: stroke));

    public static void Type(string text)
    {
        foreach (var character in text.EnumerateRunes())
            Strike(new(Key.None, character));
    }

    /// <summary>The system's input method works on these letters; they stay unfinished until it types them, or gives none.</summary>
    public static void Compose(string unfinished) => Add(new(InputKind.Composition, Text: unfinished));

    public static void Focus(bool focused) => Add(new(InputKind.Focus, IsDown: focused));

    public static void Pause(bool paused) => Add(new(InputKind.Pause, IsDown: paused));

    static void Add(InputEvent happened) => waiting.Add(happened);

    internal static void Deliver()
    {
        (waiting, delivering) = (delivering, waiting);
        foreach (ref readonly var happened in CollectionsMarshal.AsSpan(delivering))
            if (!Input.Apply(happened))
                waiting.Add(happened);
        delivering.Clear();
    }

    internal static void Clear() => waiting.Clear();
}

enum InputKind { Touch, Point, Wheel, Key, Stroke, Composition, Focus, Pause }

readonly record struct InputEvent(
    InputKind Kind, int Id = 0, Vector2 Position = default, TouchPhase Phase = default, bool IsDown = false, KeyStroke Stroke = default,
    string Text = "");
