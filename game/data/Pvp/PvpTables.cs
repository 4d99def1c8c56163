namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a league pays, and how players leave it.</summary>
[Table(MasterKind.PvpReward)]
public sealed class PvpRewardData : MasterDataBase
{
    [JsonKey("a"), Named<PvpClass>] public int Id;
    [JsonKey("b")] public List<ItemPatternData> DailyItems = [];
    [JsonKey("c")] public List<ItemPatternData> WinItems = [];

    /// <summary>For getting into the league.</summary>
    [JsonKey("d")] public List<ItemPatternData> ClassUpItems = [];

    [JsonKey("e")] public PvpClassUpType BeforeClassUpType;
    [JsonKey("f")] public int BeforeClassUpValue;
    [JsonKey("g")] public PvpClassUpType BeforeClassDownType;

    /// <summary>Below 0 nobody moves down.</summary>
    [JsonKey("h")] public int BeforeClassDownValue;

    /// <summary>The week of the league from which the rules named "After" hold.</summary>
    [JsonKey("i")] public int UpdateToken;

    [JsonKey("j")] public PvpClassUpType AfterClassUpType;
    [JsonKey("k")] public int AfterClassUpValue;
    [JsonKey("l")] public PvpClassUpType AfterClassDownType;
    [JsonKey("m")] public int AfterClassDownValue;
}

/// <summary>A stage of matches.</summary>
[Table(MasterKind.PvpStageName)]
public sealed class PvpStageNameData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("c"), Asset(Define.ResourceLoad.StageBackGroundPath)] public string BackGroundName = "";
    [JsonKey("d")] public BgmDefine Bgm;

    /// <summary>The maps; a match draws one.</summary>
    [JsonKey("e")] public List<int> StageIdList = [];

    /// <summary>The number of the table with its waves.</summary>
    [JsonKey("h")] public int WaveId;

    [JsonKey("i")] public int PictureNumber;

    /// <summary>Only waves of this attribute come.</summary>
    [JsonKey("j")] public Attribute EnemyAttribute;

    [JsonKey("k")] public Type FirstEnemyType;

    /// <summary>The world of the maps; none below 1.</summary>
    [JsonKey("l")] public int WorldId;

    [JsonKey("m")] public Type SecondEnemyType;
}

/// <summary>A wave of enemies in a match.</summary>
[Table(Define.MasterData.StagePvp)]
public sealed class PvpWaveData
{
    /// <summary>Waves come in this order.</summary>
    [JsonKey("a")] public int Pattern;

    [JsonKey("b")] public int WaveExperience;
    [JsonKey("c"), RowOf<EnemyData>] public List<int> EnemyIdList = [];
    [JsonKey("d")] public int RateValue;
    [JsonKey("e")] public Attribute EnemyAttribute;
}

/// <summary>An opponent who is nobody.</summary>
public sealed class PvpDummyUserData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int Rank;
    [JsonKey("c")] public int CombatPoint;
    [JsonKey("d"), RowOf<CharacterData>] public int CharacterId;
    [JsonKey("e")] public int CharacterLevel;
    [JsonKey("f")] public int CharacterLimitBraek;
    [JsonKey("g")] public int AttackSeedCount;
    [JsonKey("h")] public int HitPointSeedCount;
    [JsonKey("i")] public int LuckSeedCount;
    [JsonKey("j")] public List<HaveWeapon> HaveWeaponList = [];
    [JsonKey("k")] public int PotentialHitPoint;
    [JsonKey("l")] public int PotentialUniqueAttack;
    [JsonKey("m")] public int PotentialWeaponAttack;
    [JsonKey("n")] public int PotentialAttackRange;
    [JsonKey("o")] public int PotentialLuck;
    [JsonKey("p")] public int PotentialRecovery;
    [JsonKey("q")] public int PotentialAvoidance;
    [JsonKey("r")] public List<int> CharacterOpenSkillList = [];
    [JsonKey("s")] public PvpClass PvpClass;
}

/// <summary>A weapon of an opponent who is nobody.</summary>
public sealed class HaveWeapon
{
    [JsonKey("a"), RowOf<WeaponData>] public int Id;
    [JsonKey("b")] public int Level;
    [JsonKey("c")] public int LimitBreak;
}

/// <summary>A set of special skills that a league offers.</summary>
[Table(MasterKind.PvpPresetSkill)]
public sealed class PresetSpecialSkillData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b"), RowOf<SpecialSkillData>] public List<int> SkillList = [];

    /// <summary>Offered from this week of the league on.</summary>
    [JsonKey("e")] public int EnableToken;

    /// <summary>No longer offered from this week on; 0 for always.</summary>
    [JsonKey("f")] public int DisableToken;

    [JsonKey("aa", "ab", "ac", "ad", "ae")] public LocalText SkillSetName = new();
}

public static partial class DataStore
{
    public static class PvpReward
    {
        public static List<PvpRewardData> LoadMaster() => Master.Load<PvpRewardData>();
    }

    public static partial class PvpBattle
    {
        public static List<PresetSpecialSkillData> LoadMaster() => Master.Load<PresetSpecialSkillData>();
    }
}
