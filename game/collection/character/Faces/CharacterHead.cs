namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero with his name, rarity, attribute and level, at the head of dialogs that tell more.</summary>
public sealed class CharacterHead : Component
{
    [Field] CharaSkeletonGraphicView figure;
    [Field] Label nameText, levelText, limitText;
    [Field] SceneObject limitGroup;
    [Field] Image attributeImage, rarityStarImage;

    // By their enumerations.
    [Field] List<Sprite> attributeSpriteList, rarityStarSpriteList;

    /// <summary>Of the level, without the letters before it.</summary>
    [Field] int levelFontSize = 34;

    public void SetData(CharacterData character, Attribute attribute, int level, int overLimit)
    {
        figure.SetSkeleton(character.ModelName, character.AdjustScale, character.AdjustMix);
        nameText.Text = character.CharacterName;
        attributeImage.Sprite = attributeSpriteList[(int)attribute];
        rarityStarImage.Sprite = rarityStarSpriteList[(int)character.Rarity];
        rarityStarImage.SetNativeSize();
        levelText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 25), $"<size={levelFontSize}>{level}</size>");
        limitGroup.IsActiveSelf = overLimit > 0;
        limitText.Text = string.Create(CultureInfo.InvariantCulture, $"+{overLimit}");
    }
}
