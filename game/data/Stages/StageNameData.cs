namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A world at one difficulty.</summary>
[Table(MasterKind.StageName)]
public sealed class StageNameData : MasterDataBase
{
    /// <summary>The number of the world.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b1"), RowOf<EnemyData>] public int BossId;
    [JsonKey("b2")] public Type BossType;
    [JsonKey("b3")] public Type SubType;
    [JsonKey("c")] public int DifficultyLevel;
    [JsonKey("d")] public int Stamina;

    /// <summary>How many floors the world has.</summary>
    [JsonKey("e")] public int StageCount;

    [JsonKey("f")] public ItemPatternData ClearItem1 = new();

    /// <summary>How large the boss stands on the stage selection; the next five place it and its mask.</summary>
    [JsonKey("h")] public float ImageRate;

    [JsonKey("i")] public float ImageX;
    [JsonKey("j")] public float ImageY;
    [JsonKey("k")] public float ImageMaskX;
    [JsonKey("l")] public float ImageMaskY;
    [JsonKey("m")] public float ImageMaskRate;
    [JsonKey("na", "nb", "nc", "nd", "ne")] public LocalText Difficulty = new();

    /// <summary>What the pictures of the stage selection are called, without "_Front" and "_Back".</summary>
    [JsonKey("o"), Asset(Define.ResourceLoad.StageSelectPath, "_Front", "_Back")] public string StageSelectName = "";

    /// <summary>The world to be cleared first.</summary>
    [JsonKey("p"), RowOf<StageNameData>] public int OpenWorldId;

    /// <summary>At which difficulty.</summary>
    [JsonKey("q")] public int OpenDifficultyLevel;

    [JsonKey("la", "lb", "lc", "ld", "le")] public LocalText StageName = new();
    [JsonKey("ra"), HexColor] public Color DifficultyColorOne;
    [JsonKey("rb"), HexColor] public Color DifficultyColorTwo;
    [JsonKey("rc"), HexColor] public Color DifficultyColorThree;
    [JsonKey("rd"), HexColor] public Color DifficultyColorFour;
    [JsonKey("re"), HexColor] public Color DifficultyColorFive;
    [JsonKey("rf"), HexColor] public Color DifficultyColorSix;
    [JsonKey("t")] public ItemPatternData ClearItem2 = new();

    /// <summary>Raising it takes the progress of all players back once.</summary>
    [JsonKey("u")] public int ResetNumber;

    /// <summary>Raising it takes the clear times of all players back once.</summary>
    [JsonKey("v")] public int TimeResetNumber;

    [JsonKey("aaa")] public ClearTimeRewardData GoldClearTimeRewardData = new();
    [JsonKey("bbb")] public ClearTimeRewardData SilverClearTimeRewardData = new();
    [JsonKey("ccc")] public ClearTimeRewardData BronzeClearTimeRewardData = new();
    [JsonKey("w")] public int PotentialBoostOpenCount;

    public string NowTextDifficulty => Difficulty;
    public string NowTextStageName => StageName;

    public string StageSelectFront => StageSelectName + "_Front";
    public string StageSelectBack => StageSelectName + "_Back";
}
