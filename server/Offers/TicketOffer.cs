namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A pack with a gacha ticket in the shop. Each renewal lets players buy it again.</summary>
[Table("TicketShop")]
public sealed class TicketOffer
{
    [Columns] public GachaTicketShopData Offer = new();
    [Columns] public Schedule Schedule = new();
}
