namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A skill that the player may choose when the level rises in battle.</summary>
[Table(MasterKind.SpecialSkill, IsBuiltIn = true)]
public sealed class SpecialSkillData : MasterDataBase
{
    [JsonKey("a"), Named<SpecialSkillType>] public int Id;

    /// <summary>The same number for all strengths of one skill; 100000 for skills that stand apart.</summary>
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
