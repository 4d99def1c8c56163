namespace Tessaron.Battle.Skill;

using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Stops the battle at some levels and offers three skills, of which the player takes one.</summary>
public class LevelUpSkillManager : SkillChooseEvent
{
    const string AnimationName = "LevelUp";
    const float RouletteSoundDelay = 0.525f;
    const int FirstChoice = 1;

    [Field] Animator levelUpAnimator;
    [Field] Number levelNumber;
    [Field] SkillDetailUI skillDetailUI;
    [Field] List<LevelUpSkillSelectSlot> levelUpSkillSelectSlots = [];

    /// <summary>Both lie over the slot that is chosen.</summary>
    [Field] SceneObject redFrame, chooseCursor;

    [Field] CommonButton okButton, refleshButton, adRefleshButton;
    [Field] CommonDialog refleshDialog;

    readonly List<BattleSpecialSkillData> offers = [];
    SpecialSkillManager specialSkillManager = null!;
    IReadOnlyList<int> specialSkillLvList = [];
    int chooseIndex = FirstChoice;
    InputPause pause;

    /// <summary>The reels stand still.</summary>
    public event Action? OnEndAnimationCallback;

    /// <summary>The player has chosen.</summary>
    public event Action? OnEndCallback;

    public BattleRandom Random { get; } = new();

    /// <summary>What all offers must be; null for anything.</summary>
    public Func<SpecialSkillData, bool>? Terms { get; set; }

    /// <summary>Whether nothing is left to do for which a skill could be of use.</summary>
    public Reference<bool> IsTooLate { get; } = new();

    public bool IsLevelUp => true;

    /// <summary>Whether the player has had them drawn anew.</summary>
    public bool IsReflesh => !refleshButton.Object.IsActiveSelf;

    public override SceneObject Background => Object;

    public void Initialize(SpecialSkillManager specialSkillManager, IReadOnlyList<int> specialSkillLvList)
    {
        (this.specialSkillManager, this.specialSkillLvList) = (specialSkillManager, specialSkillLvList);
        okButton.SetClick(ChooseEnd);
        adRefleshButton.SetClick(OnAdvertisement);
        refleshButton.SetClick(() =>
        {
            refleshDialog.SetCloseAction(null);
            refleshDialog.OpenDialog();
        });
        for (int i = 0; i < levelUpSkillSelectSlots.Count; i++)
        {
            int number = i;
            levelUpSkillSelectSlots[i].button.Clicked = () => SelectLevelUpSkill(number);
        }
    }

    /// <summary>Takes up what a saved battle knew.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        refleshButton.Object.IsActiveSelf = !suspendBattleData.IsLevelUpSkillReflesh;
        Random.SetState(suspendBattleData.LevelUpSkillRandomState);
    }

    /// <param name="endCallback">Called when the player has chosen, or at once when there is nothing to choose.</param>
    public void SelectStart(int level, Action endCallback)
    {
        if (!specialSkillLvList.Contains(level) || IsTooLate || !DrawOffers())
        {
            endCallback();
            return;
        }
        OnEndCallback += End;
        BattleUtility.I.AddMultiTouchList(Object);
        Object.IsActiveSelf = true;
        BattleUtility.I.Time.GameStop(Object);
        Object.SiblingIndex = int.MaxValue;
        ShowOffers(level);

        void End()
        {
            endCallback();
            OnEndCallback -= End;
        }
    }

    /// <summary>Offers three skills.</summary>
    public void StartSkillSelect(int level)
    {
        if (DrawOffers())
            ShowOffers(level);
    }

    public void SelectLevelUpSkill(int number)
    {
        BattleUtility.I.Sound.PlaySe(SeDefine.ButtonOK);
        PointTo(number);
        SetSkillDetail();
    }

    /// <summary>A reel stops; the animation says when.</summary>
    public void ScrollEnd(int index) => levelUpSkillSelectSlots[index].SetRealSkill();

    /// <summary>The player takes the skill.</summary>
    public void ChooseEnd()
    {
        if (!Object.IsActiveSelf)
            return;
        var chosen = offers[chooseIndex];
        PointTo(FirstChoice);
        specialSkillManager.SetEarnedSkill(chosen);
        BattleUtility.I.RemoveMultiTouchList(Object);
        Object.IsActiveSelf = false;
        BattleUtility.I.Time.ResetTimeScale(Object);
        OnEndCallback?.Invoke();
        BattleUtility.I.SaveSuspendData();
    }

    /// <summary>Draws them anew for a video, once in a battle.</summary>
    public void OnAdvertisement()
    {
        refleshDialog.SetCloseAction(() => BattleUtility.I.PlayVideo(OfferOthers, failed: null));
        refleshDialog.CloseDialog();
    }

    protected override void OnDisabled() => pause.End();

    protected override void OnDestroyed()
    {
        OnEndAnimationCallback = OnEndCallback = null;
        IsTooLate.ClearReference();
    }

    void OfferOthers()
    {
        refleshButton.Object.IsActiveSelf = false;
        StartSkillSelect(levelNumber.NowNumber);
        BattleUtility.I.SaveSuspendData();
    }

    /// <summary>One of them helps whatever the hero carries, if there is such a skill. False when nothing is left.</summary>
    bool DrawOffers()
    {
        offers.Clear();
        for (int i = 0; i < levelUpSkillSelectSlots.Count; i++)
        {
            bool needsGeneral = i == levelUpSkillSelectSlots.Count - 1 && !offers.Exists(IsGeneral);
            var skill = needsGeneral ? specialSkillManager.GetRandomSpecialSkillData(offers, Random, skill => IsGeneral(skill) && Terms?.Invoke(skill) != false) : null;
            skill ??= specialSkillManager.GetRandomSpecialSkillData(offers, Random, Terms);
            if (skill != null)
                offers.Add(skill);
        }
        // Hasty players take the first choice unread, so it isn't one for weapons that the hero doesn't carry.
        var hub = specialSkillManager.SkillManager.MainSkillManager!;
        if (offers.Count > FirstChoice && !hub.IsUseful(offers[FirstChoice]) && offers.Find(hub.IsUseful) is { } useful)
            (offers[offers.IndexOf(useful)], offers[FirstChoice]) = (offers[FirstChoice], useful);
        return offers.Count > 0;
    }

    void ShowOffers(int level)
    {
        levelNumber.SetNumber(level, NumberStandard.Center);
        for (int i = 0; i < levelUpSkillSelectSlots.Count; i++)
            levelUpSkillSelectSlots[i].Set(specialSkillManager, i < offers.Count ? offers[i] : null);
        PointTo(FirstChoice);
        SetSkillDetail();
        SetSkillData(null);
        levelUpAnimator.Play(AnimationName);
        StartRoutine(CheckAnimation(SetSkillDetail));
        BattleUtility.I.Sound.PlaySe(SeDefine.SpecialSkillRoulette, RouletteSoundDelay);
    }

    /// <summary>Lets the reels run, and nobody press anything meanwhile.</summary>
    IEnumerator<Wait> CheckAnimation(Action callback)
    {
        pause.HoldCover();
        yield return Wait.NextFrame;
        while (levelUpAnimator.Current.Time < 1)
        {
            foreach (var slot in levelUpSkillSelectSlots)
                slot.Scroll(BattleUtility.I.Time.Ignore0UnscaledDeltaTime);
            yield return Wait.NextFrame;
        }
        pause.End();
        callback();
        OnEndAnimationCallback?.Invoke();
    }

    void SetSkillDetail()
    {
        skillDetailUI.SetSkillData(offers[chooseIndex]);
        SetSkillData(offers[chooseIndex]);
    }

    void PointTo(int number)
    {
        chooseIndex = Math.Clamp(number, 0, offers.Count - 1);
        var slot = levelUpSkillSelectSlots[chooseIndex].Object;
        redFrame.LocalPosition = redFrame.LocalPosition with { X = slot.LocalPosition.X };
        chooseCursor.LocalPosition = chooseCursor.LocalPosition with { X = slot.LocalPosition.X };
    }

    static bool IsGeneral(SpecialSkillData skill) => skill.IsCharacter || skill.IsAllAttackWeapon;
}
