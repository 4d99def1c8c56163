/*
 * Runs the screen on which the player picks a hero. OnStarted reads where the player came from,
 * fills the scroll in the saved order and shows the hero chosen last; from then on a tapped button
 * goes to SetSelect, which changes only selectingChara and the view. Choose saves that hero and
 * leaves through OnClose, whereas the back key and the back button call OnClose alone, so the
 * choice is dropped. charaButtonDic links hero ids to their buttons for selecting and for the sort
 * animations.
 */
namespace Tessaron.Character.CharacterSelect;

using System.Globalization;
using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>All heroes of the player hang from a bough. Whoever is tapped drops down; only OK keeps the choice.</summary>
public sealed partial class CharacterSelectManager : Component
{
    public static readonly IReadOnlyList<SeDefine> SeList = [SeDefine.BigButtonOK];

    [Field] VisibilityScroll charaScroll;
    [Field] CanvasRect charaButtonPfb;
    [Field] CommonButton okButton, detailButton, allianceBoostButton;
    [Field] NoticeControllerAllianceBoost allianceBoostNoticeIcon;
    [Field] BackButton backButton;
    [Field] CharaSkeletonGraphicView skeletonView;
    [Field] CharaNameRareGroup charaNameRareGroup;
    [Field] CharaStatusGroup charaStatusGroup;
    [Field] TextRarityGroup rarityText;
    [Field] Label costText, limitCountText;

    /// <summary>How often the hero was grafted; nothing for never.</summary>
    [Field] SceneObject limitObj;

    /// <summary>The hero, who makes room for the quick shop.</summary>
    [Field] SceneObject charaGroup;

    [Field] List<TechnicalAttackIcon> technicalIconList;

    /// <summary>Drops the hero from the bough.</summary>
    [Field] Animator dropAnimator;

    /// <summary>What the hero says to that.</summary>
    [Field] HeroSpeech speech;

    readonly Dictionary<int, CharacterButton> charaButtonDic = [];

    /// <summary>Heroes who were seen for the first time.</summary>
    readonly List<UserCharacterData> newUserDataList = [];

    List<UserCharacterData> userCharacterList = [];
    List<int> sortieCharacters = [];
    CharacterData selectingChara = null!;
    SceneName fromScene;
    int pageIndex, enterCharaId;
    bool isFromDeckEdit;

    static CharacterBehaviourManager Heroes => CharacterBehaviourManager.I;

    /// <summary>The hero stands below the bough.</summary>
    public void SetSelect(CharacterButton button)
    {
        if (button.CharaData is not { } master)
            return;
        // The former hero may have no button in the dictionary, as when OnStarted had to show him
        // without one; then there is no mark to take off.
        if (selectingChara != null && charaButtonDic.TryGetValue(selectingChara.Id, out var before))
            before.SetSelected(false);
        button.SetSelected(true);
        selectingChara = master;
        skeletonView.SetSkeleton(master.ModelName, master.AdjustScale, master.AdjustMix);
        SetViewData(master);
    }

    public void SetViewData(CharacterData master)
    {
        var user = Heroes.GetUserCharaData(master.Id);
        charaNameRareGroup.SetNameRarity(master, Heroes.CharaWeaponDic[master.Id]);
        charaStatusGroup.SetStatus(master);
        rarityText.SetRare(master.Rarity);
        limitCountText.Text = string.Create(CultureInfo.InvariantCulture, $"+{user.OverLimitCount}");
        limitObj.IsActiveSelf = user.OverLimitCount > 0;
        costText.Text = LimitUpButton.TwinsText(master, user);
        SetTechnicalAttackIcon(Define.GetCharacterOpenTechnicalAttackList(master, user), Heroes.TechnicalDataDic);
    }

    public void SetTechnicalAttackIcon(List<CharacterTechnicalAttackData> openList, IReadOnlyDictionary<int, TechnicalAttackData> all)
    {
        // Goes through the icons, not the open attacks: with four icons and two open attacks the
        // first two are filled and the last two hidden, while open attacks beyond the last icon
        // are not shown.
        for (int i = 0; i < technicalIconList.Count; i++)
        {
            var icon = technicalIconList[i];
            icon.SetActive(i < openList.Count);
            // The index is checked first, since openList[i] would throw past its end. Both icon
            // and knack are new in each pass, so each click opens its own attack.
            if (i < openList.Count && all[openList[i].TechnicalAttackId] is var knack)
                icon.SetData(knack, () => Heroes.OpenTechnicalAttackDetailDialog(knack, icon.Position));
        }
    }

    public void OnOpenDetails() => Heroes.OnOpenDetails(Heroes.GetUserCharaData(selectingChara.Id), selectingChara, () =>
    {
        SetViewData(selectingChara);
        charaScroll.ResetInfo();
    });

    public void OnClose()
    {
        ClearNewFlag();
        Director.I.Fade.FadeOut(() =>
        {
            // The page goes along only on the way to the main menu; a visit from deck editing
            // returns there, whatever fromScene says.
            if (!isFromDeckEdit && fromScene == SceneName.MainMenu)
                Director.I.TempData.Add(TempKey.ToMainMenu, (MainMenuManager.PageIndex)pageIndex);
            Director.I.Scene.ChangeScene(isFromDeckEdit ? SceneName.DeckEdit : fromScene, true);
            Director.I.Resource.ReleaseLoadAll();
        }, FadeManager.FadeTime, true);
    }

    /// <summary>Whoever comes back from there finds the same way on.</summary>
    public void GoToAllianceBoost()
    {
        // TakeHandOver removed these entries on arrival, so they are put back for the next start
        // of this screen; otherwise it would fall back to the main menu's home page.
        Director.I.TempData.Add(TempKey.ToCharaSelect, (fromScene, pageIndex));
        if (isFromDeckEdit)
            Director.I.TempData.Add(TempKey.DeckEditToCharacterSelect, true);
        SceneLink.OpenAllianceBoost(SceneName.CharacterSelect);
    }

    public void SaveCharacterId(int id)
    {
        // Duels keep their own chosen hero. GetCharacterId makes the same distinction, and the two
        // must stay in step.
        if (fromScene == SceneName.PvpTop)
            DataStore.Character.SaveSelectedPvpCharacterId(id);
        else
            DataStore.Character.SaveSelectedCharacterId(id);
    }

    /// <summary>Who was chosen last, for climbs or for duels.</summary>
    public int GetCharacterId() => fromScene == SceneName.PvpTop ? DataStore.Character.GetSelectedPvpCharacterId() : DataStore.Character.GetSelectedCharacterId();

    /// <summary>Whoever was seen is new no longer.</summary>
    public void ClearNewFlag()
    {
        if (newUserDataList.Count == 0)
            return;
        // The flags fall only on leaving, and only for heroes whom CharaVisibility has gathered;
        // the others stay new.
        newUserDataList.ForEach(user => user.IsNew = false);
        DataStore.Character.SaveCharacterLists(newUserDataList);
    }

    protected override void OnStarted()
    {
        CommonBehaviourManager.I.Init();
        ItemPatternBehaviourManager.I.Init();
        Heroes.Init();
        sortDialog.Init(OnClickSortButton);
        userCharacterList = Heroes.GetAllUserChara();
        sortieCharacters = DataStore.PunitiveForce.GetAllSortieCharacters();
        // Has to come before GetCharacterId, which picks the hero for duels or climbs by
        // fromScene.
        TakeHandOver();
        charaScroll.Init(charaButtonPfb, InfoChange, 0, CharaVisibility, SetCharaButtonDic);
        // HeroOrder starts with IsDescending true, so choosing the index it already has turns that
        // to false: with a saved 2 the list starts unreversed, and the next tap on 2 reverses it.
        order.Index = DataStore.Character.GetCharacterSortType();
        OnClickSortButton(order.Index);
        enterCharaId = GetCharacterId();
        charaScroll.SetPositionByIndex(userCharacterList.FindIndex(user => user.Id == enterCharaId));
        // Only a hero with a button can be selected the usual way; otherwise his values are shown
        // directly, and FadeInAndLoad brings the figure.
        if (charaButtonDic.TryGetValue(enterCharaId, out var button))
            SetSelect(button);
        else
        {
            selectingChara = Heroes.GetCharaData(enterCharaId);
            SetViewData(selectingChara);
        }
        FadeInAndLoad(selectingChara);
        Connect();
    }

    protected override void OnDestroyed()
    {
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe(SeList);
    }

    /// <summary>
    /// Reads what the scene before left in TempData, with the main menu's home page as default, and
    /// removes it so that it does not steer a later visit.
    /// </summary>
    void TakeHandOver()
    {
        var hand = Director.I.TempData;
        (fromScene, pageIndex) = hand.Get(TempKey.ToCharaSelect, (SceneName.MainMenu, (int)MainMenuManager.PageIndex.Home));
        isFromDeckEdit = hand.Get(TempKey.DeckEditToCharacterSelect, false);
        hand.Remove(TempKey.ToCharaSelect);
        hand.Remove(TempKey.DeckEditToCharacterSelect);
    }

    void Connect()
    {
        if (CommonBehaviourManager.I.Header is { } header)
        {
            header.SetShopEnterCallback(() => charaGroup.IsActiveSelf = false);
            header.SetShopCloseCallback(() => charaGroup.IsActiveSelf = true);
        }
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        backButton.SetClick(OnClose);
        sortButton.SetClick(sortDialog.OpenDialog);
        detailButton.SetClick(OnOpenDetails);
        okButton.SetClick(Choose);
        allianceBoostButton.SetClick(GoToAllianceBoost);
        allianceBoostNoticeIcon.Init();
        allianceBoostNoticeIcon.CheckData();
        skeletonView.SetSkeletonChangedCallback(Land);
    }

    /// <summary>
    /// The fade-in waits until the figure and then the sounds are loaded, and the tutorial's start
    /// is handed to that fade.
    /// </summary>
    void FadeInAndLoad(CharacterData master) => Director.I.Resource.LoadCharacter(master.ModelName, () =>
    {
        // Loading may end after this component is destroyed; its view must not be touched then.
        if (!this.IsAlive())
            return;
        skeletonView.SetSkeleton(Director.I.Resource.GetCharacter(master.ModelName, skeletonView.Size), master.AdjustScale, master.AdjustMix);
        var sound = Director.I.Sound;
        sound.RegisterSe(SeList);
        sound.LoadSound(() => Director.I.Fade.FadeIn(() => CharacterSelectTutorialManager.I.Initialize(userCharacterList), FadeManager.FadeTime));
    }, skeletonView.Size);

    void Choose()
    {
        SaveCharacterId(selectingChara.Id);
        // Counts for the mission only if the saved hero differs from the one at arrival: arriving
        // with 5, tapping 7 and then 5 again counts nothing.
        if (selectingChara.Id != enterCharaId)
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceChangeCharacterCount, 1);
        OnClose();
    }

    void Land()
    {
        dropAnimator.Play("Drop");
        speech.Say("HeroChosen", selectingChara.Id);
    }

    /// <summary>
    /// Pairs item i with hero i, so there must be at least as many heroes as items. InfoChange sets
    /// the pair again for each item it fills.
    /// </summary>
    void SetCharaButtonDic(List<CanvasRect> items)
    {
        charaButtonDic.Clear();
        for (int i = 0; i < items.Count; i++)
        {
            var button = items[i].Get<CharacterButton>()!;
            button.Init(charaScroll.Scroll, SetSelect);
            charaButtonDic[userCharacterList[i].Id] = button;
        }
    }

    void InfoChange(CanvasRect item, int index)
    {
        var (button, user) = (item.Get<CharacterButton>()!, userCharacterList[index]);
        var master = Heroes.GetCharaData(user.Id);
        button.SetCharaData(master, user.Level, sortieCharacters.Contains(user.Id));
        button.SetNewImgActive();
        charaButtonDic[user.Id] = button;
        // Set on each fill, true or false, so that a button now showing another hero does not keep
        // an old mark.
        button.SetSelected(master == selectingChara);
    }

    void CharaVisibility(CanvasRect item)
    {
        // IsNew stays true until ClearNewFlag, so a hero who comes by twice would be added twice
        // without the Contains check. Items without a button or hero data fail the pattern and are
        // skipped.
        if (item.Get<CharacterButton>() is { UserCharaData: { IsNew: true } user } && !newUserDataList.Contains(user))
            newUserDataList.Add(user);
    }
}
