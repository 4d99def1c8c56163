/*
 * Shows the name and number of the present deck and opens the dialogs for renaming and switching.
 * Both dialogs are filled from deckName and deckIndex, so these must follow what the labels show;
 * SetName and SetIndex change each pair together. A rename is shown at once, while a switch waits
 * for the owner.
 */
namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Names the chosen deck and lets the player choose another one. Who owns it does the switching.</summary>
public class WeaponDeckChange : Component
{
    [Field] CommonScrollButton weaponDeckChangeBtn;

    /// <summary>Some screens don't rename.</summary>
    [Field] CommonScrollButton? nameChangeBtn;

    [Field] Label deckNameText, deckIndexText;

    string deckName = "";
    int deckIndex;
    Action<int, Action>? changeCallback;
    Action<string>? nameChangeCallback;

    /// <param name="changeCallback">Gets the chosen deck, and what shows it here once it has been switched to.</param>
    public void Init(string name, int index, Action<int, Action>? changeCallback, Action<string>? nameChangeCallback)
    {
        (this.changeCallback, this.nameChangeCallback) = (changeCallback, nameChangeCallback);
        SetNameIndex(name, index);
        nameChangeBtn?.SetClick(OpenNameChangeDialog);
        weaponDeckChangeBtn.SetClick(OpenDeckChangeDialog);
    }

    public void SetName(string name) => deckNameText.Text = deckName = name;

    public void SetIndex(int index)
    {
        deckIndex = index;
        // Indexes count from 0 but players see them from 1: deck 0 is shown as 1.
        deckIndexText.Text = (index + 1).ToString(CultureInfo.InvariantCulture);
    }

    public void SetNameIndex(string name, int index)
    {
        SetName(name);
        SetIndex(index);
    }

    public void OpenNameChangeDialog()
    {
        var dialog = WeaponDeckChangeManager.I.DeckNameChangeDialog;
        dialog.SetData(deckName, deckIndex, ChangeName);
        dialog.OpenDialog();
    }

    public void OpenDeckChangeDialog()
    {
        var dialog = WeaponDeckChangeManager.I.DeckChangeDialog;
        dialog.Init(deckIndex, OnDeckChange, ChangeName);
        dialog.OpenDialog();
    }

    /// <summary>
    /// Nothing changes here yet. The owner gets an action that shows the new deck; if it doesn't
    /// run it, the old name and index stay.
    /// </summary>
    public void OnDeckChange(int index, string name) => changeCallback?.Invoke(index, () => SetNameIndex(name, index));

    /// <summary>
    /// Reached from the rename dialog and also from the deck list, when the present deck is renamed
    /// there.
    /// </summary>
    public void ChangeName(string name)
    {
        SetName(name);
        nameChangeCallback?.Invoke(name);
    }
}
