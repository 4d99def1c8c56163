/*
 * Listens to the weapon icon from creation on, and refreshes or hides the level and limit breaks
 * whenever the icon reports a weapon.
 */
namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Adds a weapon's level and limit breaks to its icon.</summary>
public class WeaponIconLv : Component
{
    [Field] Label lvText, limitText;

    /// <summary>Only seen with limit breaks.</summary>
    [Field] SceneObject limitObj;

    [Field] WeaponIcon weaponIcon;

    protected override void OnCreated() => weaponIcon.AddSetWeaponCallback(SetWeapon);

    void SetWeapon(UserWeaponData? userWeapon, WeaponData? weaponData)
    {
        // A placeholder counts as no weapon, like null, which also comes when the icon is given
        // only a row.
        var shown = userWeapon is { IsDummy: false } ? userWeapon : null;
        lvText.Object.IsActiveSelf = shown != null;
        limitObj.IsActiveSelf = shown is { LimitBreak: > 0 };
        if (shown == null)
            return;
        // The localized text serves as the format: the level, wrapped in its own size tag, takes
        // the place of argument 0.
        lvText.Text = string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 25), $"<size=16>{shown.WeaponLevel}</size>");
        limitText.Text = shown.LimitBreak.ToString(CultureInfo.InvariantCulture);
    }
}
