/*
 * Shows the deck in hand and binds OK anew at each opening, so the button runs the action of the
 * latest caller and then closes the dialog. While a lesson runs, the opening leads it on to
 * Step10.
 */
namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows the deck once more before it is saved.</summary>
public class DecisionConfirmationDialog : CommonDialog
{
    [Field] WeaponDeckIconScroll weaponDeckIconScroll;
    [Field] Label deckNameText, deckNumText;
    [Field] CommonButton okButton;

    public void OnOpenConfirmationDialog(int deckIndex, WeaponDeckData pageData, Action okAction)
    {
        okButton.SetClick(() =>
        {
            okAction();
            CloseDialog();
        });
        IsBakckey = DeckEditTutorialManager.I.Tutorial == null;
        OpenDialog();
        weaponDeckIconScroll.Init(pageData);
        // Pages count from 0 inside and from 1 on the screen: index 0 is shown as 1.
        deckNumText.Text = (deckIndex + 1).ToString(CultureInfo.InvariantCulture);
        deckNameText.Text = pageData.PageName;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetOpenAction(() => DeckEditTutorialManager.I.Tutorial?.Step10());
    }
}
