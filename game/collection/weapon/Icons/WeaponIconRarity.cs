/*
 * Registers SetWeapon with the weapon icon on creation; the callback hides the star when there is
 * no weapon row, and otherwise gives it the rarity's sprite at that sprite's own size.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Adds the stars of a weapon's rarity to its icon.</summary>
public class WeaponIconRarity : Component
{
    [Field] Image star;
    [Field] WeaponIcon weaponIcon;

    protected override void OnCreated() => weaponIcon.AddSetWeaponCallback(SetWeapon);

    void SetWeapon(UserWeaponData? userWeapon, WeaponData? weaponData)
    {
        star.Object.IsActiveSelf = weaponData != null;
        if (weaponData == null)
            return;
        star.Sprite = WeaponBehaviourManager.I.GetRarityStar(weaponData.Rarity);
        star.SetNativeSize();
    }
}
