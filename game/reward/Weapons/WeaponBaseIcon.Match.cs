namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

// Whether a weapon suits the hero: by its attribute, or by what the hero is good at.
public partial class WeaponBaseIcon
{
    [Field] protected Widget attribureMatchSkeleton, typeMatchSkeleton;

    IReadOnlyList<CharacterMagicSkillData>? magicSkillList;
    IReadOnlyList<WeaponSkillData> skillDataList = [];
    CharacterWeaponData? characterWeaponData;

    /// <summary>Whether it may glow at all.</summary>
    public bool IsMatch { get; set; } = true;

    public virtual void Initialize(
        IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData) =>
        (this.magicSkillList, this.skillDataList, this.characterWeaponData) = (magicSkillList, skillDataList, characterWeaponData);

    public virtual void SetAttribureTypeMatch(WeaponData weaponData)
    {
        bool isAttribute = characterWeaponData?.Attribute == weaponData.Attribute, isType = false;
        foreach (var skill in magicSkillList ?? [])
            if (IsTargetMatch(weaponData.WeaponType, skill) && FindSkill(skill) is { } row)
            {
                if (AttributeOf((SkillType)row.SkillTypeId) is not { } wanted)
                    isType = true;
                else
                    isAttribute |= wanted == weaponData.Attribute;
            }
        attribureMatchSkeleton.Object.IsActiveSelf = IsMatch && isAttribute;
        typeMatchSkeleton.Object.IsActiveSelf = IsMatch && isType;
        attribureMatchSkeleton.Color = weaponData.Attribute switch
        {
            Attribute.Fire => ColorDefine.FireMatch,
            Attribute.Tree => ColorDefine.TreeMatch,
            Attribute.Water => ColorDefine.WaterMatch,
            Attribute.Light => ColorDefine.LightMatch,
            Attribute.Dark => ColorDefine.DarkMatch,
            _ => ColorDefine.NoneMatch,
        };
        typeMatchSkeleton.Color = ColorDefine.GetTypeMatchColor(weaponData.Rarity);
    }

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

    WeaponSkillData? FindSkill(CharacterMagicSkillData skill)
    {
        foreach (var row in skillDataList)
            if (row.Id == skill.MagicSkill)
                return row;
        return null;
    }
}
