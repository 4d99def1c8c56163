namespace Tessaron.Battle.Item;

using Tessaron.Define;

/// <summary>One treasure that was found.</summary>
// To come: how it is drawn.
public sealed class TreasureData
{
    public TreasureData() { }

    /// <summary>Takes up one of a saved battle.</summary>
    public TreasureData(Data.TreasureData saved)
    {
        (Rare, ItemType, ItemID, Quantity) = (saved.Rare, saved.ItemType, saved.ItemID, saved.Quantity);
        (IsTreasureBox, IsGetting, IsNewItem) = (saved.IsTreasureBox, saved.IsGetting, saved.IsNewItem);
    }

    public DropRare Rare { get; init; }
    public ItemType ItemType { get; init; }
    public int ItemID { get; init; }
    public int Quantity { get; init; }

    /// <summary>Whether it came out of a chest.</summary>
    public bool IsTreasureBox { get; init; }

    /// <summary>Whether it is the player's for good.</summary>
    public bool IsGetting { get; set; }

    /// <summary>Whether the player never had one before.</summary>
    public bool IsNewItem { get; init; }
}
