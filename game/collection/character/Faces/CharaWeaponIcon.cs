/*
 * Shows a weapon's picture by handing LatePicture the icon's name, the optional loading object and
 * the ways to load and to fetch the icon.
 */
namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a hero throws.</summary>
public sealed class CharaWeaponIcon : Component
{
    [Field] Image weapon;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    public void SetWeapon(CharacterWeaponData data)
    {
        var resources = Director.I.Resource;
        picture.Show(data.IconName, weapon, loadingSkeleton, resources.LoadIconWeapon, resources.GetIconWeapon);
    }
}
