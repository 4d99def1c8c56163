/*
 * Shows the plus sign and tints the text while the button is selected. Both overrides go through
 * Show.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Leads to a corner of the shop.</summary>
public sealed class ShopSelectionButton : CommonSelectionButton
{
    public static readonly Color SelectTextColor = new(128 / 255f, 1, 1);

    [Field] SceneObject plusImage;

    public override void SetOn() => Show(true);

    public override void SetOff() => Show(false);

    void Show(bool isOn)
    {
        // Calls the base explicitly; a plain SetOn would come back to Show without end.
        if (isOn)
            base.SetOn();
        else
            base.SetOff();
        plusImage.IsActiveSelf = isOn;
        SetTextColor(isOn ? SelectTextColor : Color.White);
    }
}
