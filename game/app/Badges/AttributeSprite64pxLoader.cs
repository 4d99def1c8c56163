namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives every screen the icons of the attributes.</summary>
public sealed class AttributeSprite64pxLoader : SingletonComponent<AttributeSprite64pxLoader>
{
    [Field] AttributeSprite64px attributeSprite64px;

    public AttributeSprite64px Sprite => attributeSprite64px;
}
