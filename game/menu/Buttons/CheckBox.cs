namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A mark that a tap sets and takes away.</summary>
public class CheckBox : Component
{
    [Field] Button button;
    [Field] Image checkImage;

    public bool IsOn { get; private set; }

    public void Init(bool isOn)
    {
        IsOn = isOn;
        checkImage.Object.IsActiveSelf = isOn;
    }

    /// <param name="action">Gets the new value, before the mark follows.</param>
    public void SetClick(Action<bool>? action) => button.Clicked = () =>
    {
        IsOn = !IsOn;
        action?.Invoke(IsOn);
        Init(IsOn);
    };
}
