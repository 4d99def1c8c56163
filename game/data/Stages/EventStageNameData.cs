namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An event quest at one difficulty.</summary>
[Table(MasterKind.EventStageName, IsBuiltIn = true)]
public sealed class EventStageNameData : MasterDataBase
{
    /// <summary>The number of the quest.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b"), Asset(Define.ResourceLoad.StageEventPath)] public string ImageName = "";
    [JsonKey("c")] public int DifficultyLevel;
    [JsonKey("d")] public int Stamina;

    /// <summary>How many floors the quest has.</summary>
    [JsonKey("e")] public int StageCount;

    [JsonKey("ea")] public Attribute Attribute;
    [JsonKey("eb")] public Type Type;
    [JsonKey("ec")] public Type SubType;
    [JsonKey("f")] public ItemPatternData Item1 = new();
    [JsonKey("t")] public ItemPatternData Item2 = new();
    [JsonKey("la", "lb", "lc", "ld", "le")] public LocalText StageName = new();
    [JsonKey("na", "nb", "nc", "nd", "ne")] public LocalText Difficulty = new();
    [JsonKey("ra"), HexColor] public Color DifficultyColorOne;
    [JsonKey("rb"), HexColor] public Color DifficultyColorTwo;
    [JsonKey("rc"), HexColor] public Color DifficultyColorThree;
    [JsonKey("rd"), HexColor] public Color DifficultyColorFour;
    [JsonKey("re"), HexColor] public Color DifficultyColorFive;
    [JsonKey("rf"), HexColor] public Color DifficultyColorSix;
    [JsonKey("sa", "sb", "sc", "sd", "se")] public LocalText BannerTextLeft = new();
    [JsonKey("ta", "tb", "tc", "td", "te")] public LocalText BannerTextCenter = new();
    [JsonKey("va", "vb", "vc", "vd", "ve")] public LocalText BannerTextBottom = new();

    /// <summary>The quest to be cleared first.</summary>
    [JsonKey("p"), RowOf<EventStageNameData>] public int OpenWorldId;

    /// <summary>At which difficulty.</summary>
    [JsonKey("q")] public int OpenDifficultyLevel;

    /// <summary>What opening the quest costs; free if neither gems nor items are asked.</summary>
    [JsonKey("w")] public int OpenQuestGemCount;

    [JsonKey("x"), RowOf<ItemData>] public int OpenQuestItemId;
    [JsonKey("y")] public int OpenQuestItemCount;

    /// <summary>Raising it takes the progress of all players back once.</summary>
    [JsonKey("z")] public int ResetNumber;

    /// <summary>The page of the event; empty for none.</summary>
    [JsonKey("aa")] public string URL = "";

    /// <summary>What closes an opened quest.</summary>
    [JsonKey("bb")] public ItemUseType OpenType;

    /// <summary>After how many minutes or tries.</summary>
    [JsonKey("cc")] public int OpenValue;

    [JsonKey("dd")] public TrackPoint TrackPoint;

    /// <summary>Its place among the events.</summary>
    [JsonKey("ee")] public float Priority;

    /// <summary>Raising it takes the clear times of all players back once.</summary>
    [JsonKey("ff")] public int TimeResetNumber;

    [JsonKey("ga"), Flag(FlagRule.Positive)] public bool IsImpossibleContinue;

    /// <summary>Hits count as lost time.</summary>
    [JsonKey("gb"), Flag(FlagRule.Positive)] public bool IsAddTimeByDamage;

    /// <summary>Helpers give skills where they would heal.</summary>
    [JsonKey("gc"), Flag(FlagRule.Positive)] public bool IsChangeNpcRecoveryToSkill;

    /// <summary>The clock shows before the first clear, too.</summary>
    [JsonKey("gd"), Flag(FlagRule.Positive)] public bool IsFirstTimeDisplay;

    /// <summary>Open from this rank on.</summary>
    [JsonKey("hh")] public int RankLimit;

    [JsonKey("aaa")] public ClearTimeRewardData GoldClearTimeRewardData = new();
    [JsonKey("bbb")] public ClearTimeRewardData SilverClearTimeRewardData = new();
    [JsonKey("ccc")] public ClearTimeRewardData BronzeClearTimeRewardData = new();

    /// <summary>Expeditions can't go there.</summary>
    [JsonKey("pa"), Flag(FlagRule.Positive)] public bool IsNoSortie;

    [JsonKey("pc")] public int PunitiveForceLevel;

    /// <summary>How long an expedition takes before the characters shorten it.</summary>
    [JsonKey("pd")] public int PunitiveForceTime;

    /// <summary>For an expedition that gets to the end, like the gold.</summary>
    [JsonKey("pe")] public int PunitiveForceExperience;

    [JsonKey("pf")] public int PunitiveForceGold;

    public string NowTextStageName => StageName;
    public string NowTextDifficulty => Difficulty;
    public string NowBannerTextLeft => BannerTextLeft;
    public string NowBannerTextBottom => BannerTextBottom;
}
