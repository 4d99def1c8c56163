namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Knows which missions are open and which are done. What it knows is as old as the last <see cref="UpdateMissionData"/>.</summary>
public sealed class MissionDataManager
{
    static readonly MissionType[] types = [MissionType.Once, MissionType.Daily, MissionType.Weekly];

    readonly Dictionary<MissionType, List<UserMissionData>> userSaveList = [];
    readonly Dictionary<MissionJudge, int> judgeList = [];
    List<MissionData> masterList = [];

    /// <summary>Reads the table.</summary>
    public void Init() => masterList = [.. DataStore.Mission.LoadMaster().OrderBy(mission => mission.Order)];

    public void UpdateMissionData()
    {
        UpdateSaveListAll();
        UpdateJudgeList();
    }

    public void UpdateSaveListAll()
    {
        userSaveList.Clear();
        foreach (var type in types)
            userSaveList.Add(type, DataStore.Mission.GetMissionList(type));
    }

    public void UpdateJudgeList()
    {
        judgeList.Clear();
        foreach (var type in types)
            foreach (var (judge, count) in DataStore.Mission.GetJudgeDataList(type))
                judgeList.TryAdd(judge, count);
    }

    /// <summary>0 for what never happened.</summary>
    public int GetJudgeCountValue(MissionJudge judge) => judgeList.GetValueOrDefault(judge);

    /// <summary>How far a mission has come, and no further than its end. What was noted as done stays so, though its counter has begun anew.</summary>
    public int GetAchieveValue(MissionData mission) => Find(userSaveList[mission.Type], mission.Category, mission.MissionId) != null
        ? (int)mission.TargetValue
        : Math.Min(GetJudgeCountValue(mission.Judge), (int)mission.TargetValue);

    /// <summary>Those whose reward wasn't taken, and whose forerunner's was. When they are to be seen is the page's matter.</summary>
    public List<MissionData> GetOpenList() => masterList.FindAll(mission =>
        userSaveList.TryGetValue(mission.Type, out var saved)
        && !IsReceived(saved, mission.Category, mission.MissionId)
        && (mission is { ReleaseCategory: 0, ReleaseId: 0 } || IsReceived(saved, mission.ReleaseCategory, mission.ReleaseId)));

    /// <summary>Those whose reward waits.</summary>
    public List<MissionData> GetRewardListAll() => GetOpenList().FindAll(mission => GetAchieveValue(mission) >= mission.TargetValue);

    /// <inheritdoc cref="GetRewardListAll"/>
    public List<MissionData> GetRewardListOneType(MissionType type) => GetRewardListAll().FindAll(mission => mission.Type == type);

    public bool CanGetReward(MissionType type) => GetRewardListOneType(type).Count > 0;

    /// <summary>Notes that the reward was taken.</summary>
    public void UpdateGetMission(MissionType type, int category, int missionId)
    {
        if (!userSaveList.TryGetValue(type, out var saved))
            return;
        if (Find(saved, category, missionId) is { } mission)
            mission.IsGet = true;
        else
            saved.Add(new() { Category = category, MissionId = missionId, IsGet = true });
        DataStore.Mission.SaveMissionList(type, saved);
    }

    public void ResetDaily() => Reset(MissionType.Daily);

    /// <summary>Goals never end: those that a counter of the week has done are noted before it begins anew.</summary>
    public void ResetWeekly()
    {
        UpdateMissionData();
        var goals = userSaveList[MissionType.Once];
        var done = GetRewardListOneType(MissionType.Once).FindAll(goal => Find(goals, goal.Category, goal.MissionId) == null);
        goals.AddRange(done.Select(goal => new UserMissionData { Category = goal.Category, MissionId = goal.MissionId }));
        DataStore.Commit(() =>
        {
            DataStore.Mission.SaveMissionList(MissionType.Once, goals);
            Reset(MissionType.Weekly);
        });
    }

    /// <summary>Serves those who build the game.</summary>
    public void ResetAll()
    {
        foreach (var type in types)
            Reset(type);
    }

    static void Reset(MissionType type) => DataStore.Commit(() =>
    {
        DataStore.Mission.DeleteMissionList(type);
        DataStore.Mission.DeleteJudgeDataList(type);
    });

    static UserMissionData? Find(List<UserMissionData> saved, int category, int missionId) =>
        saved.Find(mission => mission.Category == category && mission.MissionId == missionId);

    static bool IsReceived(List<UserMissionData> saved, int category, int missionId) => Find(saved, category, missionId) is { IsGet: true };
}
