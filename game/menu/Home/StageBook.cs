namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>All worlds and events by number and difficulty, how far the player has come there, and what each first clear opens.</summary>
public sealed class StageBook
{
    /// <summary>The first world, and its easiest difficulty.</summary>
    public const int StartId = 1, StartDifficultyLv = 1;

    readonly Dictionary<(int Id, int Difficulty), StageNameData> worlds;
    readonly Dictionary<(int Id, int Difficulty), EventStageNameData> events;
    readonly Dictionary<(int Id, int Difficulty), UserStageData> worldRecords = [];

    /// <summary>What waits for a stage to be cleared.</summary>
    readonly ILookup<(int Id, int Difficulty, StageKind Kind), (int Id, int Difficulty)> openings;

    /// <summary>Reads tables and records. Where the designers have begun a world anew, the player does, too.</summary>
    public StageBook()
    {
        worlds = DataStore.StageName.LoadNormalMaster().OrderBy(row => row.Id).ThenBy(row => row.DifficultyLevel).ToDictionary(row => (row.Id, row.DifficultyLevel));
        events = DataStore.StageName.LoadEventMaster().OrderBy(row => row.Id).ThenBy(row => row.DifficultyLevel).ToDictionary(row => (row.Id, row.DifficultyLevel));
        Enemies = DataStore.Enemy.LoadMaster().ToDictionary(enemy => enemy.Id);
        EndDifficultyLv = worlds.Keys.Select(key => key.Difficulty).DefaultIfEmpty(StartDifficultyLv).Max();
        openings = Enumerable.Concat(
                worlds.Values.Select(row => (Condition: (row.OpenWorldId, row.OpenDifficultyLevel, StageKind.NormalStage), Stage: (row.Id, row.DifficultyLevel))),
                events.Values.Select(row => (Condition: (row.OpenWorldId, row.OpenDifficultyLevel, StageKind.EventStage), Stage: (row.Id, row.DifficultyLevel))))
            .ToLookup(opening => opening.Condition, opening => opening.Stage);
        // A world that the tables don't know any more is left as it is, for the day when it comes back.
        foreach (var record in DataStore.Stage.GetAllStage(StageKind.NormalStage, 0).Where(record => worlds.ContainsKey(KeyOf(record))))
            worldRecords[KeyOf(record)] = record;
        EventRecords = DataStore.Stage.GetAllStage(StageKind.EventStage, 0).Where(record => events.ContainsKey(KeyOf(record))).ToDictionary(KeyOf);
        Reconcile();
    }

    public IReadOnlyDictionary<(int Id, int Difficulty), StageNameData> Worlds => worlds;
    public IReadOnlyDictionary<(int Id, int Difficulty), EventStageNameData> Events => events;
    public IReadOnlyDictionary<int, EnemyData> Enemies { get; }

    /// <summary>A world is open to the player where there is a record. They count once they are saved.</summary>
    public IReadOnlyDictionary<(int Id, int Difficulty), UserStageData> WorldRecords => worldRecords;

    /// <inheritdoc cref="WorldRecords"/>
    public IReadOnlyDictionary<(int Id, int Difficulty), UserStageData> EventRecords { get; }

    /// <summary>The highest of all worlds.</summary>
    public int EndDifficultyLv { get; }

    public IEnumerable<(int Id, int Difficulty)> OpenedBy(int id, int difficulty, StageKind kind) => openings[(id, difficulty, kind)];

    /// <summary>Opens a world; a record that was there is replaced.</summary>
    public UserStageData Open(int id, int difficulty, int progress = 0, int clearCount = 0)
    {
        var row = worlds.GetValueOrDefault((id, difficulty));
        UserStageData record = new()
        {
            Id = id,
            Difficulty = difficulty,
            ClearCount = clearCount,
            StageKind = StageKind.NormalStage,
            Progress = progress,
            ResetNumber = row?.ResetNumber ?? 0,
            TimeResetNumber = row?.TimeResetNumber ?? 0,
        };
        DataStore.Stage.SaveStage(record);
        worldRecords[(id, difficulty)] = record;
        return record;
    }

    static (int Id, int Difficulty) KeyOf(UserStageData record) => (record.Id, record.Difficulty);

    void Reconcile()
    {
        var changed = worldRecords.Values.Where(record => Reconcile(record, worlds[KeyOf(record)])).ToList();
        if (changed.Count > 0)
            DataStore.Stage.SaveStageList(changed);
    }

    static bool Reconcile(UserStageData record, StageNameData row)
    {
        bool isNew = record.ResetNumber != row.ResetNumber, isTimeNew = record.TimeResetNumber != row.TimeResetNumber;
        if (isNew)
            (record.ResetNumber, record.Progress, record.ClearCount, record.IsGetReward) = (row.ResetNumber, 0, 0, false);
        if (isTimeNew)
        {
            (record.TimeResetNumber, record.BestClearTime) = (row.TimeResetNumber, UserStageData.NoTime);
            record.IsTimeAttackGoldReward = record.IsTimeAttackSilverReward = record.IsTimeAttackBronzeReward = false;
        }
        bool isShorter = record.Progress > row.StageCount;
        if (isShorter)
            record.Progress = row.StageCount;
        return isNew || isTimeNew || isShorter;
    }
}
