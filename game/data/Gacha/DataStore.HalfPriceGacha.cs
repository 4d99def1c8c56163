/*
 * Keeps the player's half-price draws as one list of records, stored under a single key and told
 * apart by GachaId. Each change to one record reads the whole list, alters it and writes it back
 * at once. Nothing is held here between calls.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The first draws at half the price.</summary>
    public static class HalfPriceGacha
    {
        static readonly SavedValues<UserHalfPriceGachaKind> values = new(Define.SaveFileName.HalfPriceGachaFile, Define.KeyName);

        public static List<UserHalfPriceGachaData> GetUserHalfPriceGachaList() =>
            values.GetList<UserHalfPriceGachaData>(UserHalfPriceGachaKind.IsTurnGacha);

        public static void SaveHalfPriceGachaDataList(List<UserHalfPriceGachaData> gachas) =>
            values.SetList(UserHalfPriceGachaKind.IsTurnGacha, gachas);

        /// <summary>
        /// Null without a record. The object is a new one, so changes to it last only through
        /// SaveHalfPriceGachaData.
        /// </summary>
        public static UserHalfPriceGachaData? GetHalfPriceGachaData(string gachaId) =>
            GetUserHalfPriceGachaList().Find(gacha => gacha.GachaId == gachaId);

        public static void SaveHalfPriceGachaData(UserHalfPriceGachaData gacha)
        {
            var all = GetUserHalfPriceGachaList();
            // An older record of the same gacha gives way and the new one goes last: A, B with a
            // new A becomes B, A.
            all.Put([gacha], other => other.GachaId);
            SaveHalfPriceGachaDataList(all);
        }

        public static void DeleteHalfPriceGacha(string gachaId)
        {
            var all = GetUserHalfPriceGachaList();
            // An unknown id causes no write.
            if (all.RemoveFirst(gacha => gacha.GachaId == gachaId))
                SaveHalfPriceGachaDataList(all);
        }

        /// <summary>
        /// Removes the key itself; the list then reads as empty.
        /// </summary>
        public static void DeleteHalfPriceGachaAll() => values.Delete(UserHalfPriceGachaKind.IsTurnGacha);
    }
}

/// <summary>Which draws of a gacha the player can still have at half the price.</summary>
public sealed class UserHalfPriceGachaData
{
    [JsonKey("a")] public string GachaId = "";
    [JsonKey("b")] public bool IsSingle;
    [JsonKey("c")] public bool IsMultiple;

    /// <summary>Of the campaign; a newer one gives both draws again.</summary>
    [JsonKey("d")] public int Version;
}
