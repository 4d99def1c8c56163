namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives every screen the stars of the rarities.</summary>
public sealed class StarRaritySpriteLoader : SingletonComponent<StarRaritySpriteLoader>
{
    [Field] StarRaritySprite starRaritySprite;

    public StarRaritySprite Sprite => starRaritySprite;
}
