namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>A quest with all its difficulties: held by the server, opened by the player, or neither. It is as old as the list that it came with.</summary>
public sealed class EventQuestGroupData
{
    const int Endless = -1;

    /// <summary>Nobody has to be told of an end that is further away, in seconds.</summary>
    const long LongestPeriod = 60 * UserCommonManager.UnitDay;

    readonly List<EventQuestGeneralizeData> eventQuestGeneralizeDataList = [];

    /// <summary>When the list came, by the clock of the server.</summary>
    readonly long getDataTiming = Now;

    readonly bool isReset;
    long elapsedTime;

    /// <summary>A quest that the server holds. A new version of it begins anew, and what renews the tries renews them.</summary>
    public EventQuestGroupData(QuestEventData quest, IReadOnlyList<EventStageNameData> rows, int userRank) : this(quest.QuestId, quest, null, rows, userRank)
    {
        bool isNewVersion = quest.Version != UserWorldData.Version;
        UserWorldData.Version = quest.Version;
        if (isReset)
            UserWorldData.SelectDifficulty = FirstRow.DifficultyLevel;
        if (quest.UpdateToken != UserWorldData.UpdateToken)
            ResetTryCount();
        else if (isNewVersion)
            DataStore.Stage.SaveWorldData(UserWorldData);
        if (isNewVersion)
        {
            UserWorldData.SelectDifficulty = FirstRow.DifficultyLevel;
            eventQuestGeneralizeDataList.ForEach(difficulty => difficulty.ResetProgressData());
        }
        if (quest.CoolTime <= 0 || UserWorldData.TryCount < 1)
            return;
        RevivalTime = UserWorldData.TryTiming + quest.CoolTime * UserCommonManager.UnitMinute - getDataTiming;
        if (RevivalTime <= 0)
            ResetTryCount();
    }

    /// <summary>A quest that the player has opened.</summary>
    public EventQuestGroupData(UserOpenStageData opened, IReadOnlyList<EventStageNameData> rows, int userRank) : this(opened.Id, null, opened, rows, userRank) { }

    /// <param name="rows">One of them has to be the quest's.</param>
    public EventQuestGroupData(int id, QuestEventData? quest, UserOpenStageData? opened, IReadOnlyList<EventStageNameData> rows, int userRank)
    {
        (QuestId, QuestEventData, UserOpenStageData) = (id, quest, opened);
        foreach (var row in rows.Where(row => row.Id == id).OrderBy(row => row.DifficultyLevel))
        {
            eventQuestGeneralizeDataList.Add(new(row, userRank, out bool isResetDifficulty));
            isReset |= isResetDifficulty;
        }
        UserWorldData = GetUserWorldData(FirstRow);
    }

    public IReadOnlyList<EventQuestGeneralizeData> EventQuestGeneralizeDataList => eventQuestGeneralizeDataList;

    /// <summary>What the server says of it.</summary>
    public QuestEventData? QuestEventData { get; }

    /// <summary>For how long the player has opened it.</summary>
    public UserOpenStageData? UserOpenStageData { get; private set; }

    public UserWorldData UserWorldData { get; private set; }
    public int QuestId { get; }

    /// <summary>Seconds from the list until used tries come back.</summary>
    public long RevivalTime { get; }

    public float Priority => FirstRow.Priority;
    public bool IsUserOpenStageData => UserOpenStageData != null;
    public bool IsFirstQuestRankLimit => eventQuestGeneralizeDataList[0].IsRankLimit;

    /// <summary>Whether all tries are used up; so are those of a quest that nobody holds.</summary>
    public bool IsLimit => !IsHeld || IsTryCountExistLimit && RemainingTryCount <= 0;

    public bool IsTryCountExistLimit => TryLimitCount > 0;
    public int RemainingTryCount => IsHeld ? TryLimitCount - UserWorldData.TryCount : 0;

    /// <summary>Whether it stays in sight when its tries are used up.</summary>
    public bool StaysUsedUp => QuestEventData is { CoolTimeDisplay: CoolTimeDisplay.RemainingTime };

    public bool IsRevival => QuestEventData is { CoolTime: > 0 };

    /// <summary>The seconds that are left of it.</summary>
    public long PeriodTime =>
        QuestEventData != null ? QuestEventData.RemainingTime - elapsedTime
        : UserOpenStageData != null ? UserOpenStageData.OpenTiming + UserOpenStageData.OpenPeriod - getDataTiming - elapsedTime
        : 0;

    /// <summary>Whether its end is near enough to be told.</summary>
    public bool IsPeriodExistLimit => IsHeld && !IsEndless && PeriodTime <= LongestPeriod;

    public bool IsInSession => IsHeld && (IsEndless || PeriodTime > 0);

    static long Now => Director.I.UserCommon.GetNowTime();

    bool IsHeld => QuestEventData != null || UserOpenStageData != null;
    bool IsEndless => (QuestEventData?.RemainingTime ?? UserOpenStageData?.OpenPeriod) == Endless;
    int TryLimitCount => QuestEventData?.TryLimitCount ?? UserOpenStageData?.TryLimitCount ?? 0;
    EventStageNameData FirstRow => eventQuestGeneralizeDataList[0].EventStageNameData;

    /// <summary>The player's tries, or none. What lies in the future since a clock was put back counts as now.</summary>
    public UserWorldData GetUserWorldData(EventStageNameData row)
    {
        var world = DataStore.Stage.GetWorldData(StageKind.EventStage, QuestId)
            ?? new() { Id = QuestId, StageKind = StageKind.EventStage, TrackPoint = row.TrackPoint, Version = 1 };
        if (world.TryTiming > Now)
        {
            world.TryTiming = Now;
            DataStore.Stage.SaveWorldData(world);
        }
        return world;
    }

    public void UpdateUserWorldData() => UserWorldData = GetUserWorldData(FirstRow);

    /// <summary>Right before anybody asks how much is left of it.</summary>
    public void UpdateElapsedTime() => elapsedTime = Now - getDataTiming;

    public void ResetTryCount()
    {
        if (QuestEventData != null)
            (UserWorldData.UpdateToken, UserWorldData.TrackPoint) = (QuestEventData.UpdateToken, FirstRow.TrackPoint);
        UserWorldData.TryCount = 0;
        DataStore.Stage.SaveWorldData(UserWorldData);
    }

    /// <summary>Counts an expedition as a try.</summary>
    /// <param name="index">Of the difficulty.</param>
    public void StartEventQuest(int index)
    {
        var difficulty = eventQuestGeneralizeDataList[index];
        UserWorldData.TryTiming = Now;
        if (UserWorldData.TrackPoint == TrackPoint.Entry)
            UserWorldData.TryCount++;
        UserWorldData.SelectDifficulty = difficulty.EventStageNameData.DifficultyLevel;
        DataStore.Stage.SaveWorldData(UserWorldData);
        difficulty.SaveStage();
    }

    /// <summary>The player has paid for it: for some time or some tries.</summary>
    public void OpenQuest(EventStageNameData row)
    {
        var opened = UserOpenStageData ?? new() { Id = QuestId, StageKind = StageKind.EventStage };
        if (row.OpenType == ItemUseType.Time)
            (opened.OpenTiming, opened.OpenPeriod) = (Now, row.OpenValue * UserCommonManager.UnitMinute);
        else if (row.OpenType == ItemUseType.Count)
            (opened.OpenPeriod, opened.TryLimitCount) = (Endless, row.OpenValue);
        DataStore.Stage.SaveOpenStage(opened);
        UserOpenStageData = opened;
    }

    /// <summary>Asks for all signs of the quest.</summary>
    public void ResisterSprite() => eventQuestGeneralizeDataList.ForEach(difficulty => difficulty.RegisteSprite());
}
