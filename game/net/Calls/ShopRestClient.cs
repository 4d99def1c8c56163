namespace Tessaron.Network;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>Asks the game server what the shop offers, and calls back with records.</summary>
public static class ShopRestClient
{
    public static void GetGachaShopData(Action<List<GachaShopData>> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.ShopApi.GetGachaShopData(isBackGround).Tell(reply => reply.ReadList<GachaShopData>(), completed, onError);

    public static void GetGoldShopData(Action<List<GoldShopData>> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.ShopApi.GetGoldShopData(isBackGround).Tell(reply => reply.ReadList<GoldShopData>(), completed, onError);

    public static void GetItemShopData(Action<(int Version, List<ItemShopData> Offers)> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.ShopApi.GetItemShopData(isBackGround).Tell(reply => ((int)reply.ReadNumber("version"), reply.ReadList<ItemShopData>()), completed, onError);

    /// <summary>The tickets that can be bought, with the server's time.</summary>
    public static void GetGachaTicketShopData(Action<(long Time, List<GachaTicketShopData> Offers)> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.ShopApi.GetGachaTicketShopData(isBackGround).Tell(
            reply => (Time: reply.ReadNumber("time"), Offers: reply.ReadList<GachaTicketShopData>()),
            answer => completed((answer.Time, RememberSoldOut(answer.Offers))),
            onError);

    /// <summary>The server doesn't know what was bought on this device. That lasts until an offer has a new version.</summary>
    static List<GachaTicketShopData> RememberSoldOut(List<GachaTicketShopData> offers)
    {
        offers = [.. offers.OrderBy(offer => offer.Priority)];
        var known = DataStore.Item.GetGachaTicketData();
        bool isNew = false;
        foreach (var offer in offers)
            if (known.Find(other => other.GachaTickeType == offer.GachaTickeType && other.TicketVersion == offer.TicketVersion) is { } same)
                offer.SaleType = same.SaleType;
            else
                isNew = true;
        if (isNew)
            DataStore.Item.SaveAllGachaTicketData(offers);
        return offers.FindAll(offer => offer.SaleType != SaleType.SoldOut);
    }
}
