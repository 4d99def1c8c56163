namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A skill of a character.</summary>
public sealed class CharacterMagicSkillData
{
    [JsonKey("a"), RowOf<WeaponSkillData>] public int MagicSkill;
    [JsonKey("b")] public int MagicSkillLevel;
    [JsonKey("c")] public MagicSkillTarget TargetWeapon;

    /// <summary>The level from which it can be opened; below 2 it is open from the start.</summary>
    [JsonKey("d")] public int ReleaseLevel;

    /// <summary>What opening it costs.</summary>
    [JsonKey("e")] public List<ItemPatternData> ReleaseItemList = [];
}
