/*
 * Shows the selected hero and the current deck, and wires the buttons that lead to other scenes.
 * OnCreated sets the links that stay the same; Init prepares weaponDeckChange once, and
 * UpdateDeckView then draws the page from saved data on each visit. A change of deck comes back
 * through DeckChange, which saves the new index and redraws. The page keeps no copy of hero or
 * deck, so whatever is saved must be saved before the redraw.
 */
namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

/// <summary>The page of the present hero and basket, with the ways to all that makes them stronger.</summary>
public sealed class DeckManager : Component
{
    [Field] CommonButton charaDetailButton, charaEditButton, weaponBookButton, charaBookButton, weaponTopButton;
    [Field] CommonScrollButton deckEditButton;
    [Field] NoticeControllerWeaponBook weaponBookNoticeIcon;
    [Field] NoticeControllerCharacterBook characterBookNoticeIcon;
    [Field] HeroWithRing hero;
    [Field] CharaNameRareGroup charaNameRareGroup;

    /// <summary>For the great moves that the hero has learnt.</summary>
    [Field] List<TechnicalAttackIcon> technicalIconList;

    /// <summary>There are some that the player hasn't looked at.</summary>
    [Field] SceneObject charaNewIcon, weaponNewIcon;

    [Field] WeaponDeckIconScroll weaponDeckIconScroll;
    [Field] WeaponDeckChange weaponDeckChange;
    [Field] DeckTutorialManager tutorialPfb;

    DeckTutorialManager? tutorial;

    /// <summary>Called once by the main menu.</summary>
    public void Init()
    {
        if (FindDeck() is { } deck)
            weaponDeckChange.Init(deck.PageName, deck.DeckIndex, DeckChange, null);
        UpdateDeckView();
    }

    /// <summary>Called each time the player comes to the page.</summary>
    public void UpdateDeckView()
    {
        // Without a deck the whole page stays as it was, hero and notices included.
        if (FindDeck() is not { } deck)
            return;
        SetCharacterView();
        weaponDeckIconScroll.Init(deck);
        weaponDeckChange.SetNameIndex(deck.PageName, deck.DeckIndex);
        weaponNewIcon.IsActiveSelf = WeaponBehaviourManager.I.UserWeaponDataList.Exists(weapon => weapon.IsNew);
        charaNewIcon.IsActiveSelf = CharacterBehaviourManager.I.GetAllUserChara().Exists(user => user.IsNew);
        weaponBookNoticeIcon.Init();
        characterBookNoticeIcon.Init();
    }

    /// <summary>The page has come into view: newcomers are led on to their basket.</summary>
    public void OnIsView()
    {
        // The page can come into view again while the guide is still there; the second test
        // prevents another one on top.
        if (MainMenuTutorialManager.I.CheckDeckTutorial() && !tutorial.IsAlive())
        {
            tutorial = MainMenuTutorialManager.CreateGuide(tutorialPfb);
            tutorial.StartTutorial(deckEditButton);
        }
    }

    /// <summary>
    /// Reads the selected hero anew on each call, so it serves for the first drawing, a change of
    /// deck and the return from the details.
    /// </summary>
    public void SetCharacterView()
    {
        var heroes = CharacterBehaviourManager.I;
        int id = DataStore.Character.GetSelectedCharacterId();
        var (master, user) = (heroes.GetCharaData(id), heroes.GetUserCharaData(id));
        hero.Show();
        charaNameRareGroup.SetNameRarity(master, heroes.CharaWeaponDic[master.Id]);
        SetTechnicalAttackIcon(Define.GetCharacterOpenTechnicalAttackList(master, user), heroes.TechnicalDataDic);
        // The click holds this hero's data, so it must be set again whenever the hero changes.
        // SetCharacterView goes along as the callback, to redraw what was changed there.
        charaDetailButton.SetClick(() => heroes.OnOpenDetails(user, master, SetCharacterView));
    }

    /// <summary>
    /// Fills the icons in order and hides the rest: with 4 icons and 2 opened moves, icons 0 and 1
    /// are filled, 2 and 3 hidden. Moves beyond the number of icons are not shown.
    /// </summary>
    public void SetTechnicalAttackIcon(List<CharacterTechnicalAttackData> opened, IReadOnlyDictionary<int, TechnicalAttackData> all)
    {
        for (int i = 0; i < technicalIconList.Count; i++)
        {
            var icon = technicalIconList[i];
            icon.SetActive(i < opened.Count);
            if (i >= opened.Count)
                continue;
            // Declared inside the loop, so each click keeps its own move and icon. An id missing
            // from the dictionary throws.
            var knack = all[opened[i].TechnicalAttackId];
            icon.SetData(knack, () => CharacterBehaviourManager.I.OpenTechnicalAttackDetailDialog(knack, icon.Object.Position));
        }
    }

    /// <param name="changeAction">Shows the name of the new basket.</param>
    public void DeckChange(int pageIndex, Action? changeAction)
    {
        changeAction?.Invoke();
        // Must come before FindDeck and SetCharacterView, which both look up the deck by the saved
        // index.
        DataStore.Weapon.SaveDeckIndex(pageIndex);
        if (FindDeck() is { } deck)
            weaponDeckIconScroll.Init(deck);
        // The hero is redrawn too, because the weapons around him come from the deck.
        SetCharacterView();
    }

    protected override void OnCreated()
    {
        // Hands on the scene and the page it was opened from; the deck editor below gets only the
        // scene.
        charaEditButton.SetClick(() => SceneLink.Open(SceneName.CharacterSelect, () =>
            Director.I.TempData.Add(TempKey.ToCharaSelect, (SceneName.MainMenu, (int)MainMenuManager.PageIndex.Deck))));
        deckEditButton.SetClick(() => SceneLink.Open(SceneName.DeckEdit, () => Director.I.TempData.Add(TempKey.ToDeckEdit, SceneName.MainMenu)));
        weaponBookButton.SetClick(() => SceneLink.Open(SceneName.WeaponBook));
        charaBookButton.SetClick(() => SceneLink.Open(SceneName.CharacterBook));
        weaponTopButton.SetClick(() => SceneLink.Open(SceneName.WeaponTop));
    }

    /// <summary>
    /// A missing deck is logged and returned as null, so callers have to test for it.
    /// </summary>
    static WeaponDeckData? FindDeck()
    {
        var deck = DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex());
        if (deck == null)
            Log.Error("武器デッキのセーブデータが見つからない");
        return deck;
    }
}
