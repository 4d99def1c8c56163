namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks whether to save a changed deck before another one takes its place. Closed otherwise, it leaves all as it is.</summary>
public class PageChangeConfirmationDialog : CommonDialog
{
    [Field] WeaponDeckIconScroll weaponDeckIconScroll;
    [Field] Label deckNameText, deckNumText;
    [Field] CommonButton saveButton, notSaveButton;

    public void OnOpenConfirmationDialog(int deckIndex, WeaponDeckData pageData, Action saveAction, Action notSaveAction)
    {
        saveButton.SetClick(() => Answer(saveAction));
        notSaveButton.SetClick(() => Answer(notSaveAction));
        OpenDialog();
        weaponDeckIconScroll.Init(pageData);
        deckNumText.Text = (deckIndex + 1).ToString(CultureInfo.InvariantCulture);
        deckNameText.Text = pageData.PageName;
    }

    void Answer(Action action)
    {
        action();
        CloseDialog();
    }
}
