namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A skill that a weapon has from some level on.</summary>
public sealed class SettingsWeaponSkill
{
    [JsonKey("a"), RowOf<WeaponSkillData>] public int Id;
    [JsonKey("b")] public int SkillLevel;

    /// <summary>The level of the weapon at which it opens.</summary>
    [JsonKey("c")] public int OpenLevel;

    [JsonKey("d")] public MagicSkillTarget TargetWeapon;
}
