namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Tells in short what a weapon is and can do.</summary>
public sealed class WeaponDetailSimpleDialog : CommonDialogNoneBackKey
{
    const int LevelFontSize = 20;

    // By rarity and by the other enumerations.
    [Field] List<Sprite> rarityBackSpriteList, rarityStarSpriteList, weaponSymbolSpriteList, attrabuteSpriteList;

    [Field] Label weaponText, rarityNameText, levelText, limitText;
    [Field] Image rarityBackImage, rarityStarImage, weaponSymbol, weaponAttrabuteIcon;
    [Field] SceneObject limitBadge, skills;

    // The first one of each is the pattern for all others.
    [Field] List<ParameterContent> weaponParameterList;
    [Field] List<Image> weaponSkillImageList;

    public PlayerWeaponData? PlayerWeaponData { get; private set; }

    public void OpenDialog(PlayerWeaponData playerWeaponData)
    {
        SetStatus(playerWeaponData);
        OpenDialog();
    }

    public void ReOpenDialog(PlayerWeaponData playerWeaponData)
    {
        SetStatus(playerWeaponData);
        ReOpenDialog();
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        PlayerWeaponData = null;
    }

    void SetStatus(PlayerWeaponData weapon)
    {
        PlayerWeaponData = weapon;
        if (weapon.WeaponType is > WeaponType.None and <= WeaponType.Shield)
            weaponSymbol.Sprite = weaponSymbolSpriteList[weapon.WeaponType - WeaponType.Sword];
        weaponAttrabuteIcon.Sprite = attrabuteSpriteList[(int)weapon.Attribute];
        weaponText.Text = weapon.Name;
        ShowRarity(weapon);
        limitBadge.IsActiveSelf = weapon.LimitBreak > 0;
        limitText.Text = weapon.LimitBreak.ToString(CultureInfo.InvariantCulture);
        levelText.Text = string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 25), $"<size={LevelFontSize}>{weapon.Level}</size>");
        ShowParameters(Define.GetDisplayWeaponParameterList(weapon.WeaponData, weapon.Level, weapon.LimitBreak, 0));
        ShowSkills(weapon);
    }

    /// <summary>Each evolution adds a plus.</summary>
    void ShowRarity(PlayerWeaponData weapon)
    {
        var (top, bottom, frame) = ColorDefine.GetRarityTextColor(weapon.Rarity);
        rarityNameText.Text = Localization.GetText(LocalizeSheet.Define, "RareList", (int)weapon.Rarity) + new string('+', weapon.WeaponData.EvolutionCount);
        (rarityNameText.Color, rarityNameText.LowerColor, rarityNameText.OutlineColor) = (top, bottom, frame);
        rarityBackImage.Sprite = rarityBackSpriteList[(int)weapon.Rarity];
        rarityStarImage.Sprite = rarityStarSpriteList[(int)weapon.Rarity];
        rarityStarImage.SetNativeSize();
    }

    void ShowParameters(List<(string Name, string Value)> parameters)
    {
        Grow(weaponParameterList, parameters.Count);
        for (int i = 0; i < weaponParameterList.Count; i++)
            if (i < parameters.Count)
                weaponParameterList[i].SetParameter(parameters[i].Name, parameters[i].Value);
            else
                weaponParameterList[i].Object.IsActiveSelf = false;
    }

    void ShowSkills(PlayerWeaponData weapon)
    {
        int count = weapon.MagicSkillDataList.Count;
        skills.IsActiveSelf = count > 0;
        Grow(weaponSkillImageList, count);
        for (int i = 0; i < weaponSkillImageList.Count; i++)
        {
            weaponSkillImageList[i].Object.IsActiveSelf = i < count;
            if (i < count)
                weaponSkillImageList[i].Sprite = weapon.MagicSkillDataList[i].IconSprite;
        }
    }

    static void Grow<T>(List<T> list, int count) where T : Component
    {
        while (list.Count < count)
            list.Add(list[0].Object.Copy(list[0].Object.Parent).Get<T>()!);
    }
}
