namespace Tessaron.Gacha.WeaponGacha;

using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>Marks each weapon that the player never had before this shake.</summary>
public sealed class WeaponIconNewInGacha : Component
{
    [Field] SceneObject newImage;
    [Field] WeaponIcon weaponIcon;

    protected override void OnCreated() =>
        weaponIcon.AddSetWeaponCallback((_, weapon) => newImage.IsActiveSelf = weapon != null && WeaponGachaManager.I.CheckWeaponIsNew(weapon.Id));
}
