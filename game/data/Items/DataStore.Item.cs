namespace Tessaron.Data;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The player's items, packs that pay out a part each day, and what the shop needs between two visits.</summary>
    public static partial class Item
    {
        static readonly SavedValues<UserItemKind> values = new(Define.SaveFileName.ItemFile, Define.KeyName);

        public static List<UserItemData> GetAllItem() => values.GetList<UserItemData>(UserItemKind.Item);

        /// <summary>Null if the player never had one.</summary>
        public static UserItemData? GetItem(int id) => GetAllItem().Find(item => item.Id == id);

        public static void SaveItem(UserItemData item) => SaveItemLists([item]);

        public static void SaveItemLists(List<UserItemData> items)
        {
            var all = GetAllItem();
            all.Put(items, item => item.Id);
            SaveAllItemLists(all);
        }

        /// <summary>Nobody keeps more than <see cref="Define.MaxItem"/> of one kind; the given records are cut to it, too.</summary>
        public static void SaveAllItemLists(List<UserItemData> items)
        {
            foreach (var item in items)
                item.Quantity = Math.Min(item.Quantity, Define.MaxItem);
            values.SetList(UserItemKind.Item, items);
        }

        public static void DeleteItem(int id) => SaveAllItemLists(GetAllItem().FindAll(item => item.Id != id));

        public static void DeleteAllItem() => values.Delete(UserItemKind.Item);

        /// <summary>Whether items that strengthen the hero are taken into each battle by themselves.</summary>
        public static bool GetItemAutoUse() => values.Get(UserItemKind.ItemAutoUse, false);
        public static void SaveItemAutoUse(bool isOn) => values.Set(UserItemKind.ItemAutoUse, isOn);
        public static void DeleteItemAutoUse() => values.Delete(UserItemKind.ItemAutoUse);

        /// <summary>Of the offers in <see cref="GetShopData"/>.</summary>
        public static int GetShopVersion() => values.Get(UserItemKind.ItemShopVersion, 0);
        public static void SaveShopVersion(int version) => values.Set(UserItemKind.ItemShopVersion, version);
        public static void DeleteShopVersion() => values.Delete(UserItemKind.ItemShopVersion);

        public static List<ItemShopData> GetShopData() => values.GetList<ItemShopData>(UserItemKind.ItemShopData);

        public static void SaveShopData(ItemShopData offer) => SaveShopList([offer]);

        public static void SaveShopList(List<ItemShopData> offers)
        {
            var all = GetShopData();
            all.Put(offers, offer => offer.Id);
            SaveAllShopData(all);
        }

        public static void SaveAllShopData(List<ItemShopData> offers) => values.SetList(UserItemKind.ItemShopData, offers);

        public static void DeleteShopData() => values.Delete(UserItemKind.ItemShopData);

        public static List<GachaTicketShopData> GetGachaTicketData() => values.GetList<GachaTicketShopData>(UserItemKind.GachaTicketData);

        public static void SaveGachaTicketData(GachaTicketShopData offer)
        {
            var all = GetGachaTicketData();
            all.Put([offer], other => other.GachaTickeType);
            SaveAllGachaTicketData(all);
        }

        public static void SaveAllGachaTicketData(List<GachaTicketShopData> offers) => values.SetList(UserItemKind.GachaTicketData, offers);

        public static void DeleteGachaTicketData() => values.Delete(UserItemKind.GachaTicketData);

        public static List<DailyPackData> GetDailyPackList() => values.GetList<DailyPackData>(UserItemKind.DailyPackList);
        public static void SaveDailyPackList(List<DailyPackData> packs) => values.SetList(UserItemKind.DailyPackList, packs);
        public static void DeleteDailyPackList() => values.Delete(UserItemKind.DailyPackList);

        /// <summary>Whether today's part is still to be paid.</summary>
        public static bool GetDailyGemReward() => values.Get(UserItemKind.DailyGemReward, false);
        public static void SetDailyGemReward(bool isDue) => values.Set(UserItemKind.DailyGemReward, isDue);
        public static void DeleteDailyGemReward() => values.Delete(UserItemKind.DailyGemReward);

        public static bool GetDailyGoldReward() => values.Get(UserItemKind.DailyGoldReward, false);
        public static void SetDailyGoldReward(bool isDue) => values.Set(UserItemKind.DailyGoldReward, isDue);
        public static void DeleteDailyGoldReward() => values.Delete(UserItemKind.DailyGoldReward);

        /// <summary>The days left of a pack that an older version of the game sold.</summary>
        public static int GetDailyGoldDays() => values.Get(UserItemKind.DailyGoldDays, 0);
        public static void SaveDailyGoldDays(int days) => values.Set(UserItemKind.DailyGoldDays, days);
        public static void DeleteDailyGoldDays() => values.Delete(UserItemKind.DailyGoldDays);

        /// <summary>Whether the player has the goods, though the store may not know that yet.</summary>
        public static bool IsPurchaseGiven(string transaction) => GivenPurchases.Contains(transaction);

        /// <summary>Belongs into the commit that gives the goods.</summary>
        public static void RememberPurchase(string transaction) => GivenPurchases = [.. GivenPurchases, transaction];

        public static void ForgetPurchase(string transaction) => GivenPurchases = GivenPurchases.FindAll(known => known != transaction);

        static List<string> GivenPurchases
        {
            get => values.GetList<string>(UserItemKind.GivenPurchases);
            set => values.SetList(UserItemKind.GivenPurchases, value);
        }
    }
}

/// <summary>An item that the player has.</summary>
public sealed class UserItemData
{
    /// <summary>Of its row among the items.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b")] public int Quantity;

    /// <summary>Whether one is at work just now.</summary>
    [JsonKey("c")] public bool IsUse;

    /// <summary>When its work ends, in Unix seconds of the server's clock; for items that last for some battles, their number.</summary>
    [JsonKey("d")] public long EndTime;
}

/// <summary>A bought pack that pays out a part each day.</summary>
public sealed class DailyPackData
{
    [JsonKey("a")] public DailyPackType Type;
    [JsonKey("b")] public int TotalDays;

    /// <summary>Days still to come.</summary>
    [JsonKey("c")] public int Remaining;

    /// <summary>Of all days together.</summary>
    [JsonKey("d")] public int Quantity;
}
