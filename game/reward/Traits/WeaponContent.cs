/*
 * Fills one weapon's block on the sheet: icon, name, parameters and woken traits. SetData takes
 * the weapon's row and the player's copy of it, which must belong together, and hands the traits
 * to TraitRows.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>A weapon on the sheet of all traits, with those that its level has woken.</summary>
public sealed class WeaponContent : Component
{
    [Field] WeaponBaseIcon weaponIcon;
    [Field] Label nameText;
    [Field] ParameterList parameterContentList;
    [Field] TraitRows skills;

    internal void SetData(
        WeaponData weapon, UserWeaponData user, CharacterWeaponData? ownWeapon, List<CharacterMagicSkillData> openSkills, WeaponSortType viewType, TraitTables tables, bool isResources)
    {
        // Has to precede SetWeaponData, which shows the match with the hero only if Initialize has
        // prepared one.
        if (ownWeapon != null)
            weaponIcon.Initialize(openSkills, tables.Skills, ownWeapon);
        weaponIcon.SetWeaponData(weapon, user, viewType);
        weaponIcon.SetIcon(isResources, weapon);
        nameText.Text = weapon.WeaponName;
        parameterContentList.Show(Define.DescribeWeapon(weapon, user.WeaponLevel, user.LimitBreak));
        // A slot with OpenLevel 20 appears at level 20, not at 19.
        skills.Show(
            weapon.WeaponSkillList.Where(slot => slot.OpenLevel <= user.WeaponLevel).Select(static slot => (slot.Id, slot.SkillLevel, slot.TargetWeapon)), tables, isResources);
    }
}
