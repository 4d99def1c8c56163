namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A pack of items in the shop. Each renewal lets players buy as many again.</summary>
[Table("ItemShop")]
public sealed class ItemOffer
{
    [Columns] public ItemShopData Offer = new();
    [Columns] public Schedule Schedule = new();
}
