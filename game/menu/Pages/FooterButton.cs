namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads to a page of the main menu. The one of the present page stands out and can't be pressed.</summary>
public sealed class FooterButton : CommonScrollButton
{
    public const int NoneEventId = -1;

    const string OnAnimation = "on", OnAnimationState = "Base Layer.On", ClickAnimationState = "Base Layer.Click";

    [Field] bool isOn;

    /// <summary>From all other pages Escape leads here.</summary>
    [Field] bool isHome;

    Action<int, int> clickIdCallback;
    Action offCallback;
    Action<FooterButton> moveCallback;

    public int ButtonIndex { get; private set; }

    /// <param name="clickIdCallback">Goes to the page; gets its number, and an event to show there.</param>
    /// <param name="offCallback">Takes the mark from the page so far.</param>
    /// <param name="moveCallback">Brings the mark here.</param>
    public void Init(int buttonIndex, Action<int, int> clickIdCallback, Action offCallback, Action<FooterButton> moveCallback)
    {
        ButtonIndex = buttonIndex;
        (this.clickIdCallback, this.offCallback, this.moveCallback) = (clickIdCallback, offCallback, moveCallback);
        SetClick(() => clickIdCallback(ButtonIndex, NoneEventId));
        SetOff();
    }

    /// <summary>Goes to the page without a tap.</summary>
    public void ClickAction(int eventWorldId)
    {
        offCallback();
        moveCallback(this);
        clickIdCallback(ButtonIndex, eventWorldId);
    }

    public void SetOn() => Show(true);

    public void SetOff() => Show(false);

    protected override IEnumerator<Wait> OnClickRoutine()
    {
        offCallback();
        moveCallback(this);
        while (!Animator!.Current.Is(ClickAnimationState))
            yield return Wait.NextFrame;
        Animator.SetBool(OnAnimation, true);
        while (!Animator.Current.Is(OnAnimationState))
            yield return Wait.NextFrame;
        EndPause();
        ClickCallback?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show(isOn);
    }

    void Show(bool isOn)
    {
        IsEnable = !isOn;
        Key = isHome && !isOn ? Key.Escape : Key.None;
        Animator!.SetBool(OnAnimation, isOn);
    }
}
