/*
 * Holds one row of the ItemSet table: a localized picture, named per language by suffix, and the
 * list of contents.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A bundle of items.</summary>
[Table(MasterKind.ItemSet)]
public sealed class ItemSetData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b"), Asset(Define.ResourceLoad.ItemSetPath, "_jp", "_en", "_kr", "_tw", "_cn")] public string ImageName = "";
    [JsonKey("c")] public List<ItemPatternData> ItemList = [];
}
