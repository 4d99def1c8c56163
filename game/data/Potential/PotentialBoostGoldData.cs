namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What the next boost costs.</summary>
[Table(MasterKind.PotentialBoostGold, IsBuiltIn = true)]
public sealed class PotentialBoostGoldData : MasterDataBase
{
    /// <summary>So many boosts the player has already.</summary>
    [JsonKey("a")] public int Count;

    [JsonKey("b")] public int Gold;
}
