namespace Tessaron.Book;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>A place in the book of weapons. What the player never had is only its own shape.</summary>
public sealed class WeaponBookIcon : WeaponIcon
{
    [Field] Image starImage;
    [Field] CommonButton commonButton;

    /// <summary>What is only seen of weapons that the player has had, and what stands there before.</summary>
    [Field] List<SceneObject> gettingObjects;
    [Field] SceneObject gap;

    public CommonButton CommonButton => commonButton;
    public WeaponData WeaponData { get; private set; } = new();

    /// <summary>Whether the player has ever had it.</summary>
    public bool IsGetting { get; private set; }

    public void SetWeaponData(WeaponData weaponData, bool isGetWeapon)
    {
        (WeaponData, IsGetting) = (weaponData, isGetWeapon);
        SetWeapon(weaponData);
        starImage.Sprite = WeaponBehaviourManager.I.GetRarityStar(weaponData.Rarity);
        starImage.SetNativeSize();
        weaponIcon.Material = isGetWeapon ? null : BookLook.Missing;
        gettingObjects.ForEach(part => part.IsActiveSelf = isGetWeapon);
        gap.IsActiveSelf = !isGetWeapon;
        commonButton.IsEnable = isGetWeapon;
    }
}
