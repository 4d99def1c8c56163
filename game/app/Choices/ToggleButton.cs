namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>A button that stays on when it is tapped, until code switches it off.</summary>
public sealed class ToggleButton : CommonButton
{
    public const string StayOff = "StayOff", Stay = "Stay", TurnOff = "TurnOff";

    /// <summary>At once.</summary>
    public void SetOn() => Show(Stay, isEnable: false);

    /// <summary>At once.</summary>
    public void SetOff() => Show(StayOff, isEnable: true);

    /// <summary>It is seen to go off.</summary>
    public void SetTurnOff() => Show(TurnOff, isEnable: true);

    /// <summary>Does what a tap does.</summary>
    public void SetTurnOn() => OnClick();

    protected override bool LooksDisabled => false;

    protected override void OnClick()
    {
        base.OnClick();
        IsEnable = false;
    }

    void Show(string state, bool isEnable)
    {
        Animator?.Play(state);
        IsEnable = isEnable;
    }
}
