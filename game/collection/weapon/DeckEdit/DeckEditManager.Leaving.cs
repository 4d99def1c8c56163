/*
 * Handles the ways out of a deck: OK, back, another page, and the trip to choose a hero. The first
 * three compare the working deck with the stored one and ask first if they differ. OnClose then
 * leads back to fromScene, while a page change loads the other deck in place. The trip to the hero
 * asks nothing: it leaves the unsaved deck in TempData, where TakeEditingData finds it again.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Util;
using EditingData = (bool IsEditing, Tessaron.Define.SceneName FromScene, Tessaron.Data.WeaponDeckData Deck, Tessaron.Define.WeaponType Type,
    List<Tessaron.MainMenu.FilterButtonData> Filters, bool IsLockMode);

public partial class DeckEditManager
{
    /// <summary>Whether a changed deck waits until its hero is chosen. Whoever went home meanwhile would lose the changes without a question.</summary>
    public static bool IsChangeWaiting =>
        Director.I.TempData.Get(TempKey.DeckEditingData, default(EditingData)) is { IsEditing: true, Deck: var deck } && IsChanged(deck);

    void OnClickOK()
    {
        if (CheckDeckIsChange())
        {
            confirmationDialogDecision.OnOpenConfirmationDialog(pageIndex, pageDeckData, SaveAndExit);
            return;
        }
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
        OnClose();
    }

    /// <summary>
    /// Deck and index are written inside one outer commit. SavePage has a commit of its own because
    /// PageChangeSave calls it alone.
    /// </summary>
    void SaveAndExit()
    {
        DataStore.Commit(() =>
        {
            SavePage();
            SaveDeckIndex(pageIndex);
        });
        OnClose();
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
    }

    void SavePage() => DataStore.Commit(() =>
    {
        DataStore.Weapon.SaveDeck(pageIndex, pageDeckData);
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceChangeDeckCount, 1);
    });

    void OnBack()
    {
        if (CheckDeckIsChange())
            Ask(1, 2, OnClose);
        else
            OnClose();
    }

    /// <summary>
    /// The deck is saved, unchanged or given up by now, so nothing of it is written here. A running
    /// lesson counts as finished, whether OK or back led out.
    /// </summary>
    void OnClose()
    {
        DeckEditTutorialManager.I.Tutorial?.CompleteTutorial();
        Stock.ClearNewWeapon();
        Director.I.Fade.FadeOut(() =>
        {
            if (fromScene == SceneName.MainMenu)
                Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Deck);
            Director.I.Scene.ChangeScene(fromScene, true);
            Director.I.Resource.ReleaseLoadAll();
        }, FadeManager.FadeTime, true);
    }

    bool CheckDeckIsChange() => IsChanged(pageDeckData);

    /// <summary>
    /// The order counts: [3, 5] against a stored [5, 3] is a change, but a new PageName alone is
    /// not. It works only while the working list is apart from the stored one.
    /// </summary>
    static bool IsChanged(WeaponDeckData deck) => !deck.IndexList.SequenceEqual(DataStore.Weapon.GetDeck(deck.DeckIndex)!.IndexList);

    /// <param name="changeAction">Shows the other deck's name.</param>
    void OnClickPage(int buttonIndex, Action? changeAction)
    {
        if (CheckDeckIsChange())
            confirmationDialogPageChange.OnOpenConfirmationDialog(pageIndex, pageDeckData, () => PageChangeSave(buttonIndex, changeAction), () => PageChangeNotSave(buttonIndex, changeAction));
        else
            PageChangeNotSave(buttonIndex, changeAction);
    }

    /// <summary>
    /// Saving must come first, since the page change replaces the pageIndex and pageDeckData that
    /// SavePage reads.
    /// </summary>
    void PageChangeSave(int buttonIndex, Action? changeAction)
    {
        SavePage();
        PageChangeNotSave(buttonIndex, changeAction);
    }

    void PageChangeNotSave(int buttonIndex, Action? changeAction)
    {
        pageIndex = buttonIndex;
        PageChangeBase();
        changeAction?.Invoke();
    }

    /// <summary>
    /// Expects pageIndex to be the new one already. Unsaved edits go with the old deck. The hero is
    /// set before the icons of the stock are compared with him, and the index is stored even if the
    /// player chose not to save the deck.
    /// </summary>
    void PageChangeBase()
    {
        SetPage(DataStore.Weapon.GetDeck(pageIndex)!);
        SetCharacterAndSkill();
        weaponDeckScroll.SetScroll();
        foreach (var button in Stock.WeaponBtnList)
            CompareWithHero(button.WeaponIcon);
        Stock.FilterListUp();
        SelectWeapon.ClearSelected();
        SaveDeckIndex(pageIndex);
        ShowCount();
    }

    /// <summary>The unsaved deck comes along, and back.</summary>
    void ToCharacterSelect() => Director.I.Fade.FadeOut(() =>
    {
        var temporary = Director.I.TempData;
        temporary.Add(TempKey.ToCharaSelect, (fromScene, 0));
        temporary.Add(TempKey.DeckEditToCharacterSelect, true);
        // The deck brings its own DeckIndex, from which the page is found again on return.
        temporary.Add<EditingData>(
            TempKey.DeckEditingData, (true, fromScene, pageDeckData, typeHandle.SelectType, WeaponCommonManager.I.FilterDialog.UsingFilterDataList, Lock.IsLockMode));
        Director.I.Scene.ChangeScene(SceneName.CharacterSelect, true);
    }, FadeManager.FadeTime, true);
}
