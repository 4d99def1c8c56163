/*
 * Wraps one skill record for battle: the properties read through to the record, while the count
 * and the icon belong to this object. The constructor starts loading the icon, and the sprite
 * arrives later through a callback. Managers raise and lower the count as the hero gains and loses
 * the skill, so two objects made from one record count apart.
 */
namespace Tessaron.Battle.Skill;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A skill that players choose in battle.</summary>
public class SpecialSkillData : SkillData
{
    public SpecialSkillData(Data.SpecialSkillData originSpecialSkillData)
    {
        OriginSpecialSkillData = originSpecialSkillData;
        string icon = originSpecialSkillData.IconName;
        // A record with an empty icon name starts no load, and IconSprite stays null.
        if (icon != "")
            BattleUtility.I.LoadSpecialSkillIcon(icon, () => IconSprite = BattleUtility.I.GetAssetBundleSprite(icon));
    }

    public Data.SpecialSkillData OriginSpecialSkillData { get; }

    /// <summary>How often the hero has it now.</summary>
    public int GettingCount { get; set; }

    /// <summary>Null until it is loaded.</summary>
    public Sprite? IconSprite { get; private set; }

    public override string SkillName => OriginSpecialSkillData.SkillName;
    /// <summary>
    /// The text may use the placeholders {0} to {3} for the four values; a higher one makes
    /// string.Format throw. The invariant culture writes 0.5 with a point in every language.
    /// </summary>
    public override string SkillDetail =>
        string.Format(CultureInfo.InvariantCulture, OriginSpecialSkillData.SkillDescript, FirstValue, SecondValue, ThirdValue, FourthValue);

    /// <summary>
    /// The cast isn't checked: an id that the enum doesn't know gives an unnamed value, not an
    /// exception.
    /// </summary>
    public SpecialSkillType SpecialSkillType => (SpecialSkillType)OriginSpecialSkillData.Id;

    /// <summary>One number for all strengths of a skill.</summary>
    public int TypeNumber => OriginSpecialSkillData.Type;

    public float Rate => OriginSpecialSkillData.Rate;
    /// <summary>
    /// BattleSpecialSkillData compares it with the count of the whole type number, so variants
    /// share one limit: with 3, two of one and one of another use it up.
    /// </summary>
    public int AppearanceCountLimit => OriginSpecialSkillData.AppearanceCountLimit;
    public override SkillType SkillType => (SkillType)OriginSpecialSkillData.SkillTypeId;
    public override SkillKind SkillKind => SkillKind.SpecialSkill;
    public override MagicSkillKind MagicSkillKind => OriginSpecialSkillData.SkillKind;
    public override float FirstValue => OriginSpecialSkillData.FirstValue;
    public override float SecondValue => OriginSpecialSkillData.SecondValue;
    public override float ThirdValue => OriginSpecialSkillData.ThirdValue;
    public override float FourthValue => OriginSpecialSkillData.FourthValue;
    public override bool IsUniqueWeapon => OriginSpecialSkillData.IsUnique;
    public override bool IsSword => OriginSpecialSkillData.IsSword;
    public override bool IsLargeSword => OriginSpecialSkillData.IsLargeSword;
    public override bool IsBomb => OriginSpecialSkillData.IsBomb;
    public override bool IsCane => OriginSpecialSkillData.IsCane;
    public override bool IsMagic => OriginSpecialSkillData.IsMagic;
    public override bool IsBow => OriginSpecialSkillData.IsBow;
    public override bool IsSpear => OriginSpecialSkillData.IsSpear;
    public override bool IsBoomerang => OriginSpecialSkillData.IsBoomerang;
    public override bool IsShield => OriginSpecialSkillData.IsShield;
    public override bool IsCharacter => OriginSpecialSkillData.IsOwn;

    /// <summary>Whether it helps whatever the hero carries; shields don't attack.</summary>
    public bool IsAllAttackWeapon => IsUniqueWeapon && IsSword && IsLargeSword && IsBomb && IsCane && IsMagic && IsBow && IsSpear && IsBoomerang;
}
