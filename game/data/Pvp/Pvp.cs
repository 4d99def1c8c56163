namespace Tessaron.Define;

/// <summary>The values kept in PvpBattleFile.json.</summary>
public enum UserPvpBattleKind
{
    Point, PvpData, ExcludeList, OpponentList, BattleHistoryList, Ticket, TicketTime, PreviousTicket,
    DefensePointList, EntryLeague, UnsentLeague, JudgedLeague,
}

/// <summary>The leagues, from the lowest to the highest.</summary>
public enum PvpClass
{
    None = 0,
    Beginner = 1,
    Bronze = 2,
    Silver = 3,
    Gold3 = 4,
    Gold2 = 5,
    Gold1 = 6,
    Platinum3 = 7,
    Platinum2 = 8,
    Platinum1 = 9,
    Diamond = 10,
    Rainbow = 11,
    God = 12,
}

/// <summary>What decides whether a player changes the class.</summary>
public enum PvpClassUpType { PvpPoint, Ranking }

/// <summary>What a new league has made of the player's class.</summary>
public enum PvpClassUpDirectionType { None, RankStay, RankUp, RankDown, RankTop, NonParticipationStay, NonParticipationDown }

public enum PvpResultType { Entry = -1, Lose, Win, Draw }

/// <summary>Tickets that grow back, tickets that were given, and both together.</summary>
public enum TicketType { None, Normal, Add, Total }

/// <summary>Whether a match offers special skills in the order of their list or draws them.</summary>
public enum SpecialSkillAcquisitionType { Fixed, Random }

/// <summary>The rhythm in which a match gives out weapons.</summary>
public enum WeaponAppearanceType { Constance, ShortTerm, CurtainRaising }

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
        public const string BattleHistoryList = "009_BattleHistoryList";
        public const string Ticket = "005_Ticket";
        public const string TicketTime = "006_TicketTime";
        public const string PreviousTicket = "007_PreviousTicket";
        public const string DefensePointList = "008_DefensePointList";
        public const string EntryLeague = "010_EntryLeague";
        public const string UnsentLeague = "011_UnsentLeague";
        public const string JudgedLeague = "012_JudgedLeague";
    }
}
