namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Arrows and Tab on their way to move the focus. Those that come while a press or a new window keeps everything off wait for a moment.</summary>
sealed class FocusKeys
{
    /// <summary>Seconds until a held key moves on, and from then on.</summary>
    const double RepeatDelay = 0.35, RepeatTime = 0.1;

    /// <summary>Seconds for which one waits: a little more than a window takes to open.</summary>
    const double Patience = 0.8;

    static readonly (Vector2 Direction, Key Arrow, Key Letter)[] arrows =
    [
        (-Vector2.UnitX, Key.Left, Key.A), (Vector2.UnitX, Key.Right, Key.D), (Vector2.UnitY, Key.Up, Key.W), (-Vector2.UnitY, Key.Down, Key.S),
    ];

    readonly Queue<(Vector2 Direction, double End)> waiting = [];
    Key repeated;
    double repeatDue;

    /// <summary>Where the next one leads, zero for Tab; null while none waits.</summary>
    public Vector2? Next => waiting.TryPeek(out var next) ? next.Direction : null;

    public void Take() => waiting.Dequeue();

    public void Clear() => waiting.Clear();

    /// <summary>Once a frame.</summary>
    /// <param name="isPressing">Enter means what is seen: a held arrow waits before it leads on from there.</param>
    public void Read(bool areLettersFree, bool isPressing)
    {
        if (isPressing)
            repeatDue = Math.Max(repeatDue, Time.UnscaledNow + RepeatTime);
        ForgetLate();
        if (Input.IsPressed(Key.Tab))
            Add(default);
        foreach (var (direction, arrow, letter) in arrows)
            if (IsDue(arrow) || areLettersFree && IsDue(letter))
                Add(direction);
    }

    /// <summary>Something else has come: an arrow that was held before doesn't lead on there.</summary>
    public void LetGo()
    {
        if (Input.IsPressed(repeated))
            return;
        repeated = Key.None;
        ForgetLate();
    }

    /// <summary>What is still held moves nothing until it is pressed anew.</summary>
    public void Reset()
    {
        Clear();
        repeated = Key.None;
    }

    /// <summary>Only strokes wait; a held arrow comes again by itself.</summary>
    void Add(Vector2 direction) => waiting.Enqueue((direction, Time.UnscaledNow + (direction == default || Input.IsPressed(repeated) ? Patience : 0)));

    void ForgetLate()
    {
        while (waiting.TryPeek(out var next) && next.End <= Time.UnscaledNow)
            Take();
    }

    bool IsDue(Key key)
    {
        if (Input.IsPressed(key))
        {
            (repeated, repeatDue) = (key, Time.UnscaledNow + RepeatDelay);
            return true;
        }
        if (repeated != key)
            return false;
        if (!Input.IsHeld(key))
            repeated = Key.None;
        if (repeated == Key.None || Time.UnscaledNow < repeatDue || Next != null)
            return false;
        repeatDue = Time.UnscaledNow + RepeatTime;
        return true;
    }
}
