/*
 * Registers with the weapon icon and writes the value that belongs to the current sort order. The
 * order is read from WeaponBehaviourManager during the callback, so a change of order shows only
 * when the callback runs again.
 */
namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Adds to a weapon's icon the value by which lists are ordered.</summary>
public class WeaponIconSort : Component
{
    [Field] Label sortText;
    [Field] WeaponIcon weaponIcon;

    protected override void OnCreated() => weaponIcon.AddSetWeaponCallback(SetWeapon);

    void SetWeapon(UserWeaponData? userWeapon, WeaponData? weaponData)
    {
        // Null and dummy weapons both fail this pattern, which hides the label. A weapon that
        // passes must come with its row, because GetText reads both.
        bool isShown = userWeapon is { IsDummy: false };
        sortText.Object.IsActiveSelf = isShown;
        if (isShown)
            sortText.Text = GetText(userWeapon!, weaponData!);
    }

    static string GetText(UserWeaponData weapon, WeaponData row)
    {
        var store = WeaponBehaviourManager.I;
        // Orders without a case of their own fall to attack, where shields take term 1 as the name
        // and other types term 0.
        return store.SortIndex switch
        {
            WeaponSortType.Price => string.Format(
                CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 23), Thousands.Write(store.GetPrice(weapon))),
            WeaponSortType.Limit => Name(3) + Thousands.Write(weapon.LimitBreak),
            WeaponSortType.MagicSkill => Name(2) + Thousands.Write(store.GetOpenMagicSkillCount(weapon)),
            _ => Name(row.WeaponType == WeaponType.Shield ? 1 : 0) + Thousands.Write(store.GetAttack(weapon)) + row.CountText,
        };
    }

    static string Name(int term) => Localization.GetText(LocalizeSheet.Common, "WeaponIconList", term);
}
