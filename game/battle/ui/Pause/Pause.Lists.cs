namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;
using Tessaron.Util;

// The ring in a row, and below it the boons on their bough.
public partial class Pause
{
    /// <summary>Seconds from one pair of boons to the next while they ripen.</summary>
    const float SkillTimeInterval = 0.05f;

    [Field] ScrollView weaponScroll, skillScroll;

    // Of each the first one is the pattern for all others.
    [Field] protected List<PauseWeaponIcon> weaponSlotList;
    [Field] List<PauseSpecialSkillIcon> pauseSpecialSkillIconList;

    /// <summary>The levels at which the hero gets further boons.</summary>
    [Field] List<SpecialSkillLevelIcon> specialSkillGettingLevelList;

    [Field] SceneObject noneWeaponText, noneExistGettingSpecialSkillText;
    [Field] SkillDetailDisplay skillDetailDisplay;
    [Field] WeaponViewTypeButton weaponViewTypeButton;
    [Field] WeaponViewStatusDialog weaponViewStatusDialog;

    IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList = [];
    WeaponDetailDialog weaponDetailDialog = null!;

    public IReadOnlyList<SpecialSkillData> SpecialSkillDataList { get; set; } = [];

    /// <summary>The hero's level in this battle.</summary>
    protected virtual int NowLevel => 1;

    protected virtual void Connect(PauseWeaponIcon icon)
    {
        icon.battleButton.SetClick(() => weaponDetailDialog.Show(icon.PlayerWeaponData!));
        weaponViewTypeButton.OnViewTypeChange += icon.SetWeaponViewType;
    }

    void ConnectLists()
    {
        weaponViewTypeButton.AddPointerPressEvent(weaponViewStatusDialog.OpenDialog);
        weaponScroll.Changed = BattleUtility.I.Sound.ScrollOnValueChanged;
        skillScroll.Changed = view =>
        {
            BattleUtility.I.Sound.ScrollOnValueChanged(view);
            skillDetailDisplay.OnScroll(view);
        };
        while (weaponSlotList.Count < PlayerWeaponManager.MaxWeaponCount)
            weaponSlotList.Add(weaponSlotList[0].Place.Copy(weaponSlotList[0].Place.Parent).GetBelow<PauseWeaponIcon>()!);
        foreach (var icon in weaponSlotList)
            Connect(icon);
        Connect(pauseSpecialSkillIconList[0]);
    }

    /// <summary>A second tap takes the words away.</summary>
    void Connect(PauseSpecialSkillIcon icon)
    {
        bool isExplained = false;
        icon.button.OnPointerDownEvent += () => isExplained = skillDetailDisplay.NowPauseLevelUpSkillDetail == icon;
        icon.button.SetClick(() =>
        {
            if (!isExplained)
                skillDetailDisplay.SetMagicSkillData(icon);
        });
    }

    void ShowWeapons()
    {
        noneWeaponText.IsActiveSelf = playerWeaponInformationList.Count == 0;
        weaponSlotList.Sort(static (a, b) => a.Place.SiblingIndex.CompareTo(b.Place.SiblingIndex));
        for (int i = 0; i < weaponSlotList.Count; i++)
        {
            weaponSlotList[i].Place.IsActiveSelf = i < playerWeaponInformationList.Count;
            if (i < playerWeaponInformationList.Count)
                weaponSlotList[i].SetWeaponData(playerWeaponInformationList[i]);
        }
    }

    /// <summary>Each hangs there as often as the hero has it. Of each kind the small ones come first.</summary>
    void ShowSpecialSkills()
    {
        var boons = SpecialSkillDataList
            .OrderBy(static boon => boon.SkillType)
            .ThenByDescending(static boon => (int)boon.SpecialSkillType >= BaseSpecialSkillManager.SubSpecialSkillTypeNumber)
            .ThenBy(static boon => boon.SpecialSkillType)
            .SelectMany(static boon => Enumerable.Repeat(boon, boon.GettingCount)).ToList();
        noneExistGettingSpecialSkillText.IsActiveSelf = boons.Count == 0;
        while (pauseSpecialSkillIconList.Count < boons.Count)
        {
            var pattern = pauseSpecialSkillIconList[0].Object;
            pauseSpecialSkillIconList.Add(pattern.Copy(pattern.Parent).Get<PauseSpecialSkillIcon>()!);
            Connect(pauseSpecialSkillIconList[^1]);
        }
        pauseSpecialSkillIconList.Show(boons, static (icon, boon) => icon.SetStatus(boon));
        specialSkillGettingLevelList.Show(
            [.. characterData.SpecialSkillLvList.Where(level => level > NowLevel)], static (flower, level) => flower.SetLevel(level));
        StartRoutine(Ripen(boons.Count));
    }

    /// <summary>The first one is there at once, then two at a time.</summary>
    IEnumerator<Wait> Ripen(int count)
    {
        float stopWatch = 0;
        for (int next = 0; next < count; stopWatch += Time.UnscaledDelta)
        {
            for (; next < count && (next + 1) / 2 <= (int)(stopWatch / SkillTimeInterval); next++)
                pauseSpecialSkillIconList[next].StartAnimation();
            yield return Wait.NextFrame;
        }
    }
}
