namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A heap of gold that the server offers.</summary>
public sealed class GoldShopData
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("cb")] public LocalizeText ShopName = new();
    [JsonKey("title")] public LocalizeText ShopTitle = new();
    [JsonKey("desc")] public LocalizeText Description = new();
    [JsonKey("saleType")] public SaleType SaleType;
    [JsonKey("gold")] public int Gold;
    [JsonKey("price")] public int Price;

    /// <summary>What the player gets during a sale.</summary>
    [JsonKey("saleGold")] public int SaleGold;

    [JsonKey("salePrice")] public int SalePrice;

    /// <summary>How long it is still on sale.</summary>
    [JsonKey("time")] public long RemainingTime;
}

/// <summary>A pack of items that the server offers.</summary>
public sealed class ItemShopData
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("cb")] public LocalizeText ShopName = new();
    [JsonKey("title")] public LocalizeText ShopTitle = new();
    [JsonKey("desc")] public LocalizeText Description = new();
    [JsonKey("saleType")] public SaleType SaleType;
    [JsonKey("iid"), RowOf<ItemData>] public int ItemId;
    [JsonKey("price")] public int Price;
    [JsonKey("salePrice")] public int SalePrice;
    [JsonKey("stock")] public int Stock;

    /// <summary>The order on the page.</summary>
    [JsonKey("priority")] public int Priority;

    /// <summary>How long it is still on sale.</summary>
    [JsonKey("time")] public long RemainingTime;

    /// <summary>How many the player can still buy.</summary>
    [JsonKey("limitedValue")] public int LimitedValue;

    /// <summary>Names the period for which that counts.</summary>
    [JsonKey("ut")] public long ResetToken;

    /// <summary>Whether the home page points to it.</summary>
    [JsonKey("n")] public bool IsNotice;
}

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

public enum SaleType { Regular, Sale, Limited, SoldOut }
