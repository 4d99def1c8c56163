namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A boost of the alliance board.</summary>
[Table(MasterKind.AllianceParameter)]
public sealed class AllianceParameterData : MasterDataBase
{
    [JsonKey("a"), Fallback<AllianceParameter>(AllianceParameter.GoldS)] public AllianceParameter Id = AllianceParameter.GoldS;
    [JsonKey("b"), Fallback<AllianceSize>(AllianceSize.S)] public AllianceSize Size;
    [JsonKey("c"), Fallback<AllianceType>(AllianceType.Item)] public AllianceType Type;
    [JsonKey("d")] public AllianceTarget Target;

    /// <summary>Of an attack or hit-point boost.</summary>
    [JsonKey("e")] public float Rate;

    /// <summary>What an item boost gives.</summary>
    [JsonKey("f")] public List<ItemPatternData> ItemList = [];
}

/// <summary>What the boosts of a group cost, in alliance points.</summary>
[Table(MasterKind.AllianceCost)]
public sealed class AllianceCostData : MasterDataBase
{
    /// <summary>The number of the group.</summary>
    [JsonKey("a")] public int GroupCount;

    [JsonKey("b")] public int Major;
    [JsonKey("c")] public int Middle;
    [JsonKey("d")] public int Minor;
}

/// <summary>A setting of the alliance board.</summary>
[Table(MasterKind.AllianceDefine)]
public sealed class AllianceDefineData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int Value;
}

/// <summary>The settings of the alliance board by name.</summary>
/// <param name="Version">0 closes the board; a change lets the points of each player be counted afresh.</param>
/// <param name="DefaultSeed">From which the first board is drawn.</param>
/// <param name="ApMagicSkillSmall">Points for a skill of a character that was opened without items.</param>
/// <param name="ApMagicSkillLarge">Points for a skill that took items.</param>
/// <param name="ApStatusUp">Points for a seed, eaten or not.</param>
/// <param name="ApLvUp">Points for each full <paramref name="ApLvInterval"/> levels of a character.</param>
/// <param name="ApLvInterval">0 gives no points.</param>
/// <param name="ApOverLimit">Points for a limit break of a character.</param>
/// <param name="ApTechnicalAttackSmall">Points for a technical attack that was opened without items.</param>
/// <param name="ApTechnicalAttackLarge">Points for one that took items.</param>
public sealed record AllianceDefineSet(
    int Version = 1,
    int DefaultSeed = 1,
    int ApMagicSkillSmall = 3,
    int ApMagicSkillLarge = 10,
    int ApStatusUp = 1,
    int ApLvUp = 6,
    int ApLvInterval = 10,
    int ApOverLimit = 1,
    int ApTechnicalAttackSmall = 3,
    int ApTechnicalAttackLarge = 10)
{
    const int Count = 10;

    /// <summary>Takes the values in the order of the table; a table that is too short counts for nothing.</summary>
    public static AllianceDefineSet From(IReadOnlyList<AllianceDefineData> rows)
    {
        if (rows.Count < Count)
            return new();
        int[] values = [.. rows.Take(Count).Select(row => row.Value)];
        return new(values[0], values[1], values[2], values[3], values[4], values[5], values[6], values[7], values[8], values[9]);
    }
}

public static partial class DataStore
{
    public static partial class AllianceBoost
    {
        public static List<AllianceParameterData> LoadParameterMaster() => Master.Load<AllianceParameterData>();
        public static List<AllianceCostData> LoadCostMaster() => Master.Load<AllianceCostData>();
        public static AllianceDefineSet LoadDefineMaster() => AllianceDefineSet.From(Master.Load<AllianceDefineData>());
    }
}
