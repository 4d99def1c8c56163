namespace Tessaron.MainMenu;

/// <summary>One check box of several that share what a tap does.</summary>
public sealed class SelectCheckBox : CheckBox
{
    public void SetOnOff(bool isOn) => Init(isOn);

    public void SetClick(int index, Action<bool, int> action) => SetClick(isOn => action(isOn, index));
}
