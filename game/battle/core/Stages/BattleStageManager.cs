namespace Tessaron.Battle.Stage;

using System.Globalization;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads through the floors of a world.</summary>
public class BattleStageManager : BaseStageManager
{
    /// <summary>The files of so many floors are loaded together, and the figures of their enemies with them.</summary>
    public const int StageDataLoadSpan = 5;

    const int BackGroundNumberStart = 9;

    public BackgroundScroll backgroundScroll;
    public FallingLeaves fallingLeaves;

    protected int startStageId = 1;
    protected int floorIdListIndex;
    protected int difficultyLevel = 1;
    protected StageKind worldKind = StageKind.NormalStage;

    readonly Tessaron.CreateStage.StageData[] stageDatas = new Tessaron.CreateStage.StageData[StageDataLoadSpan];
    List<FloorData> floorDataList = [default];
    FloorPlan? plan;
    Reference<bool>? isLoadSuspendData;
    bool isWorldLoad;

    public event Action? WorldEnd;
    public event Action<IReadOnlyList<Tessaron.CreateStage.StageData>>? LoadEnemySkeletonAssets;
    public event Action<Action>? SetLoadEnemySkeletonCompleteCallback;
    public event Action<IReadOnlyList<SetEnemyData>>? GenerateEnemy;
    public event Action<IReadOnlyList<SetGimmickData>, FloorData>? GenerateGimmick;

    public int DifficultyLevel => difficultyLevel;
    public StageKind WorldKind => worldKind;

    /// <summary>Which maps it takes.</summary>
    public StageKind StageType => WorldKind == StageKind.EventStage ? StageKind.EventStage : StageKind.NormalStage;

    /// <summary>The place of the current floor, from 1.</summary>
    [Derived] public int StageId { get => floorIdListIndex + 1; set => floorIdListIndex = value - 1; }

    public IReadOnlyList<FloorData> FloorDataList => floorDataList;

    /// <summary>The current floor; after the end of the world the last one.</summary>
    public FloorData FloorData => floorDataList[Math.Clamp(floorIdListIndex, 0, floorDataList.Count - 1)];

    public WorldData? WorldData { get; protected set; }

    /// <summary>The last floor.</summary>
    public int EndStage { get; protected set; } = 1000;

    /// <param name="isMainMenu">Whether the menu said which world to play.</param>
    public void Initialize(
        BattleEnemyManager enemyManager, GimmickManager gimmickManager, (int WorldId, int DifficultyLevel, StageKind StageKind) worldData,
        bool isMainMenu, Action worldEnd, Reference<bool> isLoadSuspendData)
    {
        this.isLoadSuspendData = isLoadSuspendData;
        LoadEnemySkeletonAssets += enemyManager.LoadEnemySkeletonAssets;
        SetLoadEnemySkeletonCompleteCallback += enemyManager.SetLoadEnemySkeletonCompleteAction;
        GenerateEnemy += enemyManager.GenerateEnemy;
        GenerateGimmick += gimmickManager.GenerateGimmick;
        WorldEnd += worldEnd;
        isWorldLoad = true;
        (worldId, difficultyLevel, worldKind) = worldData;
        startStageId = StageId = 1;
        BattleUtility.I.SetStageSettingData(worldId, difficultyLevel, worldKind);
        plan = new(worldId, difficultyLevel, worldKind);
        if (!plan.IsEmpty)
            EndStage = plan.EndFloor;
        SetFloors(plan.Draw());
        WorldData = FindWorldData();
    }

    /// <summary>Takes up a saved battle on the floor that it had reached.</summary>
    public void SetSuspendData(SuspendBattleData suspendData)
    {
        startStageId = StageId = suspendData.StageId;
        SetFloors(plan!.Restore(suspendData.StageFloorDataList));
    }

    /// <summary>Loads the first floor; without a world it just shows a background.</summary>
    public void AwakeLoadStage()
    {
        if (isWorldLoad)
            StartLoadStageCallbackMethod(LoadStageData);
        else
            backgroundScroll.Show(StandardBackGround, () =>
            {
                Director.I.Fade.FadeIn(null, 0);
                Director.I.Overlay.SetEnableCover(false);
            });
    }

    /// <summary>Goes on to the next floor, or ends the world.</summary>
    public void LoadNextStage()
    {
        floorIdListIndex++;
        if (IsClear())
            WorldEnd?.Invoke();
        else
            StartLoadStageCallbackMethod(LoadStageData);
    }

    public bool IsClear() => StageId > EndStage;

    /// <summary>Ends the world here.</summary>
    public void StageSkip()
    {
        if (IsClear())
            return;
        floorIdListIndex = EndStage;
        WorldEnd?.Invoke();
    }

    public void LoadStageData()
    {
        IsFloorLoading = true;
        if ((StageId - startStageId) % StageDataLoadSpan == 0)
            SettingStageData();
        else
            LoadStage();
    }

    /// <summary>Goes to any floor.</summary>
    public void LoadStage(int index)
    {
        floorIdListIndex = index;
        IsFloorLoading = true;
        SettingStageData();
    }

    /// <summary>Whichever map was drawn for a floor, it has this one when it is loaded next.</summary>
    public void ChooseMap(int stageId, int floorId) => floorDataList[stageId - 1] = floorDataList[stageId - 1] with { FloorId = floorId };

    /// <summary>Of all floors up to the current one.</summary>
    public float GetTotalExperiencePoint() => floorDataList.Take(StageId).Sum(floor => floor.StageExperience);

    public override void SetGray(float grayAmount)
    {
        base.SetGray(grayAmount);
        backgroundScroll.GrayAmount = grayAmount;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        isLoadSuspendData = null;
        WorldEnd = null;
        LoadEnemySkeletonAssets = null;
        SetLoadEnemySkeletonCompleteCallback = null;
        GenerateEnemy = null;
        GenerateGimmick = null;
    }

    void SetFloors(List<FloorData> floors)
    {
        if (floors.Count == 0)
            return;
        floorDataList = floors;
        // A list that is too short ends the world early, not in a floor that isn't there.
        EndStage = Math.Min(EndStage, floors.Count);
        BattleUtility.I.Sound.RegisterBgm(floors.Select(floor => floor.BgmDefine).Distinct());
    }

    WorldData? FindWorldData()
    {
        if (worldKind == StageKind.NormalStage && DataStore.StageName.LoadNormalMaster().Find(row => IsThis(row.Id, row.DifficultyLevel)) is { } world)
            return new(world);
        if (worldKind == StageKind.EventStage && DataStore.StageName.LoadEventMaster().Find(row => IsThis(row.Id, row.DifficultyLevel)) is { } quest)
            return new(quest);
        if (worldKind != StageType)
            return null;
        Log.Error($"World {worldId} has no name for difficulty {difficultyLevel}.");
        return new() { Id = worldId, DifficultyLevel = difficultyLevel };

        bool IsThis(int id, int difficulty) => (id, difficulty) == (worldId, difficultyLevel);
    }

    /// <summary>Loads the files of the next floors, then builds the first of them.</summary>
    void SettingStageData()
    {
        int missing = Math.Min(StageDataLoadSpan, floorDataList.Count - floorIdListIndex);
        for (int i = missing; i < StageDataLoadSpan; i++)
            stageDatas[i] = new();
        for (int i = 0, count = missing; i < count; i++)
        {
            int slot = i;
            stageLoader.LoadStageData(worldId, floorDataList[floorIdListIndex + slot].FloorId, Take, StageType, BattleUtility.I.IsResources);

            void Take(Tessaron.CreateStage.StageData? file)
            {
                stageDatas[slot] = file ?? new();
                if (--missing > 0)
                    return;
                LoadEnemySkeletonAssets?.Invoke(stageDatas);
                LoadStage();
            }
        }
    }

    void LoadStage() => CreateStageMap(worldId, FloorData.FloorId, FloorData.SpriteNumber, StageType, stageData =>
    {
        if (stageData == null)
        {
            GiveUp();
            return;
        }
        // Nothing may touch anything before all of the floor stands.
        Physics.IsAutomatic = false;
        SetLoadEnemySkeletonCompleteCallback?.Invoke(() => Populate(stageData));
    });

    void Populate(Tessaron.CreateStage.StageData stageData)
    {
        GenerateGimmick?.Invoke(stageData.GimmickDataList, FloorData);
        if (isLoadSuspendData?.Value != true)
            GenerateEnemy?.Invoke(stageData.EnemyDataList);
        if (backgroundScroll.TextureName == FloorData.BackGroundName)
            EndLoad();
        else
            backgroundScroll.Show(FloorData.BackGroundName, EndLoad);
        SetEnemyShotColor();
        backgroundScroll.SetSize();
    }

    void EndLoad()
    {
        Physics.IsAutomatic = true;
        IsFloorLoading = false;
        EndStageLoadCallbackMethod();
    }

    /// <summary>Either the floor says which colour, or the number at the end of its background's name.</summary>
    void SetEnemyShotColor()
    {
        bool isByBackground = FloorData.EnemyShotColorType == EnemyShotColorType.Background;
        var colors = isByBackground ? ColorDefine.BackgroundEnemyShotColorList : ColorDefine.EnemyShotColorList;
        int number = isByBackground ? NumberOf(FloorData.BackGroundName) : (int)FloorData.EnemyShotColorType;
        if (number >= 0 && number < colors.Count)
            BattleUtility.I.BattleUnit.EnemyShotColor = colors[number];
    }

    static int NumberOf(string background) =>
        background.Length >= BackGroundNumberStart
        && int.TryParse(background.AsSpan(BackGroundNumberStart), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : -1;
}
