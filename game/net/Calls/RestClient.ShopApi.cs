/*
 * Builds the calls that fetch the shop's offers, which ShopRestClient turns into records.
 */
namespace Tessaron.Network;

using R3;

public static partial class RestClient
{
    /// <summary>What the shop offers at the moment.</summary>
    public static class ShopApi
    {
        public static Observable<ResultData> GetGachaShopData(bool isBackGround) => Unpack(Get("/shops/gacha", isBackGround));

        public static Observable<ResultData> GetGoldShopData(bool isBackGround) => Unpack(Get("/shops/gold", isBackGround));

        public static Observable<ResultData> GetItemShopData(bool isBackGround) => Unpack(Get("/shops/item", isBackGround));

        /// <summary>
        /// Goes by Post and without Unpack, unlike the other shops. The argument is named because
        /// Post's second parameter is the body, which is left out here.
        /// </summary>
        public static Observable<ResultData> GetGachaTicketShopData(bool isBackGround) => Post("/shops/gacha/ticket", isBackGround: isBackGround);
    }
}
