namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// A button of the battle that tells of every part of a press, also of a long one. Of those that don't allow several fingers
/// only one is pressed at a time.
/// </summary>
public class BattleButton : CommonScrollButton
{
    static bool isTouchingButton;

    /// <summary>Whether it may be pressed together with others.</summary>
    public bool IsMultiTap = true;

    float pressTimer;

    public event Action? OnPointerDownEvent, OnPointerUpEvent, OnPointerExitEvent, OnPointerClickEvent;

    Action? onPointerPress;

    /// <summary>Seconds that make a long press.</summary>
    public virtual float PressTime => 0.5f;

    public override Action? Held => onPointerPress;

    public CanvasRect RectTransform => Get<CanvasRect>()!;
    public Image? ButtonBackImage => buttonBackImage;

    /// <summary>Whether another one keeps this one off.</summary>
    [Derived]
    public bool IsTouchingButton
    {
        get => !IsMultiTap && isTouchingButton;
        set => isTouchingButton = IsMultiTap ? isTouchingButton : value;
    }

    /// <summary>One that is of no use looks like it, too.</summary>
    public void SetUsable(bool isUsable) => SetUsable(isUsable, ColorDefine.YesButton);

    /// <param name="color">Of its role, while it can be used.</param>
    public void SetUsable(bool isUsable, Color color)
    {
        IsEnable = isUsable;
        SetColor(isUsable ? color : ColorDefine.DefaultButton);
    }

    /// <summary>After a long press nothing is clicked.</summary>
    public void AddPointerPressEvent(Action action) => onPointerPress += action;

    public override void SetClick(Action? clickAction) => OnPointerClickEvent += clickAction;

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (!Enabled || IsTouchingButton || !IsEnable)
            return;
        IsTouchingButton = true;
        OnPointerDownEvent?.Invoke();
        base.OnPointerDown(pointer);
        if (onPointerPress != null)
            StartRoutine(PressRoutine());
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (IsDown)
        {
            IsTouchingButton = false;
            OnPointerUpEvent?.Invoke();
        }
        base.OnPointerUp(pointer);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        if (IsDown)
        {
            IsTouchingButton = false;
            OnPointerExitEvent?.Invoke();
        }
        base.OnPointerExit(pointer);
    }

    /// <summary>Lets go of it, whatever it was doing.</summary>
    public void EnforceEnd()
    {
        OnPointerExit(new());
        if (!Object.IsActive)
            return;
        StopRoutines();
        SpringBack();
        EndPause();
    }

    protected override void OnStarted() => Clicked = () => OnPointerClickEvent?.Invoke();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnPointerDownEvent = OnPointerUpEvent = OnPointerExitEvent = OnPointerClickEvent = null;
        onPointerPress = null;
    }

    IEnumerator<Wait> PressRoutine()
    {
        pressTimer = PressTime;
        while (IsDown)
        {
            yield return Wait.NextFrame;
            pressTimer -= Time.UnscaledDelta;
            if (!IsDown || pressTimer > 0)
                continue;
            IsTouchingButton = false;
            base.OnPointerExit(new());
            onPointerPress?.Invoke();
        }
    }
}
