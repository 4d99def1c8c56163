namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A pack with a gacha ticket that the server offers.</summary>
public sealed class GachaTicketShopData
{
    /// <summary>The order on the page.</summary>
    [JsonKey("priority")] public int Priority;

    /// <summary>How long it is still on sale.</summary>
    [JsonKey("time")] public long RemainingTime;

    [JsonKey("type")] public int Type;

    /// <summary>A new version of an offer can be bought again.</summary>
    [JsonKey("ver")] public long TicketVersion;

    [JsonKey("saleType")] public SaleType SaleType;

    /// <summary>The ticket in the pack. There is one offer for each.</summary>
    public ItemKind GachaTickeType =>
        Type is >= 2 and <= 6 ? ItemKind.SuperRareWeaponConfirmedTicket + (Type - 2) : ItemKind.SuperRareCharacterConfirmedTicket;
}
