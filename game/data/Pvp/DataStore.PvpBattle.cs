namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>What this device remembers of fights against other players, and the tickets that they cost.</summary>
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

        public static Dictionary<TicketType, int> GetTicketList()
        {
            var tickets = new Dictionary<TicketType, int>();
            foreach (var (name, count) in values.GetMap(UserPvpBattleKind.Ticket))
                if (Enum.TryParse(name, ignoreCase: true, out TicketType type) && type != TicketType.None)
                    tickets[type] = WholeNumber.Read(count) ?? 0;
            return tickets;
        }

        public static int GetTicketCount(TicketType type)
        {
            var tickets = GetTicketList();
            return type == TicketType.Total
                ? tickets.Where(ticket => ticket.Key != TicketType.Total).Sum(ticket => ticket.Value)
                : tickets.GetValueOrDefault(type);
        }

        public static void SaveTicketCount(TicketType type, int count)
        {
            if (type is TicketType.None or TicketType.Total)
            {
                Log.Warning("チケットの種類が正しくありません。");
                return;
            }
            var tickets = GetTicketList();
            tickets[type] = count;
            values.SetMap(UserPvpBattleKind.Ticket, tickets);
        }

        public static void DeleteTicketCount(TicketType type)
        {
            var tickets = GetTicketList();
            tickets.Remove(type);
            values.SetMap(UserPvpBattleKind.Ticket, tickets);
        }

        public static void DeleteTicketAllCount() => values.Delete(UserPvpBattleKind.Ticket);

        /// <summary>When the last ticket came back, by this device's clock.</summary>
        public static long GetTicketTime() => values.Get(UserPvpBattleKind.TicketTime, 0L);
        public static void SaveTicketTime(long time) => values.Set(UserPvpBattleKind.TicketTime, time);
        public static void DeleteTicketTime() => values.Delete(UserPvpBattleKind.TicketTime);

        /// <summary>What the player has put on the fight that was last begun.</summary>
        public static int GetPreviousTicket() => values.Get(UserPvpBattleKind.PreviousTicket, 0);
        public static void SavePreviousTicket(int count) => values.Set(UserPvpBattleKind.PreviousTicket, count);
        public static void DeletePreviousTicket() => values.Delete(UserPvpBattleKind.PreviousTicket);
    }
}

/// <summary>The player's way through the leagues.</summary>
public sealed class UserPvpData
{
    /// <summary>Before the first league has ended.</summary>
    const int None = -1;

    /// <summary>Whether the player has ever fought another.</summary>
    [JsonKey("isPvpEntry")] public bool IsPvpEntry;

    /// <summary>Whether today's reward was taken.</summary>
    [JsonKey("isDailyReward")] public bool IsDailyReward = true;

    /// <summary>Whether the reward for the class reached with the last league was taken.</summary>
    [JsonKey("isClassUpReward")] public bool IsClassUpReward = true;

    /// <summary>Whether the reward for the place in the last league was taken.</summary>
    [JsonKey("isTopRankReward")] public bool IsTopRankReward;

    /// <summary>Still to be shown to the player.</summary>
    [JsonKey("classUpDirection")] public PvpClassUpDirectionType ClassUpDirection;

    /// <summary>The highest ever.</summary>
    [JsonKey("reachedClass")] public PvpClass ReachedClass = PvpClass.Beginner;

    /// <summary>In the last league, like the place and the points.</summary>
    [JsonKey("beforePvpClass")] public PvpClass BeforePvpClassType;

    [JsonKey("beforeClassOrder")] public int BeforeClassOrder = None;
    [JsonKey("beforeBattlePoint")] public int BeforeBattlePoint = None;

    public UserPvpData Copy() => (UserPvpData)MemberwiseClone();
}

/// <summary>An attack of another player whose points were counted.</summary>
public sealed class UserPvpDefensePointData
{
    [JsonKey("a")] public string UserId = "";
    [JsonKey("b")] public long Time;
}

/// <summary>The attacks that are counted already, so that none counts twice.</summary>
public sealed class UserPvpDefensePointList
{
    [JsonKey("a")] public List<UserPvpDefensePointData> DefensePoints = [];
}
