/*
 * Turns the stage of a league into icons and localized words for one panel. Show takes the
 * attribute and both enemy types from the stage data, asks the shared sprite loaders for pictures,
 * and gets each word from one of the two NameOf overloads. Nothing is kept between calls, so every
 * call replaces the whole panel.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Which foes a league has: their attribute and what they are made of.</summary>
public sealed class LeagueFoes : Component
{
    [Field] Image attributeIcon, firstTypeIcon, secondTypeIcon;
    [Field] Label attributeText, typeText;
    [Field] Sprite randomAttributeSprite;

    public void Show(PvpStageNameData stage)
    {
        // Only values from None to Dark are looked up by attribute; any other value gets the
        // random sprite.
        attributeIcon.Sprite = stage.EnemyAttribute is >= Attribute.None and <= Attribute.Dark
            ? AttributeSprite64pxLoader.I.Sprite.GetSprite(stage.EnemyAttribute)
            : randomAttributeSprite;
        attributeText.Text = NameOf(stage.EnemyAttribute);
        firstTypeIcon.Sprite = EnemyTypeSpriteLoader.I.GetEnemyTypeImage((int)stage.FirstEnemyType);
        secondTypeIcon.Sprite = EnemyTypeSpriteLoader.I.GetEnemyTypeImage((int)stage.SecondEnemyType);
        // The localized term is a format string that joins both type names, first type first.
        typeText.Text = string.Format(Localization.GetText(LocalizeSheet.Common, "CommonList", 30), NameOf(stage.FirstEnemyType), NameOf(stage.SecondEnemyType));
    }

    /// <summary>Outside English, the lone sign of an attribute needs a word that explains it.</summary>
    static string NameOf(Attribute attribute) => Localization.GetText(
        LocalizeSheet.Define,
        attribute is >= Attribute.None and <= Attribute.Dark && DataStore.User.GetLocalize() != LocalizeType.English ? "AttributeTypeList" : "AttributeList", (int)attribute);

    static string NameOf(Type type) => Localization.GetText(LocalizeSheet.Define, "TypeList", (int)type);
}
