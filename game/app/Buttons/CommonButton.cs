namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// A button that sinks under the finger and acts once it has sprung back. What its template doesn't name it finds by itself:
/// the animator beside it, the first text below it.
/// </summary>
public class CommonButton : Component, IPressable
{
    const string IsDownAnimationName = "isDown", TrgClickAnimationName = "trgClick";
    const string ClickAnimationState = "Click", StayAnimationState = "Stay";

    [Field] protected Animator? buttonAnimator;
    [Field] protected Label? buttonText;
    [Field] protected Image? buttonBackImage;

    /// <summary>Lies over the button while it is of no use.</summary>
    [Field] protected SceneObject? disabledLook;

    [Field] protected SeDefine se = SeDefine.ButtonOK;

    InputPause pause;

    /// <summary>Whether it can be pressed. Once pressed, it clicks.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            ShowUse();
        }
    } = true;

    /// <summary>Keeps other fingers off until it has acted.</summary>
    public bool IsCover { get; set; } = true;

    public bool IsSe { get; set; } = true;

    /// <summary>Keeps the back key off from the press until it has acted.</summary>
    public bool IsChangeBackKey { get; set; } = true;

    public Action? ClickCallback { get; private set; }

    public Image? BackImage => buttonBackImage;

    protected bool IsDown { get; private set; }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!IsEnable)
            return;
        IsDown = true;
        buttonAnimator?.SetBool(IsDownAnimationName, true);
        if (IsChangeBackKey)
            pause.HoldBackKey();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (IsDown)
        {
            IsDown = false;
            OnClick();
        }
        else if (!IsEnable)
            PlaySound(SeDefine.ButtonDisable);
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        if (!IsDown)
            return;
        IsDown = false;
        buttonAnimator?.SetBool(IsDownAnimationName, false);
        pause.End();
    }

    public virtual void SetClick(Action? clickAction) => ClickCallback = clickAction;

    public virtual void SetText(string text) => buttonText!.Text = text;

    public virtual void SetTextColor(Color color) => buttonText!.Color = color;

    public void SetColor(Color color) => buttonBackImage!.Color = color;

    public void SetSE(SeDefine sound) => se = sound;

    protected virtual void OnClick()
    {
        PlaySound(se);
        if (IsCover)
            pause.HoldCover();
        buttonAnimator?.SetTrigger(TrgClickAnimationName);
        StartRoutine(OnClickRoutine());
    }

    protected virtual IEnumerator<Wait> OnClickRoutine()
    {
        if (buttonAnimator is { } animator)
        {
            while (!animator.Current.Is(ClickAnimationState))
                yield return Wait.NextFrame;
            animator.SetBool(IsDownAnimationName, false);
            while (!animator.Current.Is(StayAnimationState))
                yield return Wait.NextFrame;
        }
        pause.End();
        ClickCallback?.Invoke();
    }

    protected void PlaySound(SeDefine sound)
    {
        if (IsSe)
            Director.I.Sound.PlaySe(sound);
    }

    protected override void OnCreated()
    {
        buttonAnimator ??= Get<Animator>();
        buttonText ??= Object.GetBelow<Label>();
        ShowUse();
    }

    /// <summary>It won't act any more, so nobody has to wait for it.</summary>
    protected override void OnDisabled()
    {
        OnPointerExit(new());
        pause.End();
    }

    void ShowUse()
    {
        if (disabledLook.IsAlive())
            disabledLook.IsActiveSelf = !IsEnable;
    }
}
