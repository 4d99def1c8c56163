namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// A button that sinks under the finger and acts once it has sprung back. Until then it keeps other fingers and the back key off.
/// Its label, unless the template names another one, is the first text on it.
/// </summary>
public class CommonButton : Button
{
    const string ClickAnimationState = "Click", StayAnimationState = "Stay";

    [Field] protected Label? buttonText;
    [Field] protected Image? buttonBackImage;
    [Field] protected SeDefine se = SeDefine.ButtonOK;

    InputPause pause;

    /// <summary>Whether it can be pressed. Once pressed, it clicks.</summary>
    [Derived]
    public bool IsEnable { get => IsUsable; set => IsUsable = value; }

    public bool IsCover { get; set; } = true;
    public bool IsSe { get; set; } = true;
    public bool IsChangeBackKey { get; set; } = true;

    /// <summary>Tells whoever taps it while it can't be pressed why that is.</summary>
    [Derived] public Action? Refused { get; set; }

    public Action? ClickCallback => Clicked;
    public Image? BackImage => buttonBackImage;

    protected bool IsDown { get; private set; }

    /// <summary>Whether the finger moves a list instead.</summary>
    protected virtual bool IsDragging => false;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsEnable)
            return;
        IsDown = true;
        if (IsChangeBackKey)
            pause.HoldBackKey();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (IsDown)
        {
            IsDown = false;
            OnClick();
        }
        else if (!IsEnable && !IsDragging)
        {
            PlaySound(SeDefine.ButtonDisable);
            Refused?.Invoke();
        }
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        if (!IsDown)
            return;
        IsDown = false;
        pause.End();
    }

    /// <summary>It has seen the finger go up already.</summary>
    public sealed override void OnPointerClick(PointerEvent pointer) { }

    public virtual void SetClick(Action? clickAction) => Clicked = clickAction;

    public virtual void SetText(string text) => buttonText!.Text = text;

    public virtual void SetTextColor(Color color) => buttonText!.Color = color;

    /// <summary>One of those that stand for what a button does, or any other.</summary>
    public void SetColor(Color color)
    {
        if (Get<ButtonLook>() is { } look)
            look.Show(color, buttonText);
        else if (buttonBackImage.IsAlive())
            buttonBackImage.Color = color;
    }

    public void SetSE(SeDefine sound) => se = sound;

    protected virtual void OnClick()
    {
        PlaySound(se);
        if (IsCover)
            pause.HoldCover();
        SpringBack();
        StartRoutine(OnClickRoutine());
    }

    protected virtual IEnumerator<Wait> OnClickRoutine()
    {
        if (Animator is { } animator)
        {
            while (!animator.Current.Is(ClickAnimationState))
                yield return Wait.NextFrame;
            while (!animator.Current.Is(StayAnimationState))
                yield return Wait.NextFrame;
        }
        pause.End();
        ClickCallback?.Invoke();
    }

    /// <summary>Nobody has to wait for it any longer.</summary>
    protected void EndPause() => pause.End();

    protected void PlaySound(SeDefine sound)
    {
        if (IsSe)
            Director.I.Sound.PlaySe(sound);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonText ??= Object.GetBelow<Label>();
    }

    /// <summary>It won't act any more, so nobody has to wait for it.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        OnPointerExit(new());
        pause.End();
    }
}
