namespace Tessaron.Battle;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>One floor of the world that is played.</summary>
public readonly record struct FloorData
{
    /// <summary>A floor with the usual values.</summary>
    public FloorData(int worldId, int stageId, int stageCount, int floorId, bool isBeforeBossStage, bool isBattleStartDirection)
    {
        (WorldId, StageId, StageCount, FloorId) = (worldId, stageId, stageCount, floorId);
        (IsBeforeBossStage, IsBattleStartDirection) = (isBeforeBossStage, isBattleStartDirection);
        RateHp = RateAttack = RateHpIncrease = RateAttackIncrease = RateDefense = RateDropGold = 1;
        BackGroundName = "BattleBG_0001";
        BgmDefine = BgmDefine.Battle01;
    }

    public FloorData(int worldId, int stageId, int stageCount, int floorId, StageData stageData, bool isBeforeBossStage, bool isBattleStartDirection)
        : this(worldId, stageId, stageCount, floorId, isBeforeBossStage, isBattleStartDirection)
    {
        PatternID = stageData.PatternID;
        StageFloorType = stageData.FloorType;
        SpriteNumber = stageData.PictureNumber;
        (RateHp, RateAttack, RateDefense, RateDropGold) = (stageData.RateHp, stageData.RateAttack, stageData.RateDefense, stageData.RateDropMoney);
        (RateHpIncrease, RateAttackIncrease) = (stageData.RateHpIncrease, stageData.RateAttackIncrease);
        StageExperience = stageData.StageExperience;
        BackGroundName = stageData.BackGroundName;
        BgmDefine = stageData.BgmType;
        EnemyShotColorType = stageData.EnemyShotColorType;
    }

    public int WorldId { get; }

    /// <summary>Its place in the world, from 1.</summary>
    public int StageId { get; }

    /// <summary>The number of its map.</summary>
    public int FloorId { get; init; }

    /// <summary>How many kinds of floors the world has.</summary>
    public int StageCount { get; }

    /// <summary>Which treasures lie here.</summary>
    public int PatternID { get; }

    public StageFloorType StageFloorType { get; }
    public bool IsBeforeBossStage { get; }

    /// <summary>Whether the boss is shown before the fight.</summary>
    public bool IsBattleStartDirection { get; }

    /// <summary>The set of chips that it is painted with.</summary>
    public int SpriteNumber { get; }

    public float RateHp { get; }
    public float RateAttack { get; }

    /// <summary>For enemies that come during the fight; 0 means that there is no difference.</summary>
    public float RateHpIncrease { get; }

    public float RateAttackIncrease { get; }
    public float RateDefense { get; }
    public float RateDropGold { get; }
    public int StageExperience { get; }
    public string BackGroundName { get => field ?? ""; }
    public BgmDefine BgmDefine { get; }
    public EnemyShotColorType EnemyShotColorType { get; }

    /// <summary>For a saved battle.</summary>
    public StageFloorData GetStageFloorData() => new(WorldId, StageId, FloorId);
}
