namespace Tessaron.Battle.Stage;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Define;

/// <summary>Leads through the floors of a world.</summary>
// To come: drawing the floors, loading one after the other, the end of the world and taking up a battle again.
public class BattleStageManager : BaseStageManager
{
    readonly List<FloorData> floorDataList = [default];

    protected int floorIdListIndex;
    protected int difficultyLevel = 1;
    protected StageKind worldKind = StageKind.NormalStage;

    public int DifficultyLevel => difficultyLevel;
    public StageKind WorldKind => worldKind;

    /// <summary>Which maps it takes.</summary>
    public StageKind StageType => WorldKind == StageKind.EventStage ? StageKind.EventStage : StageKind.NormalStage;

    /// <summary>The place of the current floor, from 1.</summary>
    public int StageId => floorIdListIndex + 1;

    public IReadOnlyList<FloorData> FloorDataList => floorDataList;
    public FloorData FloorData => floorDataList[floorIdListIndex];
    public WorldData? WorldData { get; protected set; }

    /// <summary>The last floor.</summary>
    public int EndStage { get; protected set; } = 1000;

    /// <param name="isMainMenu">Whether the menu said which world to play.</param>
    public void Initialize(
        BattleEnemyManager enemyManager, GimmickManager gimmickManager, (int WorldId, int DifficultyLevel, StageKind StageKind) worldData,
        bool isMainMenu, Action worldEnd, Reference<bool> isLoadSuspendData)
    { }

    /// <summary>Loads the first floor.</summary>
    public void AwakeLoadStage() { }

    /// <summary>Goes on to the next floor, or ends the world.</summary>
    public void LoadNextStage() { }

    public bool IsClear() => StageId > EndStage;

    public void StageSkip() { }

    public float GetTotalExperiencePoint() => 0;
}
