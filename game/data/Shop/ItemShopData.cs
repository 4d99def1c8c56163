namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A pack of items that the server offers.</summary>
public sealed class ItemShopData
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("cb")] public LocalizeText ShopName = new();
    [JsonKey("title")] public LocalizeText ShopTitle = new();
    [JsonKey("desc")] public LocalizeText Description = new();
    [JsonKey("saleType")] public SaleType SaleType;
    [JsonKey("iid")] public int ItemId;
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
