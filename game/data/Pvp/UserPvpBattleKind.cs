/*
 * Ties each kind of saved value to the text that is its key in the file. Callers pass a kind to
 * KeyName, which looks it up in a table built from the constants of PvpBattleSaveKey. Enum members
 * and constants bear the same names, one for one, so a new kind needs both.
 */
namespace Tessaron.Define;

/// <summary>The values kept in PvpBattleFile.json.</summary>
public enum UserPvpBattleKind
{
    Point, PvpData, ExcludeList, OpponentList, BattleHistoryList, Ticket, TicketTime, PreviousTicket,
    DefensePointList,
}

public static partial class Define
{
    static readonly ConstantTable<UserPvpBattleKind> pvpBattleSaveKeys = new(typeof(PvpBattleSaveKey));

    public static string KeyName(UserPvpBattleKind kind) => pvpBattleSaveKeys[kind];

    /// <summary>The keys of PvpBattleFile.json. The players' files hold these very texts.</summary>
    public static class PvpBattleSaveKey
    {
        public const string Point = "001_Point";
        public const string PvpData = "002_PvpData";
        public const string ExcludeList = "003_ExcludeList";
        public const string OpponentList = "004_OpponentList";
        /// <summary>
        /// Numbered 009 though its kind stands fifth in the enum, so a key can't be worked out from
        /// the enum's order.
        /// </summary>
        public const string BattleHistoryList = "009_BattleHistoryList";
        public const string Ticket = "005_Ticket";
        public const string TicketTime = "006_TicketTime";
        public const string PreviousTicket = "007_PreviousTicket";
        public const string DefensePointList = "008_DefensePointList";
    }
}
