/*
 * Shows one trait at a given level: a symbol for its target, name with level, explanation and
 * picture. TraitRows calls SetData for each row, and the picture is left to LatePicture, which
 * gets both the loading and the fetching method.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>A trait in a row: what it does and whom it helps.</summary>
public sealed class MagicSkillContent : Component
{
    /// <summary>Whom it helps: own throws, the nine types of weapons, all of these, the hero.</summary>
    [Field] List<Sprite> symbols;

    [Field] Image skillImage, targetImage;
    [Field] Label nameText, detailText;
    [Field] SceneObject? loadingSkeleton;

    readonly LatePicture picture = new();

    public void SetData(int level, MagicSkillTarget target, WeaponSkillData weaponSkillData, bool isResources)
    {
        // The list must follow the order of the enumeration from CharacterWeapon to Shield and end
        // with the symbols for all and for the hero. With twelve symbols, All takes index 10, Own
        // and Only 11; an unlisted target gets the sword's.
        targetImage.Sprite = symbols[target switch
        {
            >= MagicSkillTarget.CharacterWeapon and <= MagicSkillTarget.Shield => target - MagicSkillTarget.CharacterWeapon,
            MagicSkillTarget.All => symbols.Count - 2,
            MagicSkillTarget.Own or MagicSkillTarget.Only => symbols.Count - 1,
            _ => MagicSkillTarget.Sword - MagicSkillTarget.CharacterWeapon,
        }];
        string levelText = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 25), level);
        nameText.Text = $"{weaponSkillData.SkillName} {levelText}";
        detailText.Text = Define.GetMagicSkillDetail(weaponSkillData, level, target);
        var resources = Director.I.Resource;
        picture.Show(weaponSkillData.IconName, skillImage, loadingSkeleton, resources.LoadMagicSkill, resources.GetMagicSkill, isResources);
    }
}
