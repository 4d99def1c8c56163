namespace Tessaron.Gacha.CharacterGacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A hero as large as the screen allows, with name, attribute and rarity. The figure is loaded by then.</summary>
public sealed class GachaCharacterViewGroup : Component
{
    [Field] Label nameText, rareFrameText;
    [Field] Image attributeImage;
    [Field] CharaWeaponIcon weaponIcon;
    [Field] CharaSkeletonGraphicView charaSkeleton;

    /// <summary>How large the figure is shown, and so how finely it is loaded.</summary>
    public float Size => charaSkeleton.Size;

    public void SetCharacter(UserCharacterData chara)
    {
        var heroes = CharacterBehaviourManager.I;
        var master = heroes.GetCharaData(chara.Id);
        var weapon = heroes.CharaWeaponDic[master.Id];
        nameText.Text = master.CharacterName;
        rareFrameText.ShowRarity(master.Rarity);
        attributeImage.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(weapon.Attribute);
        weaponIcon.SetWeapon(weapon);
        charaSkeleton.SetSkeleton(Director.I.Resource.GetCharacter(master.ModelName, Size), 1, 0);
    }
}
