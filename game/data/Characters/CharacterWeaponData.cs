namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a character attacks with; its code is that of the character.</summary>
[Table(MasterKind.CharacterWeapon, IsBuiltIn = true)]
public sealed class CharacterWeaponData : CharacterCodeData
{
    [JsonKey("b")] public Attribute Attribute;
    [JsonKey("c"), Asset(Define.ResourceLoad.WeaponPath)] public string ImageName = "";
    [JsonKey("d"), Asset(Define.ResourceLoad.IconWeaponPath)] public string IconName = "";
    [JsonKey("e")] public int MaxLevel;

    /// <summary>Seconds that the attack flies at level 1.</summary>
    [JsonKey("af")] public float BaseMove;

    [JsonKey("ag")] public float BaseCount;
    [JsonKey("ah")] public float BaseCoolTime;

    /// <summary>Taken off for each level, as from the cool time.</summary>
    [JsonKey("bf")] public float GrowthMove;

    /// <summary>Added for each level.</summary>
    [JsonKey("bg")] public float GrowthCount;

    [JsonKey("bh")] public float GrowthCoolTime;

    /// <summary>In twentieths of a unit.</summary>
    [JsonKey("i")] public float Distance;

    [JsonKey("j"), Flag(FlagRule.Positive)] public bool EnemyIgnore;
    [JsonKey("k"), Flag(FlagRule.Positive)] public bool WallIgnore;
    [JsonKey("cl"), Flag] public bool IsRotate;
    [JsonKey("cm"), Flag] public bool IsExplosion;
}
