namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using TreasureData = Tessaron.Battle.Item.TreasureData;

/// <summary>
/// Pays out a climb. All of it is saved at one stroke, together with the mark that it was paid: a game killed meanwhile has all of
/// it at the next start, or nothing, and never twice.
/// </summary>
sealed class Settlement
{
    readonly ClimbEnd climb;
    readonly int clearsBefore;

    public Settlement(ClimbEnd climb)
    {
        this.climb = climb;
        var world = climb.World;
        Record = DataStore.Stage.GetStage(climb.Kind, world.Id, world.DifficultyLevel) ?? new()
        {
            Id = world.Id,
            Difficulty = world.DifficultyLevel,
            StageKind = climb.Kind,
            ResetNumber = world.ResetNumber,
            TimeResetNumber = world.TimeResetNumber,
        };
        (clearsBefore, LastBestTime) = (Record.ClearCount, Record.BestClearTime);
        var times = new ClearTimes(world.GoldClearTimeRewardData ?? new(), world.SilverClearTimeRewardData ?? new(), world.BronzeClearTimeRewardData ?? new());
        (Medal, LastMedal) = (times.MedalFor(climb.Time ?? -1), times.MedalFor(LastBestTime));
    }

    /// <summary>How far the player has come in this world.</summary>
    public UserStageData Record { get; }

    /// <summary>That before this climb; −1 for none.</summary>
    public float LastBestTime { get; }

    public ClearMedal LastMedal { get; }
    public ClearMedal Medal { get; }

    public bool IsNewRecord => climb.Time is { } time && (LastBestTime < 0 || time < LastBestTime);

    /// <summary>Who has a gold one wins it anew with each record.</summary>
    public bool IsNewMedal => Medal > LastMedal || Medal == ClearMedal.Gold && IsNewRecord;

    /// <summary>Nobody is hurried at the first time.</summary>
    public bool IsTimed => climb.Time != null && (clearsBefore > 0 || climb.Kind == StageKind.EventStage);

    /// <summary>What it counts for in our other games.</summary>
    public MyCooperationMissionKind SharedMission => Record is not { StageKind: StageKind.NormalStage, Difficulty: 1, ClearCount: > 0 } ? MyCooperationMissionKind.None : Record.Id switch
    {
        5 => MyCooperationMissionKind.ClearWorld_005,
        10 => MyCooperationMissionKind.ClearWorld_010,
        _ => MyCooperationMissionKind.None,
    };

    /// <param name="treasures">Learn whether they are new to the player.</param>
    public void Pay(IReadOnlyList<TreasureData> treasures, int gold, int experience)
    {
        DataStore.Commit(() =>
        {
            MarkNew(treasures);
            Winnings.Earn(gold, experience);
            Winnings.Give([.. treasures.Select(treasure => new ItemPatternData(treasure.ItemType, treasure.ItemID, treasure.Quantity))]);
            MarkAsPaid();
            SaveRecord();
            Director.I.UserCommon.SetCombatPoint();
        });
        Director.I.Tracking.TrackEventAnalyticsQuestResult(Record.Id, Record.Difficulty, Record.StageKind, climb.IsClear, clearsBefore);
    }

    /// <summary>Comes before the gifts of new ranks, which may be of the same kind.</summary>
    static void MarkNew(IReadOnlyList<TreasureData> treasures)
    {
        var weapons = DataStore.Weapon.GetWeaponBookIds().ToHashSet();
        var characters = DataStore.Character.GetCharacterList().Select(character => character.Id).ToHashSet();
        foreach (var treasure in treasures)
            switch (treasure.ItemType)
            {
                case ItemType.Weapon:
                    treasure.IsNewItem = !weapons.Contains(treasure.ItemID);
                    DataStore.Mission.SaveJudgeData(MissionJudge.DailyQuestWeaponCount, 1);
                    DataStore.Mission.SaveJudgeData(MissionJudge.WeeklyQuestWeaponCount, 1);
                    break;
                case ItemType.Character:
                    treasure.IsNewItem = characters.Add(treasure.ItemID);
                    break;
            }
    }

    void MarkAsPaid()
    {
        if (DataStore.Battle.GetSuspendBattleData(BattleManager.Version, isIgnoreVersion: false) is not { } saved)
            return;
        saved.ReceiveResultReward(climb.IsClear);
        DataStore.Battle.SaveSuspendBattle(BattleManager.Version, saved);
    }

    void SaveRecord()
    {
        if (IsNewRecord)
            Record.BestClearTime = climb.Time!.Value;
        if (climb.IsClear)
            Record.ClearCount++;
        Record.Progress = Math.Max(Record.Progress, climb.Floors);
        DataStore.Stage.SaveStage(Record);
        if (SharedMission == MyCooperationMissionKind.None)
            return;
        var (id, type) = Define.GetMyCooperationMissionInfo(SharedMission);
        DataStore.Cooperation.AddCooperationAchievement(id, type);
    }
}
