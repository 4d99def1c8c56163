/*
 * Shows a hero's face by its icon name, which LatePicture gets together with the ways to load and
 * to fetch it.
 */
namespace Tessaron.Character;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The face of a hero.</summary>
public class CharacterIcon : Component
{
    [Field] Image charaImage;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    public Image CharaImage => charaImage;

    /// <summary>Other colours for its faces.</summary>
    [Derived] public Dye? Dye { get; set; }

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        // Dye is read when the face is fetched, not when it is asked for; a missing face stays
        // null.
        picture.Show(iconName, charaImage, loadingSkeleton, resources.LoadIconCharacter, (name, pivot, isTutorial) => resources.GetIconCharacter(name, pivot, isTutorial)?.In(Dye));
    }
}
