/*
 * Hooks into its weapon icon on creation and, whenever a real weapon is set there, shows the tag
 * if the weapon's Index is in EditInDeckList.
 */
namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Marks the icons of weapons that are in any deck.</summary>
public class WeaponIconInDeck : Component
{
    [Field] SceneObject inDeckTag;
    [Field] WeaponIcon weaponIcon;

    protected override void OnCreated() => weaponIcon.AddSetWeaponCallback(SetWeapon);

    void SetWeapon(UserWeaponData? userWeapon, WeaponData? weaponData)
    {
        if (userWeapon is { IsDummy: false })
            inDeckTag.IsActiveSelf = WeaponUpManager.I.EditInDeckList.Contains(userWeapon.Index);
    }
}
