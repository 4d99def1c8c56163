namespace Tessaron.Engine;

/// <summary>Sees to it that the focus stands on something that can be pressed.</summary>
sealed class FocusSearch(Focus focus, FocusTrail trail, FocusKeys arrows)
{
    /// <summary>Seconds between two looks for a new place while nothing can be pressed.</summary>
    const double SearchTime = 0.1;

    /// <summary>Seconds for which a screen may bring something better to begin with.</summary>
    const double ArrivalTime = 1.5;

    double due;

    bool IsDue => Time.UnscaledNow >= due;

    /// <summary>Once a frame.</summary>
    /// <param name="isPressing">Who presses a key just now means what he sees.</param>
    public void Follow(bool isPressing)
    {
        if (focus.Stay())
        {
            if (focus.IsMakeshift && IsDue)
                Improve();
        }
        else if (IsDue || isPressing || arrows.Next != null)
            Begin();
    }

    /// <summary>What a screen is for may come after the rest of it.</summary>
    void Improve()
    {
        var targets = Look();
        focus.IsMakeshift = Time.UnscaledNow < focus.Since + ArrivalTime;
        if (targets.FindAsked() is { } better)
            focus.MoveTo(better);
    }

    /// <summary>Goes back to where it was before something came over it, or begins anew.</summary>
    void Begin()
    {
        var targets = Look();
        if (targets.IsEmpty)
            return;
        arrows.LetGo();
        trail.Add(focus.Target);
        focus.Leave();
        if ((trail.Return(targets) ?? trail.FindWay(targets) ?? targets.FindAsked()) is { } first)
            focus.MoveTo(first);
        else if ((targets.FindPlain() ?? targets.FindFirst(static target => target is { IsWholeScreen: false, Control: null or { IsAside: false } })) is { } makeshift)
            focus.MoveTo(makeshift, isMakeshift: true);
        else if (targets.FindAside(arrows.Next) is { } aside)
            focus.MoveTo(aside);
    }

    KeyTargets Look()
    {
        due = Time.UnscaledNow + SearchTime;
        return KeyTargets.Collect();
    }
}
