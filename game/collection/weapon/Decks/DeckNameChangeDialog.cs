/*
 * Edits the name of one deck and stores it. Callers run SetData before OpenDialog, since it sets
 * the deck, the text and the title. While the player types, ValidateInput judges single signs and
 * OnNameInput trims the whole text; Save then writes the name, tells the caller and closes.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives a deck another name, which is saved at once.</summary>
public class DeckNameChangeDialog : CommonDialog
{
    public static readonly string DeckEditPath = "DeckEditList";

    /// <summary>In Shift_JIS; also the most letters.</summary>
    public static readonly int MaxNameByte = 32;

    [Field] TextField nameField;
    [Field] CommonButton okBtn;

    int deckIndex;
    Action<string>? nameChangeCallBack;
    bool isInit;

    public void SetData(string name, int deckIndex, Action<string>? nameChangeCallBack)
    {
        (this.deckIndex, this.nameChangeCallBack) = (deckIndex, nameChangeCallBack);
        Init();
        nameField.Text = name;
        SetTitle(string.Format(Localization.GetText(LocalizeSheet.MainMenu, DeckEditPath, 9), deckIndex + 1));
    }

    /// <summary>
    /// Runs its body only once, as the dialog is kept and SetData calls this for each use. The
    /// handlers read the fields, so they work for whichever deck was set last.
    /// </summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        nameField.Limit = MaxNameByte;
        nameField.Filter = ValidateInput;
        nameField.Changed = OnNameInput;
        okBtn.SetClick(Save);
    }

    /// <summary>Leaves out line breaks and what is too long.</summary>
    public void OnNameInput(string value)
    {
        string name = value.Replace("\r", "").Replace("\n", "");
        // Limit counts letters, but a full-width letter takes two bytes in Shift_JIS: 17 of them
        // are 34 bytes, so one is cut from the end to reach 32.
        while (TextRules.ShiftJisLength(name) > MaxNameByte)
            name = name[..^1];
        if (name != value)
            nameField.SetQuietly(name);
    }

    /// <summary>Refuses signs outside the basic plane.</summary>
    public char ValidateInput(string text, int charIndex, char addedChar) => char.IsSurrogate(addedChar) ? '\0' : addedChar;

    void Save()
    {
        string name = nameField.Text;
        var deck = DataStore.Weapon.GetDeck(deckIndex)!;
        deck.PageName = name;
        // The name and the mission's record go into one commit, and the caller hears of the new
        // name only after it.
        DataStore.Commit(() =>
        {
            DataStore.Weapon.SaveDeck(deckIndex, deck);
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceChangeDeckName, 1);
        });
        nameChangeCallBack?.Invoke(name);
        CloseDialog();
    }
}
