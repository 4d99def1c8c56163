/*
 * Writes a rarity's localized name over its plate, with the colours taken from ColorDefine.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The name of a rarity in its colours.</summary>
public sealed class TextRarityGroup : Component
{
    const string RarePath = "RareList";

    [Field] Image rareImage;
    [Field] GradationController gradation;
    [Field] Label rareFrameText;

    public void SetRare(Rarity rare)
    {
        // The upper and lower colours go to the gradation, the third to the outline of the text.
        var (top, bottom, frame) = ColorDefine.GetRarityTextColor(rare);
        gradation.SetColor(top, bottom);
        // The rarity's number is the index into the list.
        rareFrameText.Text = Localization.GetText(LocalizeSheet.Define, RarePath, (int)rare);
        rareFrameText.OutlineColor = frame;
        rareImage.Sprite = TextRaritySpriteLoader.I.GetRarityImage(rare);
    }
}
