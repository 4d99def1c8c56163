namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A skill that the player may choose when the level rises in battle.</summary>
[Table(MasterKind.SpecialSkill, IsBuiltIn = true)]
public sealed class SpecialSkillData : MasterDataBase
{
    [JsonKey("a"), Named<SpecialSkillType>] public int Id;

    /// <summary>One number for all strengths of a skill; 100000 for skills that stand apart.</summary>
    [JsonKey("b")] public int Type;

    /// <summary>How often skills of this type number are offered; the first row of a number decides.</summary>
    [JsonKey("c")] public float Rate;

    /// <summary>Offered from this world on.</summary>
    [JsonKey("d")] public int OpenWorld;

    [JsonKey("e")] public float FirstValue;
    [JsonKey("f")] public float SecondValue;
    [JsonKey("g")] public float ThirdValue;
    [JsonKey("h"), Asset(Define.ResourceLoad.SpecialSkillPath)] public string IconName = "";
    [JsonKey("i")] public MagicSkillKind SkillKind;
    [JsonKey("j"), RowOf<SkillTypeData>] public int SkillTypeId;
    [JsonKey("k")] public float FourthValue;

    /// <summary>Offered until it has been taken so often.</summary>
    [JsonKey("l")] public int AppearanceCountLimit;

    [JsonKey("aa"), Flag] public bool IsUnique;
    [JsonKey("bb"), Flag] public bool IsSword;
    [JsonKey("cc"), Flag] public bool IsLargeSword;
    [JsonKey("dd"), Flag] public bool IsBomb;
    [JsonKey("ee"), Flag] public bool IsCane;
    [JsonKey("ff"), Flag] public bool IsMagic;
    [JsonKey("gg"), Flag] public bool IsBow;
    [JsonKey("hh"), Flag] public bool IsSpear;
    [JsonKey("ii"), Flag] public bool IsBoomerang;
    [JsonKey("jj"), Flag] public bool IsShield;

    /// <summary>Works on the character itself.</summary>
    [JsonKey("kk"), Flag] public bool IsOwn;

    [JsonKey("la", "lb", "lc", "ld", "le")] public LocalText SkillName = new();

    /// <summary>{0} to {3} are the four values.</summary>
    [JsonKey("ma", "mb", "mc", "md", "me")] public LocalText SkillDescript = new();
}

/// <summary>A skill of weapons and characters.</summary>
[Table(MasterKind.MagicSkill, IsBuiltIn = true)]
public sealed class WeaponSkillData : MasterDataBase
{
    [JsonKey("a"), Named<MagicSkillType>] public int Id;
    [JsonKey("b")] public MagicSkillKind SkillType;
    [JsonKey("c")] public int MaxLevel;

    /// <summary>At level 1; each further level adds the rate. The same holds for the other values.</summary>
    [JsonKey("f")] public float Value;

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
    [JsonKey("jj"), Flag] public bool IsAll;
    [JsonKey("kk"), Flag] public bool IsShield;

    /// <summary>Works on the character itself.</summary>
    [JsonKey("ll"), Flag] public bool IsOwn;

    [JsonKey("ma", "mb", "mc", "md", "me")] public LocalText SkillName = new();
    [JsonKey("na", "nb", "nc", "nd", "ne")] public LocalText SkillDescript = new();
}

/// <summary>How skills of one type add up.</summary>
[Table(MasterKind.SkillType, IsBuiltIn = true)]
public sealed class SkillTypeData : MasterDataBase
{
    [JsonKey("a"), Named<SkillType>] public int Id;

    /// <summary>So many skills of the type count; further ones do nothing.</summary>
    [JsonKey("b")] public int StackCount;
}

/// <summary>An attack that the player calls when its gauge is full.</summary>
[Table(MasterKind.TechnicalAttack, IsBuiltIn = true)]
public sealed class TechnicalAttackData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public TechnicalAttackType TechnicalAttackType;

    /// <summary>What a use takes from the gauge.</summary>
    [JsonKey("c")] public int UseGauge;

    /// <summary>How long it lasts.</summary>
    [JsonKey("d")] public float OperationTime;

    /// <summary>How long until it can be used again.</summary>
    [JsonKey("e")] public float WaitTime;

    [JsonKey("f")] public float DamageRate;

    /// <summary>What the six numbers mean depends on the type.</summary>
    [JsonKey("ga")] public float Common1;

    [JsonKey("gb")] public float Common2;
    [JsonKey("gc")] public float Common3;
    [JsonKey("gd")] public float Common4;
    [JsonKey("ge")] public float Common5;
    [JsonKey("gf")] public float Common6;
    [JsonKey("ha"), Flag(FlagRule.Positive)] public bool IsSword;
    [JsonKey("hb"), Flag(FlagRule.Positive)] public bool IsLargeSword;
    [JsonKey("hc"), Flag(FlagRule.Positive)] public bool IsBomb;
    [JsonKey("hd"), Flag(FlagRule.Positive)] public bool IsCane;
    [JsonKey("he"), Flag(FlagRule.Positive)] public bool IsMagic;
    [JsonKey("hf"), Flag(FlagRule.Positive)] public bool IsBow;
    [JsonKey("hg"), Flag(FlagRule.Positive)] public bool IsSpear;
    [JsonKey("hh"), Flag(FlagRule.Positive)] public bool IsBoomerang;
    [JsonKey("hi"), Flag(FlagRule.Positive)] public bool IsShield;
    [JsonKey("hj"), Flag(FlagRule.Positive)] public bool IsCharacter;
    [JsonKey("hk"), Flag(FlagRule.Positive)] public bool IsUniqueWeapon;
    [JsonKey("i")] public float PvpOpponentDamageRate;
    [JsonKey("za", "zb", "zc", "zd", "ze")] public LocalText TechnicalAttackName = new();
    [JsonKey("ya", "yb", "yc", "yd", "ye")] public LocalText TechnicalAttackDescript = new();
    [JsonKey("j"), Asset(Define.ResourceLoad.IconTechnicalAttackPath)] public string IconName = "";
}

public static partial class DataStore
{
    public static class WeaponSkill
    {
        public static List<WeaponSkillData> LoadMaster() => Master.Load<WeaponSkillData>();
    }

    public static class SkillType
    {
        public static List<SkillTypeData> LoadMaster() => Master.Load<SkillTypeData>();
    }

    public static class SpecialSkill
    {
        public static List<SpecialSkillData> LoadMaster() => Master.Load<SpecialSkillData>();
    }

    public static class TechnicalAttack
    {
        public static List<TechnicalAttackData> LoadMaster() => Master.Load<TechnicalAttackData>();
    }
}
