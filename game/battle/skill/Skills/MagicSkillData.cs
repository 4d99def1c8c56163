/*
 * Joins a row of the skill table with a level, a target and an opening level. The four values are
 * worked out from row and level at each read, while the flags that say whom the skill may help
 * come straight from the row. Create looks the row up, builds the skill and asks for its icon; a
 * skill made with the constructor alone keeps a null IconSprite.
 */
namespace Tessaron.Battle.Skill;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>A skill of a weapon or a character.</summary>
public sealed class MagicSkillData(WeaponSkillData weaponSkillData, int level = 1, MagicSkillTarget targetWeapon = MagicSkillTarget.None, int openLevel = 0) : SkillData
{
    public WeaponSkillData WeaponSkillData { get; } = weaponSkillData;
    /// <summary>
    /// The lower bound is applied last, so the level is at least 1 even if the row's MaxLevel is
    /// smaller.
    /// </summary>
    public int Level { get; } = Math.Max(1, Math.Min(level, weaponSkillData.MaxLevel));
    public MagicSkillTarget TargetWeapon { get; } = targetWeapon;

    /// <summary>The weapon's level from which it has the skill.</summary>
    public int OpneLevel { get; } = openLevel;

    /// <summary>Null until it is loaded.</summary>
    public Sprite? IconSprite { get; private set; }

    public override string SkillName => WeaponSkillData.SkillName;

    public override string SkillDetail => Define.GetMagicSkillDetail(WeaponSkillData, Level, TargetWeapon);

    /// <summary>
    /// The row's id is the enum's number, so renumbering either side would turn a skill into
    /// another one.
    /// </summary>
    public MagicSkillType MagicSkillType => (MagicSkillType)WeaponSkillData.Id;
    public override SkillType SkillType => (SkillType)WeaponSkillData.SkillTypeId;
    public override SkillKind SkillKind => SkillKind.MagicSkill;
    public override MagicSkillKind MagicSkillKind => WeaponSkillData.SkillType;
    /// <summary>
    /// Level 1 gives the plain value. With a value of 10 and a rate of 2, level 4 gives 10 + 2 * 3
    /// = 16; the other three values grow the same way.
    /// </summary>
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

    /// <summary>Null for a skill that the tables don't have.</summary>
    public static MagicSkillData? Create(MagicSkillType magicSkillType, int level, MagicSkillTarget targetWeapon, int openLevel = 0)
    {
        if (BattleUtility.I.GetMagicSkillData(magicSkillType) is not { } row)
            return null;
        var skill = new MagicSkillData(row, level, targetWeapon, openLevel);
        // The callback fills in the skill that is returned below, so whoever holds it finds the
        // sprite there once it is loaded.
        BattleUtility.I.LoadMagicSkillIcon(row.IconName, () => skill.IconSprite = BattleUtility.I.GetAssetBundleSprite(row.IconName));
        return skill;
    }

    public static MagicSkillData? Create(SettingsWeaponSkill slot) => Create((MagicSkillType)slot.Id, slot.SkillLevel, slot.TargetWeapon, slot.OpenLevel);
}
