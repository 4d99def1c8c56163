/*
 * Registers with the weapon icon on creation, then sets the group's alpha from the player's weapon
 * that the icon reports.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Shows placeholders half transparent.</summary>
public class WeaponIconDeck : Component
{
    public static readonly float NormalAlpha = 1, DefaultAlpha = 0.5f;

    [Field] CanvasGroup canvasGroup;
    [Field] WeaponIcon weaponIcon;

    protected override void OnCreated() => weaponIcon.AddSetWeaponCallback(SetWeapon);

    void SetWeapon(UserWeaponData? userWeapon, WeaponData? weaponData)
    {
        // Null comes from a bare row or a missing weapon, and leaves the alpha as it was.
        if (userWeapon != null)
            canvasGroup.Alpha = userWeapon.IsDummy ? DefaultAlpha : NormalAlpha;
    }
}
