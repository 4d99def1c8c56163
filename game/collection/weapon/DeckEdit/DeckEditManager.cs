/*
 * Runs the deck screen on a working deck. OnStarted takes over what a trip to the hero choice left
 * behind, or loads the stored page; Fill then builds the stock, the deck row and the buttons over
 * several frames before the curtain opens. Taps change slots, which works on the list of
 * pageDeckData, and ShowCount compares that with the stored deck to set the buttons. pageIndex,
 * pageDeckData, slots and the hero's data belong together: whoever changes the page sets pageIndex
 * first, then calls SetPage and SetCharacterAndSkill.
 */
namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;
using EditingData = (bool IsEditing, Tessaron.Define.SceneName FromScene, Tessaron.Data.WeaponDeckData Deck, Tessaron.Define.WeaponType Type,
    List<Tessaron.MainMenu.FilterButtonData> Filters, bool IsLockMode);

/// <summary>Lets the player fill a deck. All changes are made to a copy, which is saved at the end.</summary>
public partial class DeckEditManager : Component
{
    /// <summary>
    /// Registered in Fill and cleared in OnDestroyed, so both must use the same list.
    /// </summary>
    static readonly SeDefine[] SeList = [SeDefine.DeckSettingWeapon, SeDefine.AutoDeckSettingWeapon, SeDefine.BigButtonOK, SeDefine.TutorialClear];

    [Field] CommonButton okButton, autoButton, organizeButton, removeButton, skillButton, charaChangeButton;
    [Field] BackButton backButton;
    [Field] WeaponSimpleDetailDialog simpleDetailDialog;
    [Field] DecisionConfirmationDialog confirmationDialogDecision;
    [Field] PageChangeConfirmationDialog confirmationDialogPageChange;
    [Field] WeaponDeckButtonScroll weaponDeckScroll;
    [Field] WeaponDeckChange weaponDeckChange;
    [Field] WeaponTypeHandle typeHandle;
    [Field] WeaponAutoEditDialog autoEditDialog;
    [Field] Label countText;

    /// <summary>Seen when no weapon fits the filters.</summary>
    [Field] SceneObject noneWeaponTips;

    [Field] CharacterIconWithFrame charaIcon;

    [Field] MagicSkillAllViewDialog magicSkillAllViewDialog;
    [Field] Animator magicSkillAllViewAnimator;

    /// <summary>The buttons that show the places now, by place.</summary>
    readonly Dictionary<int, WeaponButtonDeck> deckButtonDic = [];

    /// <summary>
    /// These three are what CompareWithHero hands to each icon. They must be filled before the
    /// first button is initialized, and icons set up earlier need a new comparison when the hero
    /// changes.
    /// </summary>
    IReadOnlyList<CharacterMagicSkillData> magicSkillList;
    IReadOnlyList<WeaponSkillData> skillDataList;
    CharacterWeaponData characterWeaponData;

    /// <summary>
    /// Decides both where OnClose leads and which stored index is used, that for quests or that for
    /// matches.
    /// </summary>
    SceneName fromScene;
    int pageIndex;
    WeaponDeckData pageDeckData;
    DeckSlots slots;
    /// <summary>
    /// Stays false until Fill has ended, so that the wheel's first report isn't taken for a turn by
    /// the player.
    /// </summary>
    bool isInit;

    static WeaponStockDeck Stock => WeaponDeckManager.I.Stock;
    static SelectedWeapon<WeaponButtonDeck, WeaponButtonStockDeck> SelectWeapon => WeaponDeckManager.I.SelectWeapon;
    static WeaponLockManager Lock => WeaponCommonManager.I.Lock;

    /// <summary>The deck of this visit: that for quests, or that for matches.</summary>
    public int GetDeckIndex() => fromScene == SceneName.PvpTop ? DataStore.Weapon.GetPvpDeckIndex() : DataStore.Weapon.GetDeckIndex();

    public void SaveDeckIndex(int index)
    {
        if (fromScene == SceneName.PvpTop)
            DataStore.Weapon.SavePvpDeckIndex(index);
        else
            DataStore.Weapon.SaveDeckIndex(index);
    }

    /// <summary>Shows the hero of the deck and what suits him.</summary>
    public void SetCharacterAndSkill()
    {
        var heroes = CharacterBehaviourManager.I;
        var hero = heroes.GetCharaData(DataStore.Character.GetDeckSelected(pageIndex));
        var user = heroes.GetUserCharaData(hero.Id);
        charaIcon.SetSpriteByPath(hero.IconName);
        charaIcon.SetFrame(hero.Rarity);
        // The weapons are looked up at the tap, so edits made since then are shown. The hero's
        // user data is fixed here, so another hero needs a new call of this method.
        skillButton.SetClick(() => magicSkillAllViewDialog.SetDataAndOpen(
            user, pageDeckData.IndexList.ConvertAll(WeaponBehaviourManager.I.GetUserWeapon), WeaponBehaviourManager.I.SortIndex, false));
        magicSkillList = Define.GetCharacterOpenMagicSkillList(hero, user);
        characterWeaponData = heroes.CharaWeaponDic[hero.Id];
        var flying = WeaponCommonManager.I.WeaponAnimaIcon;
        CompareWithHero(flying);
        flying.SetHide();
    }

    /// <summary>
    /// The number of the first free place serves as the count: with places 0 to 4 filled it is 5.
    /// That holds as long as the filled places have no gap before it.
    /// </summary>
    public int GetDeckCount() => slots.FirstFree;

    /// <summary>The back key goes to the lesson, which comes later and lies over this.</summary>
    protected override void OnCreated() => Director.I.BackKey.AddKeyCallback(Object, OnBack, false);

    /// <summary>
    /// The order matters: TakeEditingData sets fromScene and pageIndex, SetPage needs the deck of
    /// that page, the hero is looked up by pageIndex, and Fill uses all of them.
    /// </summary>
    protected override void OnStarted()
    {
        ItemPatternBehaviourManager.I.Init();
        WeaponBehaviourManager.I.Init();
        CharacterBehaviourManager.I.Init();
        CommonBehaviourManager.I.Init();
        skillDataList = [.. WeaponBehaviourManager.I.SkillDataDic.Values];
        var editing = TakeEditingData();
        SetPage(editing.IsEditing ? editing.Deck : DataStore.Weapon.GetDeck(pageIndex)!);
        SetCharacterAndSkill();
        StartRoutine(Fill(editing));
    }

    /// <summary>The curtain is still closed: what takes long gets frames of its own.</summary>
    IEnumerator<Wait> Fill(EditingData editing)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.NextFrame;
        // From here on buttons may ask for their contents, which come from slots and the hero's
        // data.
        Stock.Init(InfoChangeStock, InitStockButton, DeckWeaponSort);
        weaponDeckScroll.Init(InfoChangeDeck, InitDeckButton);
        weaponDeckChange.Init(pageDeckData.PageName, pageIndex, OnClickPage, name => pageDeckData.PageName = name);
        simpleDetailDialog.Init(SelectWeapon.ClearSelected, SelectWeapon.IsStock);
        yield return Wait.NextFrame;
        BindButtons();
        // It fills the stock as well.
        typeHandle.Init(WeaponBehaviourManager.I.UserWeaponDataList, SetTypeFilter, editing.Type);
        SelectWeapon.SetInfoCallback(ViewWeaponInfo, ClearWeaponInfo);
        Lock.Init(Stock.SetLockMode);
        if (editing.IsLockMode)
            Lock.StartLockEdit();
        ShowCount();
        // Back from the choice of a hero, the player finds the skill dialog open again. Its click
        // action was set by SetCharacterAndSkill, so it is not null here.
        if (editing.IsEditing)
        {
            skillButton.ClickCallback!();
            magicSkillAllViewAnimator.Play("Stay", 1);
        }
        Director.I.Sound.RegisterSe(SeList);
        // The curtain opens only when the sounds are loaded; the routine itself doesn't wait for
        // that.
        Director.I.Sound.LoadSound(() => Director.I.Fade.FadeIn(null, FadeManager.FadeTime));
        isInit = true;
    }

    /// <summary>
    /// When the whole game ends, the Director may be gone before this screen.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe(SeList);
    }

    /// <summary>What the player left for the choice of a hero. Somebody who comes from elsewhere begins afresh: the weapons may have changed since.</summary>
    EditingData TakeEditingData()
    {
        var temporary = Director.I.TempData;
        EditingData fresh = (false, SceneName.MainMenu, new(), WeaponType.None, [], false);
        // A ToDeckEdit entry means a fresh visit, even if an editing deck still lies in TempData.
        var editing = temporary.Exists(TempKey.ToDeckEdit) ? fresh : temporary.Get(TempKey.DeckEditingData, fresh);
        fromScene = editing.IsEditing ? editing.FromScene : temporary.Get(TempKey.ToDeckEdit, SceneName.MainMenu);
        // Both entries are used up, so a later visit can't pick up this deck again and
        // IsChangeWaiting becomes false.
        temporary.Remove(TempKey.DeckEditingData);
        temporary.Remove(TempKey.ToDeckEdit);
        // GetDeckIndex reads fromScene, which must therefore be set above.
        pageIndex = editing.IsEditing ? editing.Deck.DeckIndex : GetDeckIndex();
        if (editing.IsEditing)
            WeaponCommonManager.I.FilterDialog.SetUsingFilterDataList(editing.Filters);
        return editing;
    }

    /// <summary>
    /// Deck and slots are replaced together. slots gets the deck's own list, so what it changes
    /// there is what gets compared and saved.
    /// </summary>
    void SetPage(WeaponDeckData deck)
    {
        pageDeckData = deck;
        slots = new(WeaponBehaviourManager.I, deck.IndexList);
    }

    void BindButtons()
    {
        charaChangeButton.SetClick(ToCharacterSelect);
        okButton.SetClick(OnClickOK);
        backButton.SetClick(OnBack);
        // OnCreated added the callback switched off. It is enabled only now, when the screen is
        // built and OnBack has something to work with.
        Director.I.BackKey.SetEnabledCallback(Object, true);
        Director.I.BackKey.SetEnabled(true);
        autoButton.SetClick(autoEditDialog.OpenDialog);
        autoEditDialog.Init(AutoAddAciton);
        removeButton.SetClick(OnClickRemove);
        organizeButton.SetClick(OnClickOrganize);
    }

    /// <summary>The wheel has turned.</summary>
    void SetTypeFilter(WeaponType type)
    {
        Stock.SetTypeFilter(type);
        // A weapon chosen in the stock may be missing from the new filter, so the choice is
        // dropped; one chosen in the deck stays.
        if (isInit && SelectWeapon.IsStock())
            SelectWeapon.ClearSelected();
    }

    void InitDeckButton(List<CanvasRect> list)
    {
        deckButtonDic.Clear();
        foreach (var item in list)
        {
            var button = item.Get<WeaponButtonDeck>()!;
            CompareWithHero(button.WeaponIcon);
            button.Init(weaponDeckScroll.DeckScroll.Scroll, OnClickDeckWeapon, RemoveDeckSlot, ExchangeDeck);
        }
    }

    /// <summary>
    /// The row reuses its buttons, and IndexScroll still holds the old place until SetWeaponData.
    /// If a button goes from place 2 to 9, entry 2 is removed only if it still names this button,
    /// since another may have taken place 2 already.
    /// </summary>
    void InfoChangeDeck(WeaponButtonDeck button, int scrollIndex)
    {
        if (deckButtonDic.GetValueOrDefault(button.IndexScroll) == button)
            deckButtonDic.Remove(button.IndexScroll);
        deckButtonDic[scrollIndex] = button;
        button.SetWeaponData(slots[scrollIndex], scrollIndex);
    }

    void InitStockButton(WeaponButtonStockDeck button)
    {
        CompareWithHero(button.WeaponIcon);
        button.SetWeaponButtonClick(OnClickStockWeapon, OnClickStockWeaponLock, OnClickStockWeaponCover);
    }

    void InfoChangeStock(WeaponButtonStockDeck button, int scrollIndex)
    {
        var weapon = Stock.WeaponList![scrollIndex];
        button.WeaponIcon.IsMatch = slots.CanFight(weapon);
        button.SetWeaponData(weapon, scrollIndex);
        SetEditStatus(button);
    }

    /// <summary>
    /// A weapon found in the deck is marked as edited: SlotOf gives a negative number for one that
    /// isn't there. One that can't fight gets a cover. Buttons without a weapon are left alone.
    /// </summary>
    void SetEditStatus(WeaponButtonStockDeck button)
    {
        if (button.UserWeapon is not { } weapon)
            return;
        button.SetEdited(slots.SlotOf(weapon) >= 0);
        button.SetCover(!slots.CanFight(weapon));
    }

    void CompareWithHero(WeaponIcon icon) => icon.Initialize(magicSkillList, skillDataList, characterWeaponData);

    /// <summary>The stock has another order or other weapons.</summary>
    void DeckWeaponSort()
    {
        ShowSlots();
        // A list that is still null doesn't count as empty, so the hint stays hidden then.
        noneWeaponTips.IsActiveSelf = Stock.WeaponList is { Count: 0 };
    }

    /// <summary>
    /// A dummy has no details to show, so the dialog closes instead. In both cases the remove
    /// button of an earlier choice goes away.
    /// </summary>
    void ViewWeaponInfo(WeaponButtonBase button)
    {
        if (button.UserWeapon!.IsDummy)
            simpleDetailDialog.CloseDialogNoneAction();
        else
            simpleDetailDialog.SetWeaponData(button.UserWeapon);
        HideRemoveButton();
    }

    void ClearWeaponInfo()
    {
        simpleDetailDialog.CloseDialog();
        HideRemoveButton();
    }

    static void HideRemoveButton()
    {
        WeaponDeckManager.I.RemoveWeaponButton?.SetRemoveButtonActive(false);
        WeaponDeckManager.I.ClearRemoveWeapon();
    }

    /// <summary>
    /// Must follow each change of the deck, since it sets the buttons as well as the number. An
    /// unchanged deck puts OK aside and allows the long press on back; a changed one forbids that
    /// press, as it would skip the question in OnBack.
    /// </summary>
    void ShowCount()
    {
        countText.Text = string.Create(CultureInfo.InvariantCulture, $"<size=30>{GetDeckCount()}</size>/{WeaponBehaviourManager.I.DeckLimitCount}");
        bool isChanged = CheckDeckIsChange();
        // Whoever has just emptied a basket wants to fill it, not to save it.
        okButton.IsAside = GetDeckCount() == 0 || !isChanged;
        // Held, it leads home without a question.
        backButton.IsEnableLongPress = !isChanged;
    }
}
