namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A move of enemies.</summary>
[Table(MasterKind.EnemyMove, IsBuiltIn = true)]
public sealed class EnemyMoveData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public EnemyMovePattern MoveType;
    [JsonKey("c")] public float MoveTime;

    /// <summary>What the numbers mean depends on the pattern.</summary>
    [JsonKey("d")] public List<float> CommonItems = [];
}
