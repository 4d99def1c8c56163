/*
 * Hands a skill's icon name to one LatePicture, kept for the life of the icon, with the image, the
 * optional skeleton and the resource methods for loading and getting the picture.
 */
namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The picture of a weapon's or hero's skill.</summary>
public class MagicSkillIcon : Component
{
    [Field] Image skillImage;
    [Field] SceneObject obj;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        picture.Show(iconName, skillImage, loadingSkeleton, resources.LoadMagicSkill, resources.GetMagicSkill);
    }
}
