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

/// <summary>What the treasures of some floors may hold.</summary>
[Table(Define.MasterData.StageNormalSettings, Define.MasterData.StageEventSettings)]
public sealed class StageSettingsData : MasterDataBase
{
    [JsonKey("f")] public FloorKind FloorKind;
    [JsonKey("g")] public DropRare DropRare;

    /// <summary>In percent; all rates of a pattern together are the chance of a treasure.</summary>
    [JsonKey("h")] public float DropRate;

    [JsonKey("i")] public List<ItemPatternData> ItemList = [];
    [JsonKey("j")] public int PatternID;
}

/// <summary>What a quick climb earns.</summary>
public sealed class ClearTimeRewardData
{
    /// <summary>Earned in so many seconds or fewer.</summary>
    [JsonKey("a")] public float ClearTime;

    [JsonKey("b"), RowByType(nameof(Type))] public int Id;
    [JsonKey("c")] public int Quantity;
    [JsonKey("d")] public ItemType Type;
}

public static partial class DataStore
{
    public static class StageName
    {
        public static List<StageNameData> LoadNormalMaster() => Master.Load<StageNameData>();

        public static List<PvpStageNameData> LoadPvpMaster() => Master.Load<PvpStageNameData>();

        public static List<EventStageNameData> LoadEventMaster() => Master.Load<EventStageNameData>();
    }

    public static partial class Stage
    {
        public static List<StageData> LoadNormalMaster(int stageId) => Master.Load<StageData>(Define.MasterData.StageNormal, stageId);

        public static List<StageSettingsData> LoadNormalSettingsMaster(int stageId) =>
            Master.Load<StageSettingsData>(Define.MasterData.StageNormalSettings, stageId);

        public static List<StageData> LoadEventMaster(int eventId) =>
            Master.Load<StageData>(Define.MasterData.StageEvent, eventId, IsFirstBattle(eventId));

        public static List<StageSettingsData> LoadEventSettingsMaster(int eventId) =>
            Master.Load<StageSettingsData>(Define.MasterData.StageEventSettings, eventId, IsFirstBattle(eventId));

        public static List<StagePunitiveData> LoadPunitiveMaster(int eventId) =>
            Master.Load<StagePunitiveData>(Define.MasterData.StageEventPunitive, eventId);

        public static List<PvpWaveData> LoadPvpMaster(int pvpWorldId) => Master.Load<PvpWaveData>(Define.MasterData.StagePvp, pvpWorldId);

        static bool IsFirstBattle(int eventId) => eventId == Define.TutorialEventId;
    }
}
