namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An offer of the exchange.</summary>
[Table(MasterKind.ExchangeItem)]
public sealed class ExchangeItemData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public ItemPatternData ExchangeItem = new();

    /// <summary>What it costs.</summary>
    [JsonKey("c")] public List<ItemPatternData> ItemList = [];
}
