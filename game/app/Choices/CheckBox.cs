namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A mark that a tap sets and takes away.</summary>
public class CheckBox : Toggle
{
    /// <summary>Nobody is told.</summary>
    public void Init(bool isOn) => SetQuietly(isOn);

    /// <param name="action">Gets the new value.</param>
    public void SetClick(Action<bool>? action) => Changed = action;

    public override void OnPointerClick(PointerEvent pointer)
    {
        Director.I.Sound.PlaySe(IsUsable ? SeDefine.ButtonOK : SeDefine.ButtonDisable);
        base.OnPointerClick(pointer);
    }
}
