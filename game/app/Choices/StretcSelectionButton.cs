namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>One of several choices. The chosen one is longer than the others and takes no more taps.</summary>
public class StretcSelectionButton : CommonScrollButton
{
    public const string ExtendAnimation = "Extend", IsDiminishTrigger = "isDiminish", DiminishAnimation = "Diminish";

    Choice choice;

    /// <param name="name">Null leaves the caption of the template.</param>
    public void Init(int buttonIndex, Action<int>? clickIdCallback, string? name = null)
    {
        choice = new(buttonIndex, clickIdCallback);
        if (name != null)
            SetText(name);
        Animator?.Play(DiminishAnimation, 1);
        SetClick(ClickAction);
    }

    public void ClickAction() => choice.Make();

    public virtual void SetOn()
    {
        IsEnable = false;
        Animator?.Play(ExtendAnimation, 1);
    }

    public virtual void SetOff()
    {
        IsEnable = true;
        Animator?.SetTrigger(IsDiminishTrigger);
    }

    protected override bool LooksDisabled => false;
}
