namespace Tessaron.Autoplay;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Presses the keys and buttons that a person would.</summary>
sealed class Hands
{
    /// <summary>Seconds between two taps, and those in which something new may still come.</summary>
    const double TapInterval = 0.4, Moment = 1;

    /// <summary>Whatever is told, it is heard and closed.</summary>
    static readonly string[] greetings =
    [
        "Next", "Agree", "Random", "Ok", "Buttons/Continue", "Window/Yes", "Buttons/Button", "LessonMessage/Anywhere", "RankUp/Body/Veil", "Anywhere", "TapAnywhere",
        "Window/Close", "NewWorld", "Letters/Back", "Close", "Skip", "Collect",
    ];

    static readonly string[] wayHome = ["Back", "Foot/Pages/Home"];

    readonly HashSet<Key> held = [];
    double nextTap;
    int nextGreeting;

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
    public bool Tap(string path) => Time.RealNow >= nextTap && Tap(ScriptTarget.Find(path));

    /// <summary>Closes what is told, or does what a lesson points at. What was tapped is looked for last.</summary>
    public bool Greet()
    {
        if (Time.RealNow < nextTap)
            return false;
        for (int i = 0; i < greetings.Length; i++)
        {
            int greeting = (nextGreeting + i) % greetings.Length;
            if (!Tap(greetings[greeting]))
                continue;
            nextGreeting = greeting + 1;
            return true;
        }
        // While nothing takes a tap, he waits: a question may have come up over the arrow.
        return !Director.I.Overlay.IsCovered && Scene.FindAll<TutorialArrowController>().Exists(arrow => Tap(arrow.Tip));
    }

    /// <summary>Goes Home from wherever a lesson has led, once it has nothing more to say.</summary>
    public void ComeHome() => _ = Greet() || (Time.RealNow > nextTap + Moment && Array.Exists(wayHome, Tap));

    public bool ScrollDown(string path) => Scroll(path, -1);

    /// <param name="target">Where in the window something of the list is, or would be if there were room.</param>
    public bool ScrollTo(string path, Vector2 target) => Scroll(path, target.Y > ScriptTarget.Find(path)?.Y ? 1 : -1);

    /// <summary>Turns the wheel over a list; false when it can't be reached now.</summary>
    /// <param name="notches">Below 0 they lead on, above it back.</param>
    public bool Scroll(string path, int notches)
    {
        if (Time.RealNow < nextTap || ScriptTarget.Find(path) is not { } place)
            return false;
        nextTap = Time.RealNow + TapInterval;
        InputFeed.Point(place);
        InputFeed.Turn(notches);
        return true;
    }

    /// <summary>Whoever looks away lets go of all keys.</summary>
    public void Release() => held.Clear();

    void Hold(Key key, bool isHeld)
    {
        if (isHeld ? held.Add(key) : held.Remove(key))
            InputFeed.Press(key, isHeld);
    }

    bool Tap(Vector2? target)
    {
        if (target is not { } place)
            return false;
        nextTap = Time.RealNow + TapInterval;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
        return true;
    }
}
