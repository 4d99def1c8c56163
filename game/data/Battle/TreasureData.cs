namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A treasure in a saved battle.</summary>
public sealed class TreasureData
{
    [JsonKey("rare")] public DropRare Rare;
    [JsonKey("type")] public ItemType ItemType;
    [JsonKey("id")] public int ItemID;
    [JsonKey("quantity")] public int Quantity;

    /// <summary>Whether it came out of a chest.</summary>
    [JsonKey("tb")] public bool IsTreasureBox;

    /// <summary>Whether the player has picked it up.</summary>
    [JsonKey("get")] public bool IsGetting;

    /// <summary>Whether the player never had one before.</summary>
    [JsonKey("newI")] public bool IsNewItem;

    public TreasureData() { }

    public TreasureData(Battle.Item.TreasureData treasure)
    {
        (Rare, ItemType, ItemID, Quantity) = (treasure.Rare, treasure.ItemType, treasure.ItemID, treasure.Quantity);
        (IsTreasureBox, IsGetting, IsNewItem) = (treasure.IsTreasureBox, treasure.IsGetting, treasure.IsNewItem);
    }
}
