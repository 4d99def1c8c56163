namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The taken rewards of the missions, and the counters of the events that missions ask for.</summary>
    public static partial class Mission
    {
        static readonly SavedValues<UserMissionKind> values = new(Define.SaveFileName.MissionFile, Define.KeyName);

        public static List<UserMissionData> GetMissionList(MissionType type)
        {
            if (ListOf(type) is { } kind)
                return values.GetList<UserMissionData>(kind);
            Log.Warning($"ミッションタイプ指定が正しくありません。 : {type}");
            return [];
        }

        public static void SaveMissionList(MissionType type, List<UserMissionData> missions)
        {
            if (ListOf(type) is { } kind)
                values.SetList(kind, missions);
        }

        public static void DeleteMissionList(MissionType type)
        {
            if (ListOf(type) is { } kind)
                values.Delete(kind);
        }

        static UserMissionKind? ListOf(MissionType type) => type switch
        {
            MissionType.Once => UserMissionKind.OnceList,
            MissionType.Daily => UserMissionKind.DailyList,
            MissionType.Weekly => UserMissionKind.WeeklyList,
            _ => null,
        };
    }
}
