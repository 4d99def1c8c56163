namespace Tessaron.Data;

using Tessaron.Data.Network;
using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player's items, and what the shop needs between two visits.</summary>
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
    }
}
