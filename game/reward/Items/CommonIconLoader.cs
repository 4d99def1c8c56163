/*
 * Hands out the shared icons for gold, gems and experience, and picks a frame by the type and
 * rarity of a thing. GetFrame chooses by type, then one of three methods chooses by rarity:
 * squares for items, rectangles for weapons, circles for characters. The sprites come from the
 * fields, and nothing here changes them.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The pictures that all icons of things share.</summary>
public sealed class CommonIconLoader : SingletonComponent<CommonIconLoader>
{
    [Field] Sprite goldIcon, gemIcon, expIcon;
    [Field] Sprite squareFrame1, squareFrame2, squareFrame3, squareFrame4, squareFrame5;
    [Field] Sprite rectangleFrame1, rectangleFrame2, rectangleFrame3, rectangleFrame4, rectangleFrame5;
    [Field] Sprite circleFrame1, circleFrame2, circleFrame3, circleFrame4;

    public Sprite GoldIcon => goldIcon;
    public Sprite GemIcon => gemIcon;
    public Sprite ExpIcon => expIcon;
    public Sprite SquareFrame1 => squareFrame1;
    public Sprite SquareFrame2 => squareFrame2;
    public Sprite SquareFrame3 => squareFrame3;
    public Sprite SquareFrame4 => squareFrame4;
    public Sprite SquareFrame5 => squareFrame5;
    public Sprite RectangleFrame1 => rectangleFrame1;
    public Sprite RectangleFrame2 => rectangleFrame2;
    public Sprite RectangleFrame3 => rectangleFrame3;
    public Sprite RectangleFrame4 => rectangleFrame4;
    public Sprite RectangleFrame5 => rectangleFrame5;
    public Sprite CircleFrame1 => circleFrame1;
    public Sprite CircleFrame2 => circleFrame2;
    public Sprite CircleFrame3 => circleFrame3;
    public Sprite CircleFrame4 => circleFrame4;

    /// <summary>
    /// Money, gems and experience get squareFrame1, whatever rarity is passed. Types not named here
    /// count as items.
    /// </summary>
    public Sprite GetFrame(ItemType type, Rarity rare) => type switch
    {
        ItemType.Money or ItemType.Gem or ItemType.Experience => squareFrame1,
        ItemType.Weapon => GetWeaponFrame(rare),
        ItemType.Character => GetCharacterFrame(rare),
        _ => GetItemFrame(rare),
    };

    /// <summary>
    /// Rarities not named end in squareFrame1, so no value is without a frame.
    /// </summary>
    public Sprite GetItemFrame(Rarity rare) => rare switch
    {
        Rarity.Rare => squareFrame2,
        Rarity.SuperRare => squareFrame3,
        Rarity.UltraRare => squareFrame4,
        Rarity.Legendary => squareFrame5,
        _ => squareFrame1,
    };

    public Sprite GetWeaponFrame(Rarity rare) => rare switch
    {
        Rarity.Rare => rectangleFrame2,
        Rarity.SuperRare => rectangleFrame3,
        Rarity.UltraRare => rectangleFrame4,
        Rarity.Legendary => rectangleFrame5,
        _ => rectangleFrame1,
    };

    /// <summary>
    /// There are only four circles, so Rare falls to circleFrame1: a Rare weapon has
    /// rectangleFrame2, a Rare character circleFrame1. From SuperRare on, the circle's number is
    /// one less than the rectangle's.
    /// </summary>
    public Sprite GetCharacterFrame(Rarity rare) => rare switch
    {
        Rarity.SuperRare => circleFrame2,
        Rarity.UltraRare => circleFrame3,
        Rarity.Legendary => circleFrame4,
        _ => circleFrame1,
    };
}
