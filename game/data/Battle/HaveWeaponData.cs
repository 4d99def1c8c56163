/*
 * Turns a weapon in play and its skill controllers into plain values under short JSON keys.
 */
namespace Tessaron.Data;

using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;

/// <summary>A weapon in a saved battle.</summary>
public sealed class HaveWeaponData
{
    /// <summary>Its place in the deck.</summary>
    [JsonKey("num")] public int Number;

    [JsonKey("lv")] public int Level;
    [JsonKey("lb")] public int LimitBreak;
    [JsonKey("ex")] public int Experience;
    [JsonKey("id")] public int WeaponId;
    [JsonKey("sd")] public List<SkillData> SkillDataList = [];

    /// <summary>
    /// WeaponOrbData's field initialisers use this one; the skill list is then empty, not null.
    /// </summary>
    public HaveWeaponData() { }

    public HaveWeaponData(PlayerWeaponData weapon, IEnumerable<SkillController> skills)
    {
        (Number, Level, LimitBreak, Experience) = (weapon.Number, weapon.Level, weapon.LimitBreak, weapon.Experience);
        // Of the weapon's own data only the id is kept.
        WeaponId = weapon.WeaponData.Id;
        // The spread builds a new list at once; no skills give an empty one.
        SkillDataList = [.. skills.Select(skill => new SkillData(skill))];
    }
}
