namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The picture of a weapon's or hero's skill.</summary>
public class MagicSkillIcon : Component
{
    [Field] Image skillImage;
    [Field] SceneObject obj;

    /// <summary>Seen until the picture is there.</summary>
    [Field] SceneObject loadingSkeleton;

    /// <summary>What is wanted now; a picture that comes late for another skill isn't shown.</summary>
    string wantedName = "";

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public void SetSpriteByPath(string iconName)
    {
        ShowLoading(true);
        if (iconName == "")
            return;
        wantedName = iconName;
        Director.I.Resource.LoadMagicSkill(iconName, Arrive);

        void Arrive()
        {
            if (!skillImage.IsAlive() || iconName != wantedName)
                return;
            skillImage.Sprite = Director.I.Resource.GetMagicSkill(iconName, new Vector2(0.5f));
            ShowLoading(false);
        }
    }

    void ShowLoading(bool isLoading)
    {
        loadingSkeleton.IsActiveSelf = isLoading;
        skillImage.Object.IsActiveSelf = !isLoading;
    }
}
