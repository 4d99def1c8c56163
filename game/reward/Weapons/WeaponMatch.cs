/*
 * Decides whether a weapon's attribute glow and type glow are lit for one hero. Show starts from
 * the hero's own attribute, then walks the hero's magic skills: IsTargetMatch filters them by
 * weapon type, and FindSkill turns a skill into its row of the weapon skill table. AttributeOf
 * then sorts the row: an attribute skill can light the attribute glow, another kind lights the
 * type glow.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Tells which weapons suit a hero: by their attribute, or because the hero is good with their type.</summary>
public sealed class WeaponMatch(
    IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData)
{
    /// <summary>Lights the glows that the weapon deserves, in their colours.</summary>
    public void Show(WeaponData weaponData, Widget attributeGlow, Widget typeGlow)
    {
        bool isAttribute = characterWeaponData.Attribute == weaponData.Attribute, isType = false;
        foreach (var skill in magicSkillList)
            if (IsTargetMatch(weaponData.WeaponType, skill) && FindSkill(skill) is { } row)
            {
                // A Fire weapon with a matching FireAttributeUp skill lights the attribute glow
                // even for a Water hero; the |= below keeps a later skill for another attribute
                // from putting it out.
                if (AttributeOf((SkillType)row.SkillTypeId) is not { } wanted)
                    isType = true;
                else
                    isAttribute |= wanted == weaponData.Attribute;
            }
        attributeGlow.Object.IsActiveSelf = isAttribute;
        typeGlow.Object.IsActiveSelf = isType;
        attributeGlow.Color = weaponData.Attribute switch
        {
            Attribute.Fire => ColorDefine.FireMatch,
            Attribute.Tree => ColorDefine.TreeMatch,
            Attribute.Water => ColorDefine.WaterMatch,
            Attribute.Light => ColorDefine.LightMatch,
            Attribute.Dark => ColorDefine.DarkMatch,
            _ => ColorDefine.NoneMatch,
        };
        typeGlow.Color = ColorDefine.GetTypeMatchColor(weaponData.Rarity);
    }

    /// <summary>
    /// Both the skill's target and the flag in its row must allow the type; a skill without a row
    /// matches nothing, not even when its target is All.
    /// </summary>
    public bool IsTargetMatch(WeaponType type, CharacterMagicSkillData characterMagicSkillData) =>
        (characterMagicSkillData.TargetWeapon == MagicSkillTarget.All || characterMagicSkillData.TargetWeapon == GetSkillTarget(type))
        && FindSkill(characterMagicSkillData) is { } row && type switch
        {
            WeaponType.Sword => row.IsSword,
            WeaponType.LargeSword => row.IsLargeSword,
            WeaponType.Bomb => row.IsBomb,
            WeaponType.Cane => row.IsCane,
            WeaponType.Magic => row.IsMagic,
            WeaponType.Bow => row.IsBow,
            WeaponType.Spear => row.IsSpear,
            WeaponType.Boomerang => row.IsBoomerang,
            WeaponType.Shield => row.IsShield,
            _ => false,
        };

    /// <summary>
    /// Carries the distance from Sword over to the other enum, so both must list the types in the
    /// same order: the type two after Sword becomes the target two after Sword. A type outside the
    /// range gives None.
    /// </summary>
    public static MagicSkillTarget GetSkillTarget(WeaponType type) =>
        type is >= WeaponType.Sword and <= WeaponType.Shield ? MagicSkillTarget.Sword + (type - WeaponType.Sword) : MagicSkillTarget.None;

    /// <summary>Of the skills that make weapons of one attribute stronger; null for all others.</summary>
    static Attribute? AttributeOf(SkillType skillType) => skillType switch
    {
        SkillType.FireAttributeUp => Attribute.Fire,
        SkillType.WaterAttributeUp => Attribute.Water,
        SkillType.TreeAttributeUp => Attribute.Tree,
        SkillType.LightAttributeUp => Attribute.Light,
        SkillType.DarkAttributeUp => Attribute.Dark,
        SkillType.NoneAttributeUp => Attribute.None,
        _ => null,
    };

    /// <summary>
    /// The first row with the id wins; null when the table has none, which callers treat as no
    /// match.
    /// </summary>
    WeaponSkillData? FindSkill(CharacterMagicSkillData skill)
    {
        foreach (var row in skillDataList)
            if (row.Id == skill.MagicSkill)
                return row;
        return null;
    }
}
