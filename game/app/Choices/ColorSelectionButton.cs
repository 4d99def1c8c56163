namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Util;

/// <summary>One of several choices that can be tapped again while it is chosen.</summary>
public sealed class ColorSelectionButton : CommonButton
{
    Choice choice;

    public void Init(int buttonIndex, Action<int>? clickIdCallback)
    {
        choice = new(buttonIndex, clickIdCallback);
        SetClick(ClickAction);
    }

    public void ClickAction() => choice.Make();

    public void SetOn() => SetColor(ColorDefine.YesButton);

    public void SetOff() => SetColor(ColorDefine.NoButton);
}
