namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>What this device remembers of fights against other players.</summary>
    public static partial class PvpBattle
    {
        const int MaxExcluded = 3, MaxHistory = 10;

        static readonly SavedValues<UserPvpBattleKind> values = new(Define.SaveFileName.PvpBattleFile, Define.KeyName);

        /// <summary>In the present league.</summary>
        public static int GetPoint() => values.Get(UserPvpBattleKind.Point, 0);
        public static void SavePoint(int point) => values.Set(UserPvpBattleKind.Point, point);
        public static void DeletePoint() => values.Delete(UserPvpBattleKind.Point);

        /// <summary>Null before the first visit.</summary>
        public static UserPvpData? GetPvpData() => values.GetRecord<UserPvpData>(UserPvpBattleKind.PvpData);
        public static void SavePvpData(UserPvpData data) => values.SetRecord(UserPvpBattleKind.PvpData, data);
        public static void DeletePvpData() => values.Delete(UserPvpBattleKind.PvpData);

        /// <summary>Whom the player was offered lately, the latest first.</summary>
        public static List<string> GetExcludeList() => values.GetList<string>(UserPvpBattleKind.ExcludeList);
        public static void SaveExcludeList(List<string> ids) => values.SetList(UserPvpBattleKind.ExcludeList, ids);
        public static void DeleteExcludeList() => values.Delete(UserPvpBattleKind.ExcludeList);

        /// <summary>The last one given comes first.</summary>
        public static void AddExcludeList(List<string> ids) =>
            SaveExcludeList([.. Enumerable.Reverse(ids).Concat(GetExcludeList()).Take(MaxExcluded)]);

        /// <summary>Whom the player can choose now.</summary>
        public static List<string> GetOpponentList() => values.GetList<string>(UserPvpBattleKind.OpponentList);
        public static void SaveOpponentList(List<string> ids) => values.SetList(UserPvpBattleKind.OpponentList, ids);
        public static void DeleteOpponentList() => values.Delete(UserPvpBattleKind.OpponentList);

        /// <summary>Whom the player has fought, the latest first.</summary>
        public static List<string> GetBattleHistoryList() => values.GetList<string>(UserPvpBattleKind.BattleHistoryList);
        public static void SaveBattleHistoryList(List<string> ids) => values.SetList(UserPvpBattleKind.BattleHistoryList, ids);
        public static void DeleteBattleHistoryList() => values.Delete(UserPvpBattleKind.BattleHistoryList);
        public static void AddBattleHistoryList(string id) => SaveBattleHistoryList([.. GetBattleHistoryList().Prepend(id).Take(MaxHistory)]);

        /// <summary>Null before the first attack on the player was counted.</summary>
        public static UserPvpDefensePointList? GetDefensePointList() =>
            values.GetRecord<UserPvpDefensePointList>(UserPvpBattleKind.DefensePointList);
        public static void SaveDefensePointList(UserPvpDefensePointList list) => values.SetRecord(UserPvpBattleKind.DefensePointList, list);
        public static void DeleteDefensePointList() => values.Delete(UserPvpBattleKind.DefensePointList);
    }
}
