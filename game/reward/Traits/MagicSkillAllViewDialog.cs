namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>All traits that are at work on one long sheet: the hero's, then those of weapon after weapon.</summary>
public sealed class MagicSkillAllViewDialog : CommonDialog
{
    [Field] CharacterContent characterContent;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<WeaponContent> weaponContentList;
    [Field] ScrollView scroll;

    TraitTables? tables;

    /// <param name="weaponViewType">The value that the icons of weapons tell.</param>
    /// <param name="isResources">Whether pictures come with the program.</param>
    public void SetDataAndOpen(UserCharacterData userCharaData, List<UserWeaponData> userWeaponList, WeaponSortType weaponViewType, bool isResources)
    {
        tables ??= new();
        if (tables.Characters.Find(row => row.Id == userCharaData.Id) is not { } character)
        {
            Log.Error($"No table knows the hero {userCharaData.Id}.");
            return;
        }
        var ownWeapon = tables.CharacterWeapons.Find(row => row.Id == userCharaData.Id);
        var openSkills = Define.GetCharacterOpenMagicSkillList(character, userCharaData);
        characterContent.SetData(character, userCharaData, ownWeapon, openSkills, tables, scroll, isResources);
        weaponContentList.Show(
            [.. userWeaponList.Where(weapon => FindWeapon(weapon) != null)],
            (content, weapon) => content.SetData(FindWeapon(weapon)!, weapon, ownWeapon, openSkills, weaponViewType, tables, isResources));
        Director.I.Resource.StartLoadAll();
        scroll.Enabled = true;
        scroll.VerticalPosition = 1;
        OpenDialog();
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        scroll.Enabled = false;
    }

    WeaponData? FindWeapon(UserWeaponData weapon) => tables!.Weapons.Find(row => row.Id == weapon.WeaponId);
}
