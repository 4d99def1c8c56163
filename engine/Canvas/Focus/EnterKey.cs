namespace Tessaron.Engine;

/// <summary>Presses what has the focus, or the one thing to do here where that is meant.</summary>
sealed class EnterKey(Focus focus, FocusTrail trail, KeyFinger finger)
{
    /// <summary>Seconds without a stroke after which the key means what has just come. Until then it is struck for what was there before.</summary>
    public const double Pause = 0.6;

    /// <summary>Seconds for which E still means the gate that somebody runs to, though something has opened in between.</summary>
    const double GatePause = 0.8;

    /// <summary>Seconds after which a key that stays down on a card is a long press.</summary>
    const double HoldTime = 0.5;

    /// <summary>Until a choice has opened the way on.</summary>
    bool isWaiting;

    double pauseEnd, gateEnd, holdEnd;

    /// <summary>The card on which the key went down, if a long press does something there.</summary>
    Control? card;

    /// <summary>E does the same as Enter: what it has opened in a climb, it also takes.</summary>
    public bool IsPressed => IsStruck && Time.UnscaledNow >= pauseEnd && (Time.UnscaledNow >= gateEnd || Input.IsPressed(Key.Enter));

    bool IsStruck => Input.IsPressed(Key.Enter) || Input.IsPressed(Key.E) && !focus.IsOnText;

    /// <summary>Once a frame, before any button takes the key.</summary>
    public void Read()
    {
        if (SteeringField.IsOpen)
            gateEnd = Time.UnscaledNow + GatePause;
        if (IsStruck)
            focus.Strike();
        if (IsStruck && (SteeringField.IsOpen || Time.UnscaledNow < pauseEnd))
            Wait();
        Hold();
    }

    /// <summary>Once a frame.</summary>
    public void Follow()
    {
        if (!IsPressed && !isWaiting)
            return;
        isWaiting = focus.IsMakeshift = false;
        var target = focus.Target.Alive();
        // A tap would turn it to where the finger is.
        if (target?.Get<Slider>() != null)
            return;
        var targets = KeyTargets.Collect();
        var control = target?.Get<Control>();
        if (control is { IsChoice: true, Held: not null })
            (card, holdEnd) = (control, Time.UnscaledNow + HoldTime);
        // The page of this tab is open already.
        if (control is { IsUsable: false })
        {
            if ((targets.FindWayOn() ?? targets.FindPlain()) is { } next && (target!.GetAbove<KeyGroup>() is not { } tabs || !next.IsWithin(tabs.Object)))
                focus.MoveTo(next);
            return;
        }
        var main = targets.FindMain();
        if (focus.IsClicked || target == null || control is { IsChoice: true })
        {
            isWaiting = main == null && focus.IsSettling;
            if (isWaiting)
                return;
            // What costs something is shown first.
            if (main == null && control is { IsChoice: true } && KeyFocus.FindMain() is { } price)
            {
                focus.MoveTo(price);
                Wait();
                return;
            }
            target = main ?? target ?? targets.FindWholeScreen();
        }
        if (target == null)
            return;
        if (target == focus.Shown && focus.IsTooNew)
        {
            Wait();
            return;
        }
        focus.Settle();
        trail.Press(target, isPreparing: main == null);
        finger.Press(target, Input.IsPressed(Key.E) ? Key.E : Key.Enter);
    }

    /// <summary>Whoever hammers the key doesn't pay.</summary>
    void Wait() => pauseEnd = Time.UnscaledNow + Pause;

    /// <summary>A key that stays down is a long press on the card: the finger, which is already on the way on, leaves it.</summary>
    void Hold()
    {
        if (!card.IsAlive() || !Input.IsHeld(Key.Enter) && !Input.IsHeld(Key.E))
            card = null;
        else if (Time.UnscaledNow >= holdEnd)
        {
            finger.Leave();
            card.Held!();
            card = null;
        }
    }
}
