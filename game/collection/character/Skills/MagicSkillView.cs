namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A trait of a hero: what it does and whom it helps.</summary>
public sealed class MagicSkillView : Component
{
    const string SkillTarPath = "MagicSkillTargetList", TargetFormat = "<color=#00ff00>{0}</color>";

    [Field] Image skillImage, targetImage;
    [Field] Label magicSkillTitleText, magicSkillDetailText;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    /// <param name="entry">Gives the level and whom it helps.</param>
    public void SetData(WeaponSkillData row, CharacterMagicSkillData entry)
    {
        int further = entry.MagicSkillLevel - 1;
        string target = string.Format(CultureInfo.InvariantCulture, TargetFormat, Localization.GetText(LocalizeSheet.Define, SkillTarPath, (int)entry.TargetWeapon));
        magicSkillTitleText.Text = string.Create(CultureInfo.InvariantCulture, $"{row.SkillName}  Lv. {entry.MagicSkillLevel}");
        magicSkillDetailText.Text = string.Format(
            CultureInfo.InvariantCulture, row.SkillDescript, target, row.Value + row.Rate * further, row.SecondValue + row.SecondRate * further,
            row.ThirdValue + row.ThirdRate * further, row.FourthValue + row.FourthRate * further);
        SetSpriteByPath(row.IconName);
        targetImage.Sprite = MagicSkillTargetSymbolLoader.I.GetTarSymbolImage(entry.TargetWeapon);
    }

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        picture.Show(iconName, skillImage, loadingSkeleton, resources.LoadMagicSkill, resources.GetMagicSkill);
    }
}
