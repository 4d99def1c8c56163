namespace Tessaron.Define;

/// <summary>The values kept in MissionFile.json.</summary>
public enum UserMissionKind { OnceList, DailyList, WeeklyList, JudgeCountOnce, JudgeCountDaily, JudgeCountWeekly }

public enum MissionType { None, Once, Daily, Weekly }

/// <summary>What a reported value does to the counter of a mission.</summary>
public enum MissionCountType { None, UpdateMax, Add, Once }

public static partial class Define
{
    static readonly ConstantTable<UserMissionKind> missionSaveKeys = new(typeof(MissionSaveKey));

    public static string KeyName(UserMissionKind kind) => missionSaveKeys[kind];

    /// <summary>The keys of MissionFile.json. The players' files hold these very texts.</summary>
    public static class MissionSaveKey
    {
        public const string OnceList = "001_OnceList";
        public const string DailyList = "002_DailyList";
        public const string WeeklyList = "003_WeeklyList";
        public const string JudgeCountOnce = "004_JudgeCountOnce";
        public const string JudgeCountDaily = "005_JudgeCountDaily";
        public const string JudgeCountWeekly = "006_JudgeCountWeekly";
    }
}
