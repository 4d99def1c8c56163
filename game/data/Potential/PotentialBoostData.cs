namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A potential of the player.</summary>
[Table(MasterKind.PotentialBoost, IsBuiltIn = true)]
public sealed class PotentialBoostData : MasterDataBase
{
    [JsonKey("a"), Named<PotentialBoostType>] public int Id;

    /// <summary>Added for each level.</summary>
    [JsonKey("c")] public float GrouthValue;

    [JsonKey("d")] public int MaxLevel;
    [JsonKey("e")] public float Reserve;
}
