/*
 * Holds one row of master data for an invented opponent: hero, boosts, weapons and league. The
 * JSON keys, not the field names, tie the values to the stored data, so a key must stay with its
 * field.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An opponent who is nobody.</summary>
public sealed class PvpDummyUserData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int Rank;
    [JsonKey("c")] public int CombatPoint;
    [JsonKey("d"), RowOf<CharacterData>] public int CharacterId;
    [JsonKey("e")] public int CharacterLevel;
    [JsonKey("f")] public int CharacterLimitBraek;
    [JsonKey("g")] public int AttackSeedCount;
    [JsonKey("h")] public int HitPointSeedCount;
    [JsonKey("i")] public int LuckSeedCount;
    [JsonKey("j")] public List<HaveWeapon> HaveWeaponList = [];
    [JsonKey("k")] public int PotentialHitPoint;
    [JsonKey("l")] public int PotentialUniqueAttack;
    [JsonKey("m")] public int PotentialWeaponAttack;
    [JsonKey("n")] public int PotentialAttackRange;
    [JsonKey("o")] public int PotentialLuck;
    [JsonKey("p")] public int PotentialRecovery;
    [JsonKey("q")] public int PotentialAvoidance;
    [JsonKey("r")] public List<int> CharacterOpenSkillList = [];
    /// <summary>
    /// Left unset it is None (0), whereas PvpClassName turns a missing league name into Beginner.
    /// </summary>
    [JsonKey("s")] public PvpClass PvpClass;
}
