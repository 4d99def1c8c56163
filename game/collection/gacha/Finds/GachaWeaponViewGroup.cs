/*
 * Fills the picture, name, kind, attribute and rarity of one weapon from its master data, which is
 * looked up by the WeaponId of the player's own entry.
 */
namespace Tessaron.Gacha.WeaponGacha;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>A weapon as large as the screen allows, with its name, kind and rarity. Its picture is loaded by then.</summary>
public sealed class GachaWeaponViewGroup : Component
{
    [Field] Image symbolImage, attrabuteImage, weaponImage;
    [Field] Label nameText, kindText, rareFrameText;

    public void SetWeapon(UserWeaponData userWeapon)
    {
        var weapon = WeaponBehaviourManager.I.GetWeapon(userWeapon.WeaponId);
        attrabuteImage.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(weapon.Attribute);
        symbolImage.Sprite = WeaponSymbolLoader.I.GetSymbolImage(weapon.WeaponType);
        // The enum's number is the index into the WeaponTypeList texts, so the two must keep the
        // same order.
        kindText.Text = Localization.GetText(LocalizeSheet.Define, "WeaponTypeList", (int)weapon.WeaponType);
        nameText.Text = weapon.WeaponName;
        rareFrameText.ShowRarity(weapon.Rarity);
        // The result dialogs register this same ImageName before they show a find; a new caller
        // has to do so too.
        weaponImage.Sprite = Director.I.Resource.GetWeapon(weapon.ImageName, new Vector2(0.5f));
    }
}
