namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Some floors of a stage that are alike.</summary>
[Table(Define.MasterData.StageNormal, Define.MasterData.StageEvent)]
public sealed class StageData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int DifficultyLevel;
    [JsonKey("d")] public StageFloorType FloorType;

    /// <summary>The last of these floors; they begin after those of the row before.</summary>
    [JsonKey("e")] public int EndFloor;

    /// <summary>The number of the background.</summary>
    [JsonKey("f")] public int PictureNumber;

    /// <summary>The maps to draw from, each at most once; without any, the drawing goes on in the row before.</summary>
    [JsonKey("g")] public List<int> FloorList = [];

    [JsonKey("h")] public float RateHp;
    [JsonKey("i")] public float RateAttack;
    [JsonKey("j")] public float RateDefense;
    [JsonKey("k")] public float RateDropMoney;
    [JsonKey("l")] public int StageExperience;
    [JsonKey("m"), Asset(Define.ResourceLoad.StageBackGroundPath, "", "_Middle", "_Near")] public string BackGroundName = "";
    [JsonKey("o")] public BgmDefine BgmType;

    /// <summary>The treasures of these floors: rows of the settings with the same number.</summary>
    [JsonKey("p")] public int PatternID;

    [JsonKey("q")] public float RateHpIncrease;
    [JsonKey("r")] public float RateAttackIncrease;
    [JsonKey("s"), Fallback<EnemyShotColorType>(EnemyShotColorType.Background)] public EnemyShotColorType EnemyShotColorType;
}
