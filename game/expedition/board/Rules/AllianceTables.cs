namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What the blocks of the alliance board give and cost.</summary>
public sealed class AllianceTables
{
    /// <summary>Things of all groups cost the same.</summary>
    const int ItemGroup = 1;

    readonly Dictionary<AllianceParameter, AllianceParameterData> dataDic = [];
    readonly Dictionary<int, AllianceCostData> costDic = [];

    /// <summary>Reads them as they were last downloaded.</summary>
    public AllianceTables()
    {
        foreach (var row in DataStore.AllianceBoost.LoadParameterMaster())
            dataDic[row.Id] = row;
        foreach (var row in DataStore.AllianceBoost.LoadCostMaster())
            costDic[row.GroupCount] = row;
    }

    /// <summary>Without all of them no group could be laid out.</summary>
    public bool IsComplete => Enum.GetValues<AllianceParameter>().All(parameter => FindCost(parameter, 0) != null);

    public AllianceParameterData this[AllianceParameter parameter] => dataDic[parameter];

    /// <summary>In alliance points.</summary>
    /// <param name="number">That of the group.</param>
    public int GetCost(AllianceParameter parameter, int number) =>
        FindCost(parameter, number) ?? throw new InvalidOperationException($"The alliance board has no price for {parameter}.");

    /// <summary>Null if the tables don't know it. Groups without prices of their own have the last ones.</summary>
    public int? FindCost(AllianceParameter parameter, int number)
    {
        if (!dataDic.TryGetValue(parameter, out var block))
            return null;
        var cost = costDic.GetValueOrDefault(block.Type == AllianceType.Item ? ItemGroup : number) ?? costDic.GetValueOrDefault(costDic.Count - 1);
        return block.Size switch
        {
            AllianceSize.L => cost?.Major,
            AllianceSize.M => cost?.Middle,
            _ => cost?.Minor,
        };
    }
}
