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

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        picture.Show(iconName, charaImage, loadingSkeleton, resources.LoadIconCharacter, resources.GetIconCharacter);
    }
}
