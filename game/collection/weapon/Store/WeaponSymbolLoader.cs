/*
 * Picks one of nine sprites by a switch on the weapon type. A type without an arm gives null, not
 * a substitute, so callers have to cope with having no picture.
 */
namespace Tessaron.Weapon;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The large signs of the weapon types.</summary>
public class WeaponSymbolLoader : SingletonComponent<WeaponSymbolLoader>
{
    /// <summary>
    /// A further type needs a field here and an arm in GetSymbolImage.
    /// </summary>
    [Field] Sprite symbolSword, symbolLargeSword, symbolBomb, symbolCane, symbolMagic, symbolBow, symbolSpear, symbolBoomerang, symbolShield;

    /// <summary>Null for a weapon of no type.</summary>
    public Sprite? GetSymbolImage(WeaponType type) => type switch
    {
        WeaponType.Sword => symbolSword,
        WeaponType.LargeSword => symbolLargeSword,
        WeaponType.Bomb => symbolBomb,
        WeaponType.Cane => symbolCane,
        WeaponType.Magic => symbolMagic,
        WeaponType.Bow => symbolBow,
        WeaponType.Spear => symbolSpear,
        WeaponType.Boomerang => symbolBoomerang,
        WeaponType.Shield => symbolShield,
        _ => null,
    };
}
