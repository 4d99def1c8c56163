/*
 * Picks the stars for a rarity; the lowest sprite, rarity1, also serves values without a case of
 * their own.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The stars of the rarities.</summary>
public sealed class StarRaritySprite : Component
{
    [Field] Sprite rarity1, rarity2, rarity3, rarity4, rarity5;

    public Sprite GetSprite(Rarity rare) => rare switch
    {
        Rarity.Rare => rarity2,
        Rarity.SuperRare => rarity3,
        Rarity.UltraRare => rarity4,
        Rarity.Legendary => rarity5,
        _ => rarity1,
    };
}
