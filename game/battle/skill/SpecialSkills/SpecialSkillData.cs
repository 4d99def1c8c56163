namespace Tessaron.Battle.Skill;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>A skill that the player chose in battle.</summary>
// To come: its icon and how often it was chosen.
public class SpecialSkillData(Data.SpecialSkillData originSpecialSkillData) : SkillData
{
    public Data.SpecialSkillData OriginSpecialSkillData { get; } = originSpecialSkillData;
    public int GettingCount { get; set; }

    public override string SkillName => OriginSpecialSkillData.SkillName;
    public override string SkillDetail =>
        string.Format(CultureInfo.InvariantCulture, OriginSpecialSkillData.SkillDescript, FirstValue, SecondValue, ThirdValue, FourthValue);

    public SpecialSkillType SpecialSkillType => (SpecialSkillType)OriginSpecialSkillData.Id;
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
}
