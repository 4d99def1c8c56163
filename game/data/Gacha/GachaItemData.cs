namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A prize; it belongs to the probability with the same section and kind.</summary>
public abstract class GachaItemData : MasterDataBase
{
    [JsonKey("a")] public int RareSection;
    [JsonKey("b"), TextNumber, RowByType(nameof(Type))] public int Id;
    [JsonKey("c")] public ItemType Type;
    [JsonKey("d")] public int MinCount;
    [JsonKey("e")] public int MaxCount;
}
