/*
 * Asks before one trait of the shown hero is opened, and supplies the trait's side of an opening
 * that SkillOpenDialog carries out. SetData must come first, since it stores the Index by which
 * the trait, its price and its flag are found. The ok button then runs Open, which hands level,
 * items, flags, points and texts to the base, where they are tested and paid.
 */
namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Asks before a trait is opened.</summary>
public sealed class MagicSkillOpenDialog : SkillOpenDialog
{
    [Field] MagicSkillView skillView;
    [Field] MagicSkillOpenConditionsView conditionsView;

    CharacterMagicSkillData Skill => Shown.CharacterData.MagicSkillList[Index];

    public void SetData(int index)
    {
        Index = index;
        skillView.SetData(Shown.SkillDataDic[Skill.MagicSkill], Skill);
        conditionsView.SetData(Shown.UserCharacterData.Level, Shown.CharacterData, index);
        SetCanOpen(conditionsView);
    }

    public void SetOpenMagicSkillCallback(Action? callback) => Opened = callback;

    protected override void Open()
    {
        var (alliance, master, user) = (Shown.AllianceDefine, Shown.CharacterData, Shown.UserCharacterData);
        // CountOpened stands inside the delegate, so the flags are counted when the mission step
        // runs, not when it is handed over.
        Open(
            Skill.ReleaseLevel, Skill.ReleaseItemList, changed => changed.OpenMagicSkills, (alliance.ApMagicSkillLarge, alliance.ApMagicSkillSmall),
            () => DataStore.Mission.SaveJudgeData(MissionJudge.OnceCharacterOpenMagicSkill, CountOpened(master, user)),
            string.Format(CultureInfo.InvariantCulture, CharacterDetailSingleManager.Text("CharDetail", 11), Shown.SkillDataDic[Skill.MagicSkill].SkillName), CharacterDetailSingleManager.Text("CharDetail", 13));
    }

    /// <summary>Those that are open from the start don't count.</summary>
    static int CountOpened(CharacterData master, UserCharacterData user) =>
        master.MagicSkillList.Where((skill, slot) => skill.ReleaseLevel > 1 && user.OpenMagicSkills[slot]).Count();
}
