/*
 * Shows one deck in the list of DeckChangeDialog and passes on clicks to choose or rename it. The
 * dialog calls Init whenever a row is filled: the first call wires the buttons, and each call
 * shows the given deck. Since a row can be given another deck, the handlers read deckIndex and
 * deckName at the time of the click.
 */
namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A deck in the list of all: its number, its hero and its name.</summary>
public class WeaponDeckChangeRow : Component
{
    [Field] CommonScrollButton weaponDeckChangeBtn, nameChangeBtn;
    [Field] Label numText;
    [Field] CharacterIcon charaIcon;

    string deckName = "";
    int deckIndex;
    Action<int, string>? closeCallback, nameChangeCallback;

    public bool IsInit { get; private set; }

    /// <summary>The callbacks of the first call stay.</summary>
    public void Init(string name, int index, ScrollView scroll, Action<int, string> closeCallback, Action<int, string> nameChangeCallback)
    {
        // Wiring once is enough, as the handlers hold no deck of their own.
        if (!IsInit)
        {
            IsInit = true;
            (this.closeCallback, this.nameChangeCallback) = (closeCallback, nameChangeCallback);
            weaponDeckChangeBtn.SetScroll(scroll);
            nameChangeBtn.SetScroll(scroll);
            weaponDeckChangeBtn.SetClick(OnClickChangeDeck);
            nameChangeBtn.SetClick(OpenNameChangeDialog);
        }
        ChangeInfo(name, index);
    }

    public void ChangeInfo(string name, int index)
    {
        SetName(name);
        SetIndex(index);
        // The hero is looked up by the deck's index, so the icon is right only if the index
        // belongs to the same deck as the name.
        charaIcon.SetSpriteByPath(CharacterBehaviourManager.I.GetCharaData(DataStore.Character.GetDeckSelected(index)).IconName);
    }

    public void SetName(string name)
    {
        deckName = name;
        weaponDeckChangeBtn.SetText(name);
    }

    public void SetIndex(int index)
    {
        deckIndex = index;
        numText.Text = (index + 1).ToString(CultureInfo.InvariantCulture);
    }

    public void SetColor(Color color)
    {
        weaponDeckChangeBtn.SetColor(color);
        numText.Color = color;
    }

    public void OpenNameChangeDialog()
    {
        var dialog = WeaponDeckChangeManager.I.DeckNameChangeDialog;
        dialog.SetData(deckName, deckIndex, ChangeName);
        dialog.OpenDialog();
    }

    public void OnClickChangeDeck() => closeCallback?.Invoke(deckIndex, deckName);

    /// <summary>
    /// Updates the row itself first, then tells the dialog, whose list would otherwise bring the
    /// old name back at the next filling.
    /// </summary>
    public void ChangeName(string name)
    {
        SetName(name);
        nameChangeCallback?.Invoke(deckIndex, name);
    }
}
