namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The next form of a weapon, with marks at the skills that are better or new.</summary>
public sealed class WeaponIconInfoGroupEvolution : WeaponIconInfoGroup
{
    /// <summary>One for each place of a skill.</summary>
    [Field] List<SceneObject> skillArrowList, skillNewList;

    [Field] LayoutGrid arrowLayout;

    /// <param name="orginWeaponData">The present form.</param>
    /// <param name="orginUserWeaponData">Its rings stay.</param>
    public void SetWeaponData(WeaponData orginWeaponData, UserWeaponData orginUserWeaponData, WeaponData weaponData)
    {
        SetWeaponDataBase(weaponData, 1, orginUserWeaponData.LimitBreak);
        // Also what opens later: that is what one evolves it for.
        SetMagicSkill(weaponData.MaxLevel, weaponData);
        weaponButton.SetNextForm(orginUserWeaponData, weaponData.Id);
        detailButton.SetClick(() => WeaponBehaviourManager.I.OpenDetailsDialog(weaponData.Id, orginUserWeaponData.LimitBreak));
        var (skills, old) = (weaponData.WeaponSkillList, orginWeaponData.WeaponSkillList);
        var remaining = old.ToList();
        for (int i = 0; i < skillArrowList.Count; i++)
        {
            skillNewList[i].IsActiveSelf = i < skills.Count && i >= old.Count;
            skillArrowList[i].IsActiveSelf = i < skills.Count && i < old.Count && IsBetter(skills[i], remaining);
        }
        arrowLayout.Spacing = arrowLayout.Spacing with { X = currentSpacing };
    }

    /// <summary>Than the one that it comes from, which is then used up.</summary>
    static bool IsBetter(SettingsWeaponSkill skill, List<SettingsWeaponSkill> remaining)
    {
        if (remaining.Find(other => other.Id == skill.Id) is not { } before)
            return false;
        remaining.Remove(before);
        return before.SkillLevel < skill.SkillLevel || skill.TargetWeapon == MagicSkillTarget.All && before.TargetWeapon != MagicSkillTarget.All;
    }
}
