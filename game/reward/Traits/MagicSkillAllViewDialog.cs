namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>All traits that are at work: the hero's, then those of weapon after weapon.</summary>
public sealed class MagicSkillAllViewDialog : CommonDialog
{
    /// <param name="weaponViewType">The value that the icons of weapons tell.</param>
    /// <param name="isResources">Whether pictures come with the program.</param>
    public void SetDataAndOpen(UserCharacterData userCharaData, List<UserWeaponData> userWeaponList, WeaponSortType weaponViewType, bool isResources) =>
        throw new NotImplementedException();
}
