namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A mark that a tap sets and takes away.</summary>
public class CheckBox : Toggle
{
    /// <summary>Nobody is told.</summary>
    public void Init(bool isOn) => SetQuietly(isOn);

    /// <param name="action">Gets the new value.</param>
    public void SetClick(Action<bool>? action) => Changed = action;
}
