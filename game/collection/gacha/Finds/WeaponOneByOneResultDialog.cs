/*
 * Fills the weapon view and passes rarity and newness to the base class, which picks the animation
 * and handles the taps.
 */
namespace Tessaron.Gacha.WeaponGacha;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>A weapon comes out of its husk.</summary>
public sealed class WeaponOneByOneResultDialog : OneByOneResultDialog
{
    [Field] GachaWeaponViewGroup weaponViewGroup;

    UserWeaponData weapon;

    protected override string FindName => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).WeaponName;

    /// <param name="isLast">Whether no other husk waits.</param>
    public void SetDataAndOpen(UserWeaponData weapon, bool isLast)
    {
        // Kept for FindName, which is read only when the player shares.
        this.weapon = weapon;
        weaponViewGroup.SetWeapon(weapon);
        // Newness is checked against a recorded set that showing a find doesn't change, so two
        // copies of a new weapon in one shake are both marked.
        Open(WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).Rarity, WeaponGachaManager.I.CheckWeaponIsNew(weapon.WeaponId), isLast);
    }
}
