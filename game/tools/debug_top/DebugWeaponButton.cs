namespace Tessaron.DebugUtil.MainMenu.DebugMaster;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>A weapon of the tables in a list; its back shows whether it is chosen.</summary>
public sealed class DebugWeaponButton : CommonScrollButton
{
    public WeaponIcon weaponIcon;

    public void SetWeaponData(WeaponData weapon, Action<bool, WeaponData> callback)
    {
        weaponIcon.SetWeapon(weapon);
        SetText(string.Create(CultureInfo.InvariantCulture, $"[{weapon.WeaponName}:{weapon.Id}]"));
        SetClick(() =>
        {
            bool selected = !buttonBackImage!.Object.IsActiveSelf;
            callback(selected, weapon);
            buttonBackImage.Object.IsActiveSelf = selected;
        });
    }
}
