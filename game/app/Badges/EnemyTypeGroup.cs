/*
 * Shows a foe's two types and its attribute, given as plain numbers. The numbers choose the icons
 * through the shared sprite loaders and serve as indexes into the localized lists, so both must
 * keep the same numbering.
 */
namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a foe is made of, in pictures and words.</summary>
public sealed class EnemyTypeGroup : Component
{
    const string AttributeListPath = "AttributeList", TypeListPath = "TypeList";

    [Field] Image typeIcon1, typeIcon2, attributeIcon;
    [Field] Label? attributeText, typeText;

    public void SetView(int type1, int type2, int attrabute)
    {
        typeIcon1.Sprite = EnemyTypeSpriteLoader.I.GetEnemyTypeImage(type1);
        typeIcon2.Sprite = EnemyTypeSpriteLoader.I.GetEnemyTypeImage(type2);
        attributeIcon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite((Attribute)attrabute);
        // The texts are optional; a layout without them shows just the icons.
        if (attributeText.IsAlive())
            attributeText.Text = Localization.GetText(LocalizeSheet.Define, AttributeListPath, attrabute);
        // Entry 30 is used as a pattern, filled with the names of both types in order.
        if (typeText.IsAlive())
            typeText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 30), TypeName(type1), TypeName(type2));
    }

    static string TypeName(int type) => Localization.GetText(LocalizeSheet.Define, TypeListPath, type);
}
