namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Util;

static class WeaponDetails
{
    /// <summary>Tells all about a weapon of the battle, above all panels.</summary>
    public static void Show(this WeaponDetailDialog dialog, PlayerWeaponData weapon)
    {
        dialog.SetWeaponData(
            weapon.WeaponData, weapon.Level, weapon.Experience, weapon.LimitBreak, isDummy: false, blackCavar: true, BattleUtility.I.IsResources, WeaponDetailDialog.LockType.None);
    }
}
