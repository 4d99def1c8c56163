namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The finger that keys put on the screen; it stays down as long as its key.</summary>
sealed class KeyFinger
{
    /// <summary>Of its <see cref="Touch"/>.</summary>
    public const int Id = 100;

    Key held;
    Vector2 place;

    public bool IsDown => held != Key.None;

    /// <summary>False when no tap reaches the target.</summary>
    public bool Press(SceneObject target, Key key)
    {
        if (KeyTarget.FindPoint(target) is not { } point)
            return false;
        (held, place) = (key, point);
        InputFeed.Touch(Id, point);
        return true;
    }

    /// <summary>It goes up beside the window and clicks nothing.</summary>
    public void Leave()
    {
        if (!IsDown)
            return;
        held = Key.None;
        InputFeed.EndTouch(Id, -Vector2.One);
    }

    public static void Tap(Vector2 point)
    {
        InputFeed.Touch(Id, point);
        InputFeed.EndTouch(Id, point);
    }

    /// <summary>Once a frame.</summary>
    public void Follow()
    {
        if (!IsDown || Input.IsHeld(held))
            return;
        held = Key.None;
        InputFeed.EndTouch(Id, place);
    }
}
