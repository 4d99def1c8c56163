/*
 * Picks the icon for an attribute from sprites set on the component; a value without a case of its
 * own, such as an undefined number cast to Attribute, gets nothingIcon.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The icons of the attributes.</summary>
public sealed class AttributeSprite64px : Component
{
    [Field] Sprite nothingIcon, fireIcon, waterIcon, treeIcon, lightIcon, darkIcon;

    public Sprite GetSprite(Attribute attribute) => attribute switch
    {
        Attribute.Fire => fireIcon,
        Attribute.Tree => treeIcon,
        Attribute.Water => waterIcon,
        Attribute.Light => lightIcon,
        Attribute.Dark => darkIcon,
        _ => nothingIcon,
    };
}
