/*
 * Describes the rows of three built-in tables about potentials: their worth at each level, their
 * basic data and the price of the next boost. The Load methods at the end fetch each table as a
 * list of rows. ValueOf then turns a row of the status table and a potential into one number, so
 * callers needn't know which column belongs to which potential.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What all potentials are worth at a level.</summary>
[Table(MasterKind.PotentialBoostStatus, IsBuiltIn = true)]
public sealed class PotentialBoostStatusData : MasterDataBase
{
    [JsonKey("a")] public int Level;
    [JsonKey("b")] public float LifeRate;
    /// <summary>
    /// Read for AttackUp, whereas WeaponRate is read for WeaponAttackUp; the names are easily
    /// confused.
    /// </summary>
    [JsonKey("c")] public float UniqueWeaponRate;
    [JsonKey("d")] public float WeaponRate;
    [JsonKey("e")] public float AttackRangeValue;
    [JsonKey("f")] public float LuckRate;
    [JsonKey("g")] public float RecoveryRate;
    /// <summary>
    /// The columns don't follow the order of PotentialBoostType from here on: its value 7 is
    /// DropMoneyUp, but the seventh rate is this one. ValueOf therefore maps each by name.
    /// </summary>
    [JsonKey("h")] public float AvoidanceRate;
    [JsonKey("i")] public float GoldRate;
    [JsonKey("j")] public float TreasureRate;
    [JsonKey("k")] public float OfflineRewardRate;

    /// <summary>What a potential is worth; 0 for one that doesn't exist.</summary>
    public float ValueOf(PotentialBoostType potential) => potential switch
    {
        PotentialBoostType.LifeUp => LifeRate,
        PotentialBoostType.AttackUp => UniqueWeaponRate,
        PotentialBoostType.WeaponAttackUp => WeaponRate,
        PotentialBoostType.AttackRangeUp => AttackRangeValue,
        PotentialBoostType.LuckUp => LuckRate,
        PotentialBoostType.RecoveryAmountUp => RecoveryRate,
        PotentialBoostType.DropMoneyUp => GoldRate,
        PotentialBoostType.TreasureAppearance => TreasureRate,
        PotentialBoostType.AvoidanceUp => AvoidanceRate,
        PotentialBoostType.OfflineRewardsUp => OfflineRewardRate,
        _ => 0,
    };
}

/// <summary>A potential of the player.</summary>
[Table(MasterKind.PotentialBoost, IsBuiltIn = true)]
public sealed class PotentialBoostData : MasterDataBase
{
    /// <summary>
    /// The number of a PotentialBoostType, which also links the row to the Id of a
    /// UserPotentialBoostData.
    /// </summary>
    [JsonKey("a"), Named<PotentialBoostType>] public int Id;

    /// <summary>Added for each level.</summary>
    [JsonKey("c")] public float GrouthValue;

    [JsonKey("d")] public int MaxLevel;
    [JsonKey("e")] public float Reserve;
}

/// <summary>What the next boost costs.</summary>
[Table(MasterKind.PotentialBoostGold, IsBuiltIn = true)]
public sealed class PotentialBoostGoldData : MasterDataBase
{
    /// <summary>So many boosts the player has already.</summary>
    [JsonKey("a")] public int Count;

    /// <summary>
    /// The row with Count 0 prices the first boost, the one with Count 5 the sixth.
    /// </summary>
    [JsonKey("b")] public int Gold;
}

public static partial class DataStore
{
    public static partial class PotentialBoost
    {
        public static List<PotentialBoostData> LoadMaster() => Master.Load<PotentialBoostData>();
        /// <summary>
        /// One row holds a level for all potentials, so a single list serves every one of them.
        /// </summary>
        public static List<PotentialBoostStatusData> LoadStatusMaster() => Master.Load<PotentialBoostStatusData>();
        public static List<PotentialBoostGoldData> LoadGoldMaster() => Master.Load<PotentialBoostGoldData>();
    }
}
