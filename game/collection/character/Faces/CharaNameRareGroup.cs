/*
 * Fills in a hero's name, rarity star and attribute icon; the attribute comes from his weapon, and
 * a layout may do without that icon.
 */
namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>A hero's name, stars and attribute.</summary>
public sealed class CharaNameRareGroup : Component
{
    [Field] Label charaNameText;
    [Field] Image star;
    [Field] Image? attributeIcon;

    public void SetNameRarity(CharacterData master, CharacterWeaponData weapon)
    {
        charaNameText.Text = master.CharacterName;
        star.Sprite = StarRaritySpriteLoader.I.Sprite.GetSprite(master.Rarity);
        // Takes the size of the current sprite, so the sprite has to be set first.
        star.SetNativeSize();
        if (attributeIcon.IsAlive())
            attributeIcon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(weapon.Attribute);
    }
}
