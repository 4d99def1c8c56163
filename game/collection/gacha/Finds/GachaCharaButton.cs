namespace Tessaron.Gacha.CharacterGacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A hero who was found; a tap shows what the hero can become.</summary>
public sealed class GachaCharaButton : CommonScrollButton
{
    [Field] Image charaImage, star, frame;
    [Field] SceneObject loadingSkeleton, newImage;

    /// <summary>What a twin became for whom there is no use any more.</summary>
    [Field] CommonItemIcon changeItemIcon;

    readonly LatePicture picture = new();

    /// <param name="over">The twin that became something else; a count of 0 for none.</param>
    public void SetCharaData(UserCharacterData chara, (int Count, Rarity Rarity) over)
    {
        var heroes = CharacterBehaviourManager.I;
        var master = heroes.GetCharaData(chara.Id);
        var resources = Director.I.Resource;
        picture.Show(master.IconName, charaImage, loadingSkeleton, resources.LoadIconCharacter, resources.GetIconCharacter);
        newImage.IsActiveSelf = CharacterGachaManager.I.CheckCharaIsNew(master.Id);
        frame.Sprite = heroes.GetRarelyFrameImage(master.Rarity);
        star.Sprite = StarRaritySpriteLoader.I.Sprite.GetSprite(master.Rarity);
        star.SetNativeSize();
        changeItemIcon.SetActive(over.Count > 0);
        if (over.Count > 0)
            CharacterOneByOneResultDialog.ShowChange(changeItemIcon, over);
        SetClick(() => heroes.OnOpenDetails(master, CharacterGachaManager.I.UpdatePageView));
    }
}
