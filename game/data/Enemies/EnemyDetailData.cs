/*
 * Keeps enemy names in a table apart from their stats; Id points to the EnemyData row.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The name of an enemy.</summary>
[Table(MasterKind.EnemyData)]
public sealed class EnemyDetailData : MasterDataBase
{
    [JsonKey("a"), RowOf<EnemyData>] public int Id;
    /// <summary>
    /// Five JSON keys together fill this one text.
    /// </summary>
    [JsonKey("ba", "bb", "bc", "bd", "be")] public LocalText EnemyName = new();
}
