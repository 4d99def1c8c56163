namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

static class RarityText
{
    /// <summary>The name of a rarity in its colours, with a plus for each evolution.</summary>
    public static void ShowRarity(this Label label, Rarity rarity, int evolutionCount = 0)
    {
        var (top, bottom, frame) = ColorDefine.GetRarityTextColor(rarity);
        label.Text = Localization.GetText(LocalizeSheet.Define, "RareList", (int)rarity) + new string('+', evolutionCount);
        (label.Color, label.LowerColor, label.OutlineColor) = (top, bottom, frame);
    }
}
