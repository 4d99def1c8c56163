namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A reward or a cost.</summary>
public sealed class ItemPatternData
{
    /// <summary>A weapon, a character or an item, as the type says; gold, gems and experience have none.</summary>
    [JsonKey("a"), RowByType(nameof(Type))] public int Id;

    [JsonKey("b")] public int Quantity;
    [JsonKey("c")] public ItemType Type;

    public ItemPatternData() { }

    public ItemPatternData(ItemType type, int id, int quantity) => (Type, Id, Quantity) = (type, id, quantity);
}
