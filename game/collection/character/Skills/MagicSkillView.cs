namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A trait of a hero: what it does and whom it helps.</summary>
public sealed class MagicSkillView : Component
{
    const string SkillTarPath = "MagicSkillTargetList", TargetFormat = "<color=#1F7A5A>{0}</color>";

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
            CultureInfo.InvariantCulture, row.SkillDescript, target, Number(row.Value, row.Rate), Number(row.SecondValue, row.SecondRate),
            Number(row.ThirdValue, row.ThirdRate), Number(row.FourthValue, row.FourthRate));
        SetSpriteByPath(row.IconName);
        targetImage.Sprite = MagicSkillTargetSymbolLoader.I.GetTarSymbolImage(entry.TargetWeapon);

        // 0.3 three times isn't quite 0.9.
        float Number(float value, float rate) => MathF.Round(value + rate * further, 4);
    }

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        picture.Show(iconName, skillImage, loadingSkeleton, resources.LoadMagicSkill, resources.GetMagicSkill);
    }
}
