namespace Tessaron.Define;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Our games that share missions.</summary>
public enum CooperationAppli
{
    None, TindrelJP = 101, TindrelEN, TindrelKR, TindrelTW, Quillon = 201, Tessaron = 301, Olvarin = 401,
    Zenth = 501,
}

/// <summary>How far the link with another game is.</summary>
public enum CooperationStatus { NONE, APPLYING, RELEASE, LINKED, AWAITING }

public enum CooperationMissionType { None, Special, Repeat_Daily = 11, Repeat_Weekly, Repeat_Monthly }

public enum CooperationMissionGroup { None, Special, Repeat }

public enum CooperationMissionStatus { NOT_CLEARED, CLEARED, RECIEVED }

public enum CooperationMissionReward { None, Money, Gem }

/// <summary>The missions for our other games that are achieved in this one.</summary>
public enum MyCooperationMissionKind { None, CompletedTutorial, ClearWorld_005, ClearWorld_010 }

/// <summary>The values kept in Cooperation.json.</summary>
public enum UserCooperationKind { Password, Achievement, Claim }

public static partial class Define
{
    /// <summary>Shared missions go by a clock nine hours ahead of UTC, on which days begin at three in the morning.</summary>
    const int DayStart = 3, HoursAheadOfUtc = 9;

    static readonly ConstantTable<UserCooperationKind> cooperationSaveKeys = new(typeof(CooperationSaveKey));

    public static string GetAppliName(CooperationAppli appli) => appli switch
    {
        _ when IsTindrel(appli) => CooperationText(26),
        CooperationAppli.Quillon => CooperationText(27),
        CooperationAppli.Tessaron => CooperationText(28),
        CooperationAppli.Olvarin => CooperationText(30),
        CooperationAppli.Zenth => CooperationText(29),
        _ => "",
    };

    public static string GetAppliDescription(CooperationAppli appli) => appli switch
    {
        _ when IsTindrel(appli) => CooperationText(38),
        CooperationAppli.Quillon => CooperationText(39),
        CooperationAppli.Olvarin => CooperationText(40),
        CooperationAppli.Zenth => CooperationText(41),
        _ => "",
    };

    public static string GetMissionName(CooperationAppli appli, int missionId) => MissionText("Name", appli, missionId);

    public static string GetMissionDescription(CooperationAppli appli, int missionId) => MissionText("Desc", appli, missionId);

    /// <summary>The last second of the day, week or month in which a mission can be done, in Unix seconds.</summary>
    public static long GetCooperationMissionDeadLine(long nowTime, CooperationMissionType type)
    {
        long seconds = FindCooperationMissionDeadLine(nowTime, type);
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"アプリ間連携 : deadline(UTC+0):{DateTime.UnixEpoch.AddSeconds(seconds)}"));
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"アプリ間連携 : deadline_UnixTime(UTC+0):{seconds}"));
        return seconds;
    }

    /// <summary>The same without a word in the log, which anybody who asks a server could fill.</summary>
    public static long FindCooperationMissionDeadLine(long nowTime, CooperationMissionType type)
    {
        var day = DateTime.UnixEpoch.AddSeconds(nowTime).AddHours(HoursAheadOfUtc - DayStart).Date;
        day = type switch
        {
            CooperationMissionType.Repeat_Monthly => day.AddDays(1 - day.Day).AddMonths(1),
            CooperationMissionType.Repeat_Weekly => NextMonday(day),
            CooperationMissionType.Repeat_Daily => day.AddDays(1),
            _ => day,
        };
        return (long)(day.AddHours(DayStart - HoursAheadOfUtc).AddSeconds(-1) - DateTime.UnixEpoch).TotalSeconds;
    }

    /// <summary>All times are 0 where nothing has happened.</summary>
    public static CooperationMissionStatus GetMissionStatus(CooperationMissionType type, long receivedTime, long clearedTime, long deadline)
    {
        if (receivedTime == 0)
            return clearedTime != 0 ? CooperationMissionStatus.CLEARED : CooperationMissionStatus.NOT_CLEARED;
        bool hasBegunAnew = deadline < 1 && GetCooperationMissionGroupFromType(type) == CooperationMissionGroup.Repeat;
        return hasBegunAnew ? CooperationMissionStatus.NOT_CLEARED : CooperationMissionStatus.RECIEVED;
    }

    public static CooperationMissionGroup GetCooperationMissionGroupFromType(CooperationMissionType type) => type switch
    {
        CooperationMissionType.Special => CooperationMissionGroup.Special,
        CooperationMissionType.Repeat_Daily or CooperationMissionType.Repeat_Weekly or CooperationMissionType.Repeat_Monthly =>
            CooperationMissionGroup.Repeat,
        _ => CooperationMissionGroup.None,
    };

    /// <summary>Under which number and type servers know a mission of this game.</summary>
    public static (int Id, CooperationMissionType Type) GetMyCooperationMissionInfo(MyCooperationMissionKind kind) =>
        ((int)kind, kind > MyCooperationMissionKind.None && Enum.IsDefined(kind) ? CooperationMissionType.Special : CooperationMissionType.None);

    public static string KeyName(UserCooperationKind kind) => cooperationSaveKeys[kind];

    static DateTime NextMonday(DateTime day) => day.AddDays(7 - ((int)day.DayOfWeek + 6) % 7);

    static bool IsTindrel(CooperationAppli appli) => appli is >= CooperationAppli.TindrelJP and <= CooperationAppli.TindrelTW;

    static string CooperationText(int index) => Localization.GetText(LocalizeSheet.MainMenu, "Cooperation", index);

    static string MissionText(string part, CooperationAppli appli, int missionId)
    {
        string name = appli switch
        {
            _ when IsTindrel(appli) => "Tindrel",
            CooperationAppli.Quillon => "QuillonMix",
            CooperationAppli.Tessaron => "Tessaron",
            CooperationAppli.Olvarin => "Olvarinhold",
            CooperationAppli.Zenth => "Zenth",
            _ => "",
        };
        return Localization.GetText(LocalizeSheet.MainMenu, string.Create(CultureInfo.InvariantCulture, $"Mission_{part}_{name}{missionId:00}"), -1);
    }

    /// <summary>The keys of Cooperation.json. The players' files hold these very texts.</summary>
    public static class CooperationSaveKey
    {
        public const string Password = "001_Password";
        public const string Achievement = "002_Achievement";
        public const string Claim = "003_Claim";
    }
}
