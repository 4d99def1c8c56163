namespace Tessaron.Engine;

/// <summary>What keys press next, and the way on which it comes into sight.</summary>
sealed class Focus
{
    /// <summary>Seconds within which a choice is taken up, so that the way on is open.</summary>
    const double ChoiceTime = 0.6;

    /// <summary>Seconds without a stroke after which somebody has looked where he is.</summary>
    const double Rest = 1;

    double choiceSettled, lastStroke;

    /// <summary>Where the strokes began that have followed each other without a rest.</summary>
    Scene strokesBegan = Scene.Current;

    bool isScrolling;

    /// <summary>The one that was taken up last; a second tap would let go of it.</summary>
    public SceneObject? Choice { get; private set; }

    /// <summary>It is remembered while nobody sees it, such as during a touch.</summary>
    public SceneObject? Target { get; private set; }

    /// <summary>In pixels of the window; arrows go on from there.</summary>
    public Rect Place { get; private set; }

    /// <summary>The target once there is a line around it.</summary>
    public SceneObject? Shown { get; private set; }

    /// <summary>The time at which it was first shown there.</summary>
    public double Since { get; private set; }

    /// <summary>It costs something, and nobody can have read that yet, or keys have been struck all the way from the scene before.</summary>
    public bool IsTooNew => (Time.UnscaledNow < Since + EnterKey.Pause || strokesBegan != Scene.Current && Time.UnscaledNow < lastStroke + Rest)
        && Shown.Alive()?.Get<Control>() is { Costs: true };

    /// <summary>Nobody has seen yet that the focus went where a finger has clicked: until then Enter means the one thing to do.</summary>
    public bool IsClicked { get; set; }

    /// <summary>It stands there only until the screen brings something better to begin with.</summary>
    public bool IsMakeshift { get; set; }

    /// <summary>What was chosen just now may still open the way on.</summary>
    public bool IsSettling => Target != null && Target == Choice && Time.UnscaledNow < choiceSettled;

    /// <summary>On a line to be written letters are letters: they don't steer, but begin the writing.</summary>
    public bool IsOnText => Shown.IsAlive() && Shown.Get<TextField>() != null;

    /// <summary>A key that presses was struck, whether or not there was anything to press.</summary>
    public void Strike()
    {
        if (Time.UnscaledNow >= lastStroke + Rest)
            strokesBegan = Scene.Current;
        lastStroke = Time.UnscaledNow;
    }

    public void MoveTo(SceneObject next, bool isMakeshift = false)
    {
        next = next.Get<ITurned>()?.Entry ?? next;
        Place = next.Get<CanvasRect>()!.OnScreen;
        TurnTo(next);
        (IsMakeshift, IsClicked) = (isMakeshift, false);
        if (next.Get<Control>() is not { IsChoice: true, IsUsable: true } || next == Choice && KeyFocus.FindMain() != null || KeyTarget.FindPoint(next) is not { } point)
            return;
        TakeUp(next);
        KeyFinger.Tap(point);
    }

    /// <summary>To what has already taken the arrow that leads there.</summary>
    public void TurnTo(SceneObject next)
    {
        (Target, isScrolling, IsMakeshift) = (next, true, false);
        Show(next);
    }

    /// <summary>From now on the way on may open.</summary>
    public void TakeUp(SceneObject next) => (Choice, choiceSettled) = (next, Time.UnscaledNow + ChoiceTime);

    public void Click(SceneObject clicked)
    {
        (Target, isScrolling, IsMakeshift, IsClicked) = (clicked, false, false, true);
        if (clicked.Get<Control>() is { IsChoice: true })
            Choice = clicked;
    }

    /// <summary>The way on is taken: another stroke doesn't wait for the next one.</summary>
    public void Settle() => choiceSettled = 0;

    public void Leave()
    {
        Target = null;
        Hide();
    }

    public void Hide() => Show(null);

    public void ForgetDestroyed()
    {
        if (!Choice.IsAlive())
            Choice = null;
        if (!Target.IsAlive())
            Leave();
    }

    /// <summary>Once a frame: keeps the target in sight. False when it can't be pressed now.</summary>
    public bool Stay()
    {
        // Whoever has clicked a tab means its page.
        if (IsClicked && Target.Alive()?.Get<Control>() is { IsUsable: false })
            Target = null;
        if (!Target.IsAlive() || !Target.IsActive)
        {
            Hide();
            return false;
        }
        if (isScrolling)
            isScrolling = Scroll(isCovered: false) || !KeyTarget.IsFree(Target) && Scroll(isCovered: true);
        Place = KeyTarget.PlaceOf(Target, out bool isScrolledAway);
        if (!isScrolling && !isScrolledAway && KeyTarget.FindPoint(Target) == null
            && !(KeyTarget.ListAround(Target) is { } list && KeyTarget.IsOpen(list) && Scroll(isCovered: true)))
            return false;
        Show(Target);
        return true;
    }

    /// <summary>Brings the target into the sight of the lists around it. False when it stands there.</summary>
    bool Scroll(bool isCovered)
    {
        bool isMoving = false;
        for (var list = KeyTarget.ListAround(Target); list != null; list = KeyTarget.ListAround(list.Object.Parent))
            isMoving |= list.Approach(Target!.Get<CanvasRect>()!, isCovered);
        return isMoving;
    }

    void Show(SceneObject? target)
    {
        if (Shown == target)
            return;
        var previous = Shown;
        (Shown, Since) = (target, Time.UnscaledNow);
        if (previous.IsAlive())
            previous.Get<Control>()?.ShowState();
        target?.Get<Control>()?.ShowState();
    }
}
