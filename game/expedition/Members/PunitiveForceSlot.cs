namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Engine;

/// <summary>The face of a member, with marks for those who are away already or wanted elsewhere.</summary>
public class PunitiveForceSlot : CharacterIconWithFrame
{
    [Field] SceneObject sortieing, inDeck;

    /// <returns>Whether the player has this hero; otherwise there is nothing to see.</returns>
    public virtual bool SetData(int id, bool isSortieing, bool isInDeck)
    {
        var heroes = CharacterBehaviourManager.I;
        Object.IsActiveSelf = heroes.CheckCharaIsHave(id);
        if (!Object.IsActiveSelf)
            return false;
        var master = heroes.GetCharaData(id);
        SetSpriteByPath(master.IconName);
        SetFrame(master.Rarity);
        CharaImage.Material = isSortieing ? WidgetMaterial.Gray : null;
        sortieing.IsActiveSelf = isSortieing;
        inDeck.IsActiveSelf = isInDeck;
        return true;
    }
}
