namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A gacha in the shop: its banner, and when it hangs there.</summary>
[Table("GachaShop")]
public sealed class GachaOffer
{
    [Columns] public GachaShopData Banner = new();
    [Columns] public Schedule Schedule = new();
}
