namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A heap of gold in the shop.</summary>
[Table("GoldShop")]
public sealed class GoldOffer
{
    [Columns] public GoldShopData Offer = new();
    [Columns] public Schedule Schedule = new();
}
