namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A thing that shines if it is rare.</summary>
public sealed class RarePickUpItemIcon : Component
{
    /// <summary>Of the light round a thing that comes alone.</summary>
    public static float PickUpScale = 1.2f;

    [Field] CommonItemIcon itemIcon;
    [Field] SceneObject rareImage;

    public CommonItemIcon ItemIcon => itemIcon;

    public void SetRarePickUpActive(Rarity rare) => SetRarePickUpActive(rare > Rarity.Rare);

    public void SetRarePickUpActive(bool isActive) => rareImage.IsActiveSelf = isActive;

    /// <param name="count">Of the things on the page.</param>
    public void SetPickUpScale(int count) => rareImage.LocalScale = new Vector2(count == 1 ? PickUpScale : 1);
}
