/*
 * Decides from the saved tutorial data which guidance the hero screen gives. Initialize goes
 * straight to the seed check, or explains one page, or explains two pages and then leads the
 * player through StartCharacterTutorial, PointAtHero and StartCharacterTutorialStep2. Both
 * explaining ways lead to EndTour, which saves that the tour was seen.
 */
namespace Tessaron.Character.CharacterSelect;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Leads whoever comes here for the first time to the sheet of the very first hero.</summary>
public sealed class CharacterSelectTutorialManager : SingletonComponent<CharacterSelectTutorialManager>
{
    [Field] NoticeController detailNotice;
    [Field] TutorialMessageDialog messageDialogPfb;
    [Field] TutorialSpotlight spotlight;
    [Field] CommonButton detailButton;
    [Field] TutorialLockButton allianceButton;
    [Field] CharaStatusGroup charaStatusGroup;
    [Field] VisibilityScroll visibilityScroll;
    [Field] SeedCharaSelectTutorialTemplateManager seedTutorialPfb;

    static SceneObject Common => CommonBehaviourManager.I.Object;

    /// <param name="characterList">All heroes of the player as they hang from the bough.</param>
    public void Initialize(List<UserCharacterData> characterList)
    {
        var seen = DataStore.Tutorial.GetTutorialData();
        SetNoticeActive(seen is { OverLimitOpenDialog: true, OverLimitCharacterTutorial: false });
        ShowAllianceBoost(seen.AllianceBoostOpenDialog);
        bool isGrown = seen.CharacterLevelUpTutorial || seen.CharacterDetailTutorial;
        // Having seen the tour is not enough: a player who has done neither the level-up nor the
        // detail tutorial is led through it again.
        if (seen.CharacterSelectTutorial && isGrown)
        {
            CheckToStartSeedTutorial();
            return;
        }
        // Registered on the common object, by which EndTour removes it again.
        CommonBehaviourManager.I.AddAppQuitBackKey(Common);
        var dialog = messageDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.IsBakckey = false;
        if (isGrown)
            dialog.Explain("CharacterSelect", [(1, 1)], () =>
            {
                EndTour();
                CheckToStartSeedTutorial();
            });
        else
            dialog.Explain("CharacterSelect", [(1, 2), (1, 3)], () => StartCharacterTutorial(characterList));
    }

    /// <summary>Marks the way to a hero's sheet.</summary>
    public void SetNoticeActive(bool isActive) => detailNotice.SetActive(isActive);

    /// <summary>Whoever has found the first seed is led to a hero.</summary>
    public void CheckToStartSeedTutorial()
    {
        if (!DataStore.Tutorial.GetTutorialData().SeedTutorial && ItemPatternBehaviourManager.I.CheckIsHaveSeedStatusItem())
            seedTutorialPfb.Copy(CommonBehaviourManager.I.CanvasSecond).StartTutorial(detailButton, visibilityScroll.Object);
    }

    void ShowAllianceBoost(bool isOpen)
    {
        allianceButton.Show(isOpen, string.Format(Texts.Find("Tutorial/Tutorial_Open_Rank") ?? "", MainMenuTutorialManager.AllianceBoostRank));
        if (!isOpen)
            allianceButton.SetButtonClick(MainMenuTutorialManager.ExplainAlliance);
    }

    void StartCharacterTutorial(List<UserCharacterData> characterList)
    {
        // If the start hero's values show already, there is no need to have him tapped. Otherwise
        // the list scrolls to him first, so that PointAtHero finds his item.
        if (charaStatusGroup.CharacterData?.Id == Define.CharacterStartId)
            StartCharacterTutorialStep2();
        else
            visibilityScroll.SetPositionByIndexAnimated(characterList.FindIndex(user => user.Id == Define.CharacterStartId), _ => PointAtHero());
    }

    void PointAtHero()
    {
        var face = visibilityScroll.ItemList.Find(item => item.Get<CharacterButton>()!.CharaData?.Id == Define.CharacterStartId)!;
        spotlight.Show(face.Object, new(0.5f, 0.4f), 0);
        // CharaStatusGroup calls this after each refresh, so taps on other heroes pass without
        // effect. The callback is removed before the second step, or each later look at the start
        // hero would begin that step again.
        charaStatusGroup.SetRefreshCallback(() =>
        {
            if (charaStatusGroup.CharacterData?.Id != Define.CharacterStartId)
                return;
            charaStatusGroup.SetRefreshCallback(null);
            StartCharacterTutorialStep2();
        });
    }

    void StartCharacterTutorialStep2() => spotlight.Show(EndTour, detailButton);

    static void EndTour()
    {
        // Read afresh and not kept from Initialize, because the whole record is written back and
        // an older copy could undo flags set in the meantime.
        var seen = DataStore.Tutorial.GetTutorialData();
        seen.CharacterSelectTutorial = true;
        DataStore.Tutorial.SetTutorialData(seen);
        Director.I.BackKey.RemoveKeyCallback(Common);
    }
}
