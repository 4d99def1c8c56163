namespace Tessaron.Autoplay;

using Tessaron.Engine;

/// <summary>Presses the keys and buttons that a person would.</summary>
sealed class Hands
{
    /// <summary>Seconds between two taps.</summary>
    const double TapInterval = 0.4;

    readonly HashSet<Key> held = [];
    double nextTap;

    /// <param name="x">-1 to the left, 1 to the right.</param>
    /// <param name="y">1 jumps, -1 drops.</param>
    public void Steer(int x, int y = 0)
    {
        Hold(Key.Left, x < 0);
        Hold(Key.Right, x > 0);
        Hold(Key.Up, y > 0);
        Hold(Key.Down, y < 0);
    }

    /// <summary>False when it can't be tapped now.</summary>
    public bool Tap(string path)
    {
        if (Time.RealNow < nextTap || ScriptTarget.Find(path) is not { } place)
            return false;
        nextTap = Time.RealNow + TapInterval;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
        return true;
    }

    /// <summary>Turns the wheel over a list; false when it can't be reached now.</summary>
    public bool ScrollDown(string path)
    {
        if (Time.RealNow < nextTap || ScriptTarget.Find(path) is not { } place)
            return false;
        nextTap = Time.RealNow + TapInterval;
        InputFeed.Point(place);
        InputFeed.Turn(-1);
        return true;
    }

    /// <summary>Whoever looks away lets go of all keys.</summary>
    public void Release() => held.Clear();

    void Hold(Key key, bool isHeld)
    {
        if (isHeld ? held.Add(key) : held.Remove(key))
            InputFeed.Press(key, isHeld);
    }
}
