/*
 * Fills one entry with a trait's title, text, picture and target sign. The row gives name, icon
 * and wording, the hero's entry gives level and target, so the caller must pass two that belong to
 * the same trait.
 */
namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>A trait of a hero: what it does and whom it helps.</summary>
public sealed class MagicSkillView : Component
{
    [Field] Image skillImage, targetImage;
    [Field] Label magicSkillTitleText, magicSkillDetailText;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    /// <param name="entry">Gives the level and whom it helps.</param>
    public void SetData(WeaponSkillData row, CharacterMagicSkillData entry)
    {
        magicSkillTitleText.Text = string.Create(CultureInfo.InvariantCulture, $"{row.SkillName}  Lv. {entry.MagicSkillLevel}");
        magicSkillDetailText.Text = Define.GetMagicSkillDetail(row, entry.MagicSkillLevel, entry.TargetWeapon);
        SetSpriteByPath(row.IconName);
        targetImage.Sprite = MagicSkillTargetSymbolLoader.I.GetTarSymbolImage(entry.TargetWeapon);
    }

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        // Both methods are handed over uncalled: picture decides when to use them. The skeleton
        // may be null.
        picture.Show(iconName, skillImage, loadingSkeleton, resources.LoadMagicSkill, resources.GetMagicSkill);
    }
}
