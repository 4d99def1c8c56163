namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
