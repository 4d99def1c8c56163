/*
 * Shows one trait of the hero, with its lock and conditions while it is closed. SetData stores a
 * place in the hero's list, and RefreshView reads trait and flag for that place anew from
 * CharacterDetailSingleManager, so the same row can be given another place later.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A trait, and what opens it.</summary>
public sealed class MagicSkillRow : Component
{
    [Field] MagicSkillView skillView;
    [Field] MagicSkillOpenConditionsView conditionsView;
    [Field] SkillLock skillLock;

    int index;

    /// <summary>The trait that is shown.</summary>
    public WeaponSkillData? WeaponSkillData { get; private set; }

    public CommonScrollButton LockButton => skillLock.LockButton;

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    public void SetData(int index)
    {
        this.index = index;
        RefreshView();
    }

    public void SetScroll(ScrollView? scroll) => LockButton.SetScroll(scroll);

    public void RefreshView()
    {
        var (master, user) = (Shown.CharacterData, Shown.UserCharacterData);
        var skill = master.MagicSkillList[index];
        WeaponSkillData = Shown.SkillDataDic[skill.MagicSkill];
        skillView.SetData(WeaponSkillData, skill);
        // Flags belong to traits by place alone, so OpenMagicSkills has to reach as far as
        // MagicSkillList.
        bool isLocked = !user.OpenMagicSkills[index];
        skillLock.Refresh(isLocked, skill.ReleaseLevel);
        conditionsView.Object.IsActiveSelf = isLocked;
        if (isLocked)
            conditionsView.SetData(user.Level, master, index);
    }

    /// <summary>
    /// Reads the field when clicked, so one handler serves whatever place SetData stored last.
    /// </summary>
    protected override void OnCreated() => LockButton.SetClick(() => Shown.OpenMagicSkillOpenDialog(index));
}
