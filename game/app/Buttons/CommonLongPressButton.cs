namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A button that repeats an action for as long as it is held.</summary>
public class CommonLongPressButton : CommonButton
{
    /// <summary>Seconds before the action repeats, and between two times.</summary>
    public const float LongPressTime = 0.5f, LongPressInterval = 0.1f;

    [Field] protected SeDefine longPressSe = SeDefine.ButtonOK;

    /// <summary>Many short steps add up to a little less than they should.</summary>
    const float Slack = 0.001f;

    float pressTimer, intervalTimer;
    bool isBreakClick;

    /// <summary>Tells whether the action may go on.</summary>
    public Func<bool>? LongPressCallback { get; private set; }

    /// <summary>Switched off, the next press begins to count from 0.</summary>
    [Derived]
    public bool IsLongPress
    {
        get;
        set
        {
            field = value;
            if (!value)
                (pressTimer, intervalTimer, isBreakClick) = (0, 0, false);
        }
    }

    public virtual void SetLongPress(Func<bool>? func) => LongPressCallback = func;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (LongPressCallback != null)
            IsLongPress = true;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (isBreakClick)
        {
            OnPointerExit(pointer);
            return;
        }
        base.OnPointerUp(pointer);
        IsLongPress = false;
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        IsLongPress = false;
    }

    protected override void OnStep()
    {
        if (!IsLongPress)
            return;
        pressTimer += Time.Delta;
        if (pressTimer < LongPressTime - Slack)
            return;
        intervalTimer += Time.Delta;
        if (intervalTimer < LongPressInterval - Slack)
            return;
        intervalTimer = 0;
        Repeat();
    }

    protected override void OnFocus(bool focused) => OnPointerExit(new());

    protected override void OnPause(bool paused) => OnPointerExit(new());

    void Repeat()
    {
        isBreakClick = true;
        bool goesOn = LongPressCallback!();
        if (IsSe)
            Director.I.Sound.StopSe(longPressSe);
        PlaySound(goesOn ? longPressSe : SeDefine.ButtonDisable);
        if (!goesOn)
            OnPointerExit(new());
    }
}
