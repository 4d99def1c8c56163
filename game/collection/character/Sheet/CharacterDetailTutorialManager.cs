namespace Tessaron.Character.CharacterDetail;

using Tessaron.Character.CharacterSelect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// Teaches with the very first hero how heroes grow: a level, a trait, a knack. What each takes is a present, given at one stroke
/// with the note that it was given; so a lesson that was broken off goes on with the next step.
/// </summary>
public sealed class CharacterDetailTutorialManager : Component
{
    /// <summary>The level to which the first lesson leads.</summary>
    public const int CharacterLevelUpTutorial = 5;

    /// <summary>The places of the trait and the knack that are opened.</summary>
    public const int CharacterMagicSkillTutorialIndex = 2, CharacterTechnicalAttackTutorialIndex = 0;

    /// <summary>Seconds in which the hero is admired before the lesson goes on.</summary>
    const float CelebrationTime = 0.9f;

    [Field] CanvasGroup canvasGroup;
    [Field] TutorialLockButton limitButton;
    [Field] TutorialMessageDialog messageDialogPfb;
    [Field] SceneObject canvasFront;
    [Field] TutorialSpotlight spotlight;
    [Field] LvUpButton lvUpButton;
    [Field] CharaMagicSkillScroll charaMagicSkillScroll;
    [Field] TechnicalAttackViewPort technicalAttackViewPort;
    [Field] SkillToggle skillToggle;
    [Field] ToggleButton toggleTechnicalAttack;
    [Field] SeedCharaDetailTutorialTemplateManager seedTutorialPfb;
    [Field] CommonButton hpPlusButton, atkPlusButton, luckPlusButton;

    Routine? waiting;
    SeedCharaDetailTutorialTemplateManager? seedTutorial;

    /// <summary>The lesson about seeds; null when it isn't given. While it cheers, it is over.</summary>
    public SeedCharaDetailTutorialTemplateManager? SeedTutorial => DataStore.Tutorial.GetTutorialData().SeedTutorial ? null : seedTutorial.Alive();

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    /// <summary>Grafts stay locked until the player's rank has opened them.</summary>
    public void Init()
    {
        var seen = DataStore.Tutorial.GetTutorialData();
        bool isOpen = seen.OverLimitOpenDialog;
        limitButton.SetOpen(isOpen);
        limitButton.SetButtonRaycasts(isOpen);
        limitButton.SetText(string.Format(Texts.Find("Tutorial/Tutorial_Open_Rank") ?? "", MainMenuTutorialManager.OverLimitRank));
        if (!seen.OverLimitCharacterTutorial)
            limitButton.SetNoticeView(isOpen);
    }

    /// <summary>Begins the step that is due for the hero who is shown.</summary>
    public void StartCharacterDetailTutorial()
    {
        var (seen, user) = (DataStore.Tutorial.GetTutorialData(), Shown.UserCharacterData);
        if (seen.CharacterDetailTutorial)
        {
            CheckToStartSeedTutorial();
            return;
        }
        if (user.Id != Define.CharacterStartId || Shown.IsPunitiveForceSortieing)
            return;
        if (!seen.CharacterLevelUpTutorial && user.Level < CharacterLevelUpTutorial)
            TeachLevelUp();
        else if (!seen.CharacterMagicSkillTutorial && !user.OpenMagicSkills[CharacterMagicSkillTutorialIndex])
        {
            waiting?.Stop();
            waiting = StartRoutine(TermsCheckCoroutine(() => Shown.UserCharacterData.Level >= CharacterLevelUpTutorial, TeachMagicSkill));
        }
        else if (!seen.CharacterTechnicalAttackTutorial && !user.OpenTechnicalAttacks[CharacterTechnicalAttackTutorialIndex])
            TeachTechnicalAttack();
        else
        {
            Save(End);
            LetGo();
        }
    }

    /// <summary>Explains grafts when they are looked at for the first time.</summary>
    public void StartCharacterOverLimitTutorial()
    {
        if (DataStore.Tutorial.GetTutorialData() is not { OverLimitOpenDialog: true, OverLimitCharacterTutorial: false })
            return;
        messageDialogPfb.Copy(canvasFront).Explain("OverLimitCharacter", [(1, 1)], () =>
        {
            Save(seen => seen.OverLimitCharacterTutorial = true);
            ClearOverLimitNotices();
        });
    }

    /// <summary>Shows whoever has found the first seed where it grows.</summary>
    public bool CheckToStartSeedTutorial()
    {
        if (SeedTutorial != null || DataStore.Tutorial.GetTutorialData().SeedTutorial || !ItemPatternBehaviourManager.I.CheckIsHaveSeedStatusItem())
            return false;
        seedTutorial = seedTutorialPfb.Copy(canvasFront);
        seedTutorial.StartTutorial(hpPlusButton, atkPlusButton, luckPlusButton, SaveSeedTutorial);
        LowerMenuNotices();
        return true;
    }

    public static void SaveSeedTutorial() => Save(seen => seen.SeedTutorial = true);

    /// <summary>False stops all taps on the sheet.</summary>
    public void SetAllCanvasClickEnable(bool isEnable) => canvasGroup.TakesTaps = isEnable;

    /// <summary>Who leaves the sheet waits for nothing.</summary>
    protected override void OnDisabled()
    {
        waiting?.Stop();
        SetAllCanvasClickEnable(true);
    }

    static void Save(Action<UserTutorialData> change)
    {
        var seen = DataStore.Tutorial.GetTutorialData();
        change(seen);
        DataStore.Tutorial.SetTutorialData(seen);
        // The sheet can lie over the menu, whose next note would bring back what it knew before.
        if (!MainMenuTutorialManager.IsNull)
            MainMenuTutorialManager.I.Reload();
    }

    static void End(UserTutorialData seen) =>
        seen.CharacterDetailTutorial = seen.CharacterLevelUpTutorial = seen.CharacterMagicSkillTutorial = seen.CharacterTechnicalAttackTutorial = true;

    static void Give(IList<ItemPatternData> present, Action<UserTutorialData> note)
    {
        var items = ItemPatternBehaviourManager.I;
        items.Commit(() =>
        {
            items.AddItemToUser(present);
            Save(note);
        });
        Shown.CallDataChangeEvent();
    }

    /// <summary>The ways to the grafts aren't new any more.</summary>
    void ClearOverLimitNotices()
    {
        limitButton.SetNoticeView(false);
        if (!CharacterSelectTutorialManager.IsNull)
            CharacterSelectTutorialManager.I.SetNoticeActive(false);
        LowerMenuNotices();
    }

    static void LowerMenuNotices()
    {
        if (MainMenuTutorialManager.IsNull)
            return;
        MainMenuTutorialManager.I.SetCharacterNotice(false);
        MainMenuTutorialManager.I.SetDeckNotice(false);
    }

    /// <summary>In the middle of a lesson the back key only leads out of the game.</summary>
    static void Hold() => CommonBehaviourManager.I.AddAppQuitBackKey(CommonBehaviourManager.I.Object);

    static void LetGo() => Director.I.BackKey.RemoveKeyCallback(CommonBehaviourManager.I.Object);

    void Explain(IEnumerable<(int Title, int Description)> pages, Action? completed)
    {
        var dialog = messageDialogPfb.Copy(canvasFront);
        dialog.IsBakckey = false;
        dialog.Explain("CharacterDetail", pages, completed);
    }

    void TeachLevelUp()
    {
        Hold();
        Explain([(1, 1), (1, 2), (2, 3)], () =>
        {
            int gold = DataStore.CharacterLevelUp.LoadMaster().Where(row => row.Level <= CharacterLevelUpTutorial).Sum(row => row.RareGold);
            var present = new ItemPatternData(ItemType.Money, 0, gold);
            ItemPatternBehaviourManager.I.OpenRewardDailog(present, null, () =>
            {
                // From now on Home leads nobody here.
                Give([present], seen => seen.CharacterLevelUpTutorial = seen.CharacterPowerUpMoveTutorial = true);
                spotlight.Show(lvUpButton.Object, new(0.85f, 0.85f), 180);
                StartCharacterDetailTutorial();
            }, isUpdateTextManual: false);
        });
    }

    void TeachMagicSkill()
    {
        Hold();
        spotlight.Hide();
        skillToggle.ButtonMagicskillOn();
        var trait = Shown.CharacterData.MagicSkillList[CharacterMagicSkillTutorialIndex];
        Explain([(3, 4), (3, 5)], () =>
        {
            Give(trait.ReleaseItemList, seen => seen.CharacterMagicSkillTutorial = true);
            ItemPatternBehaviourManager.I.OpenRewardMultiDailogToMerger(trait.ReleaseItemList, null, () =>
            {
                var row = charaMagicSkillScroll.ShowFromStart(CharacterMagicSkillTutorialIndex);
                row.SetScroll(null);
                spotlight.Show(row.Object, new(0.45f, 0.35f), 0);
                Shown.SetCloseMagicSkillDialogCallback(() => FinishMagicSkill(row));
            }, isUpdateTextManual: false);
        });
    }

    void FinishMagicSkill(MagicSkillRow row)
    {
        if (!Shown.UserCharacterData.OpenMagicSkills[CharacterMagicSkillTutorialIndex])
            return;
        row.SetScroll(charaMagicSkillScroll.Scroll.Scroll);
        spotlight.Hide();
        Shown.SetCloseMagicSkillDialogCallback(null);
        Shown.SetOpenMagicSkillCallback(_ =>
        {
            Shown.SetOpenMagicSkillCallback(null);
            StartCharacterDetailTutorial();
        });
    }

    void TeachTechnicalAttack()
    {
        Hold();
        skillToggle.ButtonMagicskillOn();
        var present = Shown.CharacterData.TechnicalAttackList[CharacterTechnicalAttackTutorialIndex].ReleaseItemList;
        Explain([(4, 6), (4, 7)], () =>
        {
            Give(present, End);
            ItemPatternBehaviourManager.I.OpenRewardMultiDailogToMerger(present, null, () =>
            {
                spotlight.Show(toggleTechnicalAttack.Object, new(0.7f, 0.4f), 0);
                skillToggle.SetTechnicalAttackOn(PointAtKnack);
            }, isUpdateTextManual: false);
        });
    }

    void PointAtKnack()
    {
        skillToggle.SetTechnicalAttackOn(null);
        spotlight.Show(technicalAttackViewPort.RowList[CharacterTechnicalAttackTutorialIndex].Object, new(0.55f, 0.4f), 0);
        Shown.SetCloseTechnicalAttackDialogCallback(() =>
        {
            if (!Shown.UserCharacterData.OpenTechnicalAttacks[CharacterTechnicalAttackTutorialIndex])
                return;
            spotlight.Hide();
            Shown.SetCloseTechnicalAttackDialogCallback(null);
            Shown.SetOpenTechnicalAttackCallback(_ =>
            {
                Shown.SetOpenTechnicalAttackCallback(null);
                Explain([(1, 8)], LetGo);
            });
        });
    }

    /// <summary>Goes on as soon as the terms are met; where that took an effort, the effort is enjoyed first.</summary>
    IEnumerator<Wait> TermsCheckCoroutine(Func<bool> terms, Action callback)
    {
        if (!terms())
        {
            while (!terms())
                yield return Wait.NextFrame;
            SetAllCanvasClickEnable(false);
            yield return Wait.Seconds(CelebrationTime);
            SetAllCanvasClickEnable(true);
        }
        callback();
    }
}
