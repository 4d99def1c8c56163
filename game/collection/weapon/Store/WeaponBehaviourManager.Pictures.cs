/*
 * Chooses the small pictures for a weapon's attribute, rarity and type. Each method is a plain
 * switch from an enum value to one of the sprite fields and changes nothing. A value without an
 * arm of its own raises no error but falls to the last arm, so a new enum member would quietly
 * show a default picture until it gets its own field and arm.
 */
namespace Tessaron.Weapon;

using Tessaron.Define;
using Tessaron.Engine;

public partial class WeaponBehaviourManager
{
    [Field] Sprite nothingIcon, fireIcon, treeIcon, waterIcon, lightIcon, darkIcon;
    [Field] Sprite rarelyBack1, rarelyBack2, rarelyBack3, rarelyBack4, rarelyBack5;
    /// <summary>
    /// There is none for rarelyBack1, as its arm ignores the evolution count. The others are used
    /// for any count but 0, so one evolution and two look alike.
    /// </summary>
    [Field] Sprite rarelyBack2Evo1, rarelyBack3Evo1, rarelyBack4Evo1, rarelyBack5Evo1;
    [Field] Sprite star1, star2, star3, star4, star5;
    [Field] Sprite typeSword, typeLSword, typeBomb, typeCane, typeMagic, typeBow, typeSpear, typeBoomerang, typeShield, typeUnique;

    public Sprite GetAttributeImage20px(Attribute attribute) => attribute switch
    {
        Attribute.Fire => fireIcon,
        Attribute.Tree => treeIcon,
        Attribute.Water => waterIcon,
        Attribute.Light => lightIcon,
        Attribute.Dark => darkIcon,
        _ => nothingIcon,
    };

    /// <summary>The frame of an icon. Normal weapons look the same when they have evolved.</summary>
    public Sprite GetRarelyBackImage(Rarity rarity, int evolutionCount) => rarity switch
    {
        Rarity.Rare => evolutionCount == 0 ? rarelyBack2 : rarelyBack2Evo1,
        Rarity.SuperRare => evolutionCount == 0 ? rarelyBack3 : rarelyBack3Evo1,
        Rarity.UltraRare => evolutionCount == 0 ? rarelyBack4 : rarelyBack4Evo1,
        Rarity.Legendary => evolutionCount == 0 ? rarelyBack5 : rarelyBack5Evo1,
        _ => rarelyBack1,
    };

    /// <summary>
    /// None ends at typeUnique too, whereas GetSymbolImage in WeaponSymbolLoader returns null for
    /// it.
    /// </summary>
    public Sprite GetTypeImage(WeaponType type) => type switch
    {
        WeaponType.Sword => typeSword,
        WeaponType.LargeSword => typeLSword,
        WeaponType.Bomb => typeBomb,
        WeaponType.Cane => typeCane,
        WeaponType.Magic => typeMagic,
        WeaponType.Bow => typeBow,
        WeaponType.Spear => typeSpear,
        WeaponType.Boomerang => typeBoomerang,
        WeaponType.Shield => typeShield,
        _ => typeUnique,
    };

    /// <summary>
    /// Rarities without an arm get star1, in step with rarelyBack1 in GetRarelyBackImage.
    /// </summary>
    public Sprite GetRarityStar(Rarity rarity) => rarity switch
    {
        Rarity.Rare => star2,
        Rarity.SuperRare => star3,
        Rarity.UltraRare => star4,
        Rarity.Legendary => star5,
        _ => star1,
    };
}
