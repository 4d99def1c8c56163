/*
 * Picks the plate for a rarity, which TextRarityGroup lays under the name; values without a case
 * of their own get rarity1.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The plates on which the names of the rarities stand.</summary>
public sealed class TextRaritySpriteLoader : SingletonComponent<TextRaritySpriteLoader>
{
    [Field] Sprite rarity1, rarity2, rarity3, rarity4, rarity5;

    public Sprite GetRarityImage(Rarity rare) => rare switch
    {
        Rarity.Rare => rarity2,
        Rarity.SuperRare => rarity3,
        Rarity.UltraRare => rarity4,
        Rarity.Legendary => rarity5,
        _ => rarity1,
    };
}
