namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Packs that pay out a part each day.</summary>
    public static partial class Item
    {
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
    }
}
