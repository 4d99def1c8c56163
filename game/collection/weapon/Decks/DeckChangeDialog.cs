/*
 * Fills a scroll with one row per stored deck and marks the present one by colour. Init copies the
 * names, so it has to run before each opening to show the current ones. A choice in a row comes
 * back through OnCloseChangeDeck, which reports it and closes; a new name comes back through
 * UpdateNameList and leaves the list open.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lists all decks by their names.</summary>
public class DeckChangeDialog : CommonDialog
{
    public static readonly Color SelectColor = new ByteColor(64, 255, 223), NormalColor = new ByteColor(170, 170, 170);

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pfbWeaponDeckChangeButtonRow;

    readonly List<string> deckNameList = [];
    int nowDeckIndex;
    Action<int, string>? changeCallback;
    Action<string>? nameChangeCallBack;

    /// <param name="changeCallback">Gets the deck that the player chooses, and its name.</param>
    /// <param name="nameChangeCallBack">Gets the new name of the present deck.</param>
    public void Init(int index, Action<int, string>? changeCallback, Action<string>? nameChangeCallBack)
    {
        (nowDeckIndex, this.changeCallback, this.nameChangeCallBack) = (index, changeCallback, nameChangeCallBack);
        deckNameList.Clear();
        // The order matters: a row's position is also handed on as its deck index, which fits only
        // while the indexes run from 0 without gaps.
        deckNameList.AddRange(DataStore.Weapon.GetAllDeck().OrderBy(deck => deck.DeckIndex).Select(deck => deck.PageName));
        scroll.Init(pfbWeaponDeckChangeButtonRow, InfoChange, deckNameList.Count);
    }

    public void InfoChange(CanvasRect item, int index)
    {
        var row = item.Get<WeaponDeckChangeRow>()!;
        row.Init(deckNameList[index], index, scroll.Scroll, OnCloseChangeDeck, UpdateNameList);
        row.SetColor(index == nowDeckIndex ? SelectColor : NormalColor);
    }

    public void OnCloseChangeDeck(int index, string name)
    {
        changeCallback?.Invoke(index, name);
        CloseDialog();
    }

    /// <summary>
    /// Keeps the copied list in step, so that a row filled later shows the new name. Only a change
    /// to the present deck is reported further.
    /// </summary>
    public void UpdateNameList(int index, string name)
    {
        deckNameList[index] = name;
        if (index == nowDeckIndex)
            nameChangeCallBack?.Invoke(name);
    }
}
