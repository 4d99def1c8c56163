/*
 * Describes one row of the built-in table of weapon and character skills, filled from short JSON
 * keys. A row carries up to four values that grow with the skill's level, flags for what it works
 * on, and its texts. It holds data only, so whoever reads it combines values, rates and level.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A skill of weapons and characters.</summary>
[Table(MasterKind.MagicSkill, IsBuiltIn = true)]
public sealed class WeaponSkillData : MasterDataBase
{
    [JsonKey("a"), Named<MagicSkillType>] public int Id;
    /// <summary>
    /// When the skill works; the stacking type is SkillTypeId, despite the similar name.
    /// </summary>
    [JsonKey("b")] public MagicSkillKind SkillType;
    [JsonKey("c")] public int MaxLevel;

    /// <summary>At level 1; each further level adds the rate. The same holds for the other values.</summary>
    [JsonKey("f")] public float Value;

    /// <summary>
    /// Added once for each level above 1: with Value 10 and Rate 2, level 5 gives 10 + 4 × 2 = 18.
    /// </summary>
    [JsonKey("g")] public float Rate;

    /// <summary>The value is a percentage.</summary>
    [JsonKey("h"), Flag] public bool IsPercent;

    [JsonKey("i"), Asset(Define.ResourceLoad.MagicSkillPath)] public string IconName = "";
    [JsonKey("j")] public float SecondValue;
    [JsonKey("k")] public float SecondRate;
    [JsonKey("l"), Flag] public bool IsSecondPercent;
    [JsonKey("m")] public float ThirdValue;
    [JsonKey("n")] public float ThirdRate;
    [JsonKey("o"), Flag] public bool IsThirdPercent;
    /// <summary>
    /// Leads to the SkillTypeData row whose StackCount limits how many skills of this type count
    /// together.
    /// </summary>
    [JsonKey("p"), RowOf<SkillTypeData>] public int SkillTypeId;
    [JsonKey("q")] public float FourthValue;
    [JsonKey("r")] public float FourthRate;
    [JsonKey("s"), Flag] public bool IsFourthPercent;
    [JsonKey("aa"), Flag] public bool IsUnique;
    [JsonKey("bb"), Flag] public bool IsSword;
    [JsonKey("cc"), Flag] public bool IsLargeSword;
    [JsonKey("dd"), Flag] public bool IsBomb;
    [JsonKey("ee"), Flag] public bool IsCane;
    [JsonKey("ff"), Flag] public bool IsMagic;
    [JsonKey("gg"), Flag] public bool IsBow;
    [JsonKey("hh"), Flag] public bool IsSpear;
    [JsonKey("ii"), Flag] public bool IsBoomerang;
    /// <summary>
    /// SpecialSkillData has no such flag and uses "jj" for IsShield, so from here on the flag keys
    /// of the two tables differ by one letter pair.
    /// </summary>
    [JsonKey("jj"), Flag] public bool IsAll;
    [JsonKey("kk"), Flag] public bool IsShield;

    /// <summary>Works on the character itself.</summary>
    [JsonKey("ll"), Flag] public bool IsOwn;

    [JsonKey("ma", "mb", "mc", "md", "me")] public LocalText SkillName = new();
    [JsonKey("na", "nb", "nc", "nd", "ne")] public LocalText SkillDescript = new();
}
