/*
 * Fills each parameter row with the value at the given level and puts the one at the weapon's
 * highest level in colour before it, unless both read the same.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using Tessaron.Data;
using Define = Tessaron.Define.Define;

/// <summary>Tells what a weapon can do, and what it will at its highest level.</summary>
public sealed class WeaponStatusGroupEvolution : WeaponStatusGroup
{
    public override void SetStatus(WeaponData weaponData, int lv, int limit)
    {
        var now = Define.GetDisplayWeaponParameterList(weaponData, lv, limit, 0);
        // Read by the same index as the present values, so both lists must hold the same
        // parameters in the same order.
        var top = Define.GetDisplayWeaponParameterList(weaponData, weaponData.MaxLevel, limit, 0);
        for (int i = 0; i < weaponParameterArray.Length; i++)
            if (i < now.Count)
                weaponParameterArray[i].SetParameter(
                    now[i].Name, now[i].Value == top[i].Value ? now[i].Value : $"<color=#00ffff>（MAX {top[i].Value}）</color>{now[i].Value}");
            else
                weaponParameterArray[i].Object.IsActiveSelf = false;
    }
}
