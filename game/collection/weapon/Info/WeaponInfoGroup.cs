namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Tells what a weapon is: its name, attribute, type and rarity, and its limit breaks. Small panels leave out some of it.</summary>
public class WeaponInfoGroup : Component
{
    const string RarePath = "RareList";

    [Field] Image symbolImage, attrabuteImage;
    [Field] Label nameText;

    // All of these, or none.
    [Field] Image? rareSquare, star;
    [Field] GradationController? gradation;
    [Field] Label? rareFrameText;

    /// <summary>Only seen with limit breaks.</summary>
    [Field] SceneObject? overlimitObj;
    [Field] Label? overlimitText;

    public void SetWeaponData(WeaponData weaponData, UserWeaponData userWeaponData)
    {
        attrabuteImage.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(weaponData.Attribute);
        symbolImage.Sprite = WeaponSymbolLoader.I.GetSymbolImage(weaponData.WeaponType);
        nameText.Text = weaponData.WeaponName;
        if (overlimitObj.IsAlive())
        {
            overlimitObj.IsActiveSelf = userWeaponData.LimitBreak > 0;
            overlimitText!.Text = userWeaponData.LimitBreak.ToString(CultureInfo.InvariantCulture);
        }
        if (rareSquare.IsAlive())
            ShowRarity(weaponData);
    }

    /// <summary>Each evolution adds a plus.</summary>
    void ShowRarity(WeaponData weaponData)
    {
        var (top, bottom, frame) = ColorDefine.GetRarityTextColor(weaponData.Rarity);
        gradation!.SetColor(top, bottom);
        rareFrameText!.Text = Localization.GetText(LocalizeSheet.Define, RarePath, (int)weaponData.Rarity) + new string('+', weaponData.EvolutionCount);
        rareFrameText.OutlineColor = frame;
        rareSquare!.Sprite = TextRaritySpriteLoader.I.GetRarityImage(weaponData.Rarity);
        star!.Sprite = WeaponBehaviourManager.I.GetRarityStar(weaponData.Rarity);
        star.SetNativeSize();
    }
}
