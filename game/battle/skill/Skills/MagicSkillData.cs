namespace Tessaron.Battle.Skill;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A skill of a weapon or a character.</summary>
// To come: its level, its texts and its icon.
public sealed class MagicSkillData(WeaponSkillData weaponSkillData) : SkillData
{
    public WeaponSkillData WeaponSkillData { get; } = weaponSkillData;

    /// <summary>The weapon's level from which it has the skill.</summary>
    public int OpneLevel { get; private set; }

    public MagicSkillTarget TargetWeapon { get; private set; }
    public int Level { get; private set; } = 1;
    public Sprite? IconSprite { get; private set; }

    public MagicSkillType MagicSkillType => (MagicSkillType)WeaponSkillData.Id;
    public override SkillType SkillType => (SkillType)WeaponSkillData.SkillTypeId;
    public override SkillKind SkillKind => SkillKind.MagicSkill;
    public override MagicSkillKind MagicSkillKind => WeaponSkillData.SkillType;
    public override float FirstValue => WeaponSkillData.Value + WeaponSkillData.Rate * (Level - 1);
    public override float SecondValue => WeaponSkillData.SecondValue + WeaponSkillData.SecondRate * (Level - 1);
    public override float ThirdValue => WeaponSkillData.ThirdValue + WeaponSkillData.ThirdRate * (Level - 1);
    public override float FourthValue => WeaponSkillData.FourthValue + WeaponSkillData.FourthRate * (Level - 1);
    public override bool IsUniqueWeapon => WeaponSkillData.IsUnique;
    public override bool IsSword => WeaponSkillData.IsSword;
    public override bool IsLargeSword => WeaponSkillData.IsLargeSword;
    public override bool IsBomb => WeaponSkillData.IsBomb;
    public override bool IsCane => WeaponSkillData.IsCane;
    public override bool IsMagic => WeaponSkillData.IsMagic;
    public override bool IsBow => WeaponSkillData.IsBow;
    public override bool IsSpear => WeaponSkillData.IsSpear;
    public override bool IsBoomerang => WeaponSkillData.IsBoomerang;
    public override bool IsShield => WeaponSkillData.IsShield;
    public override bool IsCharacter => WeaponSkillData.IsOwn;
}
