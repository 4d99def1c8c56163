namespace Tessaron.Tests;

using Tessaron.Util;

/// <summary>The dialog that lies above all others but those about errors.</summary>
static class NewestDialog
{
    public static StandardCommonDialog? Find() =>
        Director.I.Object.Find("Overlay/Dialogs")!.Children.LastOrDefault()?.Get<StandardCommonDialog>();

    public static void Press(int button = 0) => Find()!.GetButton(button)!.ClickCallback!();
}
