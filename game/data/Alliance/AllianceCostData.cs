namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
