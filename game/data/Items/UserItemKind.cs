/*
 * Ties each value saved in ItemFile.json to its key: KeyName looks the kind up in itemSaveKeys,
 * which is built from the constants of ItemSaveKey.
 */
namespace Tessaron.Define;

/// <summary>The values kept in ItemFile.json.</summary>
public enum UserItemKind
{
    Item, ItemShopVersion, ItemShopData, ItemAutoUse, GachaTicketData, DailyGoldDays, DailyGemReward,
    DailyGoldReward, DailyPackList,
}

public static partial class Define
{
    /// <summary>
    /// Members and constants go by the same names, so add or rename them in pairs.
    /// </summary>
    static readonly ConstantTable<UserItemKind> itemSaveKeys = new(typeof(ItemSaveKey));

    public static string KeyName(UserItemKind kind) => itemSaveKeys[kind];

    /// <summary>The keys of ItemFile.json. The players' files hold these very texts.</summary>
    public static class ItemSaveKey
    {
        public const string Item = "001_ItemData";
        public const string ItemShopVersion = "002_ItemShopVersion";
        public const string ItemShopData = "003_ItemShopData";
        public const string ItemAutoUse = "004_ItemAutoUse";
        public const string GachaTicketData = "005_GachaTicketData";
        public const string DailyGoldDays = "007_DailyGoldDays";
        /// <summary>
        /// DailyGoldReward also begins with 008; only the full text tells the two apart.
        /// </summary>
        public const string DailyGemReward = "008_DailyGemReward";
        public const string DailyGoldReward = "008_DailyGoldReward";
        public const string DailyPackList = "009_DailyPackList";
    }
}
