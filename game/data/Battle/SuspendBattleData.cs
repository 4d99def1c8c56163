namespace Tessaron.Data;

using System.Text.Json.Serialization;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A battle as it was on the last quiet floor, to be played on later.</summary>
public sealed class SuspendBattleData
{
    const sbyte MagicSkillRevival = 2, LevelUpSkillReflesh = 4;

    /// <summary>Only notes which battle was begun; there is nothing yet to be played on.</summary>
    [JsonKey("lr")] public bool IsLoadingResources;

    /// <summary>The battle is over and its rewards are with the player.</summary>
    [JsonKey("rrr")] public bool IsReceiveResultReward;

    [JsonKey("ic")] public bool IsClear;

    /// <summary>Of the event, for events.</summary>
    [JsonKey("wi")] public int WorldId;

    [JsonKey("dl")] public int DifficultyLevel;
    [JsonKey("sk")] public StageKind StageKind;

    /// <summary>The stage that was reached.</summary>
    [JsonKey("si")] public int StageId;

    [JsonKey("fd")] public List<StageFloorData> StageFloorDataList = [];

    /// <summary>In seconds.</summary>
    [JsonKey("pt")] public float PlayTime;

    [JsonKey("rd")] public int PlayerReceiveDamage;
    [JsonKey("rf"), JsonInclude] sbyte usedChances;
    [JsonKey("rc")] public int RevivalCount;

    /// <summary>With what still lies on the floor, like the experience.</summary>
    [JsonKey("gg")] public int GettingGold;

    [JsonKey("ge")] public float GettingExperiencePoint;

    /// <summary>The player's level in this battle.</summary>
    [JsonKey("el")] public int EventLevel;

    [JsonKey("tp")] public int TechnicalAttackPoint;

    /// <summary>For each technical attack the seconds until it can be used again.</summary>
    [JsonKey("tw")] public List<float> TechnicalAttackWaitTimeList = [];

    [JsonKey("lusRan")] public RandomState LevelUpSkillRandomState;
    [JsonKey("gRan")] public RandomState GimmickRandomState;

    /// <summary>Taken into the battle.</summary>
    [JsonKey("uii")] public List<int> UseItemIdList = [];

    [JsonKey("wd")] public List<HaveWeaponData> HaveWeaponDataList = [];
    [JsonKey("ssk")] public List<SkillData> SpecialSkillDataList = [];
    [JsonKey("cd")] public List<ConditionData> ConditionDataList = [];
    [JsonKey("bd")] public List<BuffData> BuffDataList = [];
    [JsonKey("td")] public List<TreasureData> TreasureDataList = [];
    [JsonKey("tcd")] public List<TreasureChestData> TreasureChestDataList = [];
    [JsonKey("wo")] public List<WeaponOrbData> WeaponOrbDataList = [];
    [JsonKey("npc")] public List<NPCData> NpcDataList = [];

    /// <summary>Whether the skill that saves the player once has done so.</summary>
    public bool IsMagicSkillRevival { get => IsUsed(MagicSkillRevival); set => Use(MagicSkillRevival, value); }

    /// <summary>Whether the player has had other skills offered once.</summary>
    public bool IsLevelUpSkillReflesh { get => IsUsed(LevelUpSkillReflesh); set => Use(LevelUpSkillReflesh, value); }

    /// <summary>Notes a battle that is about to begin.</summary>
    public void LoadingResources(int worldId, int difficultyLevel, StageKind stageKind) =>
        (WorldId, DifficultyLevel, StageKind, IsLoadingResources) = (worldId, difficultyLevel, stageKind, true);

    /// <summary>Brings up to date what counts even if the player goes away in the middle of a floor.</summary>
    public void SimplicitySuspendData(float playTime, int playerReceiveDamage, int revivalCount, bool isMagicSkillRevival) =>
        (PlayTime, PlayerReceiveDamage, RevivalCount, IsMagicSkillRevival) =
            (playTime, playerReceiveDamage, revivalCount, isMagicSkillRevival);

    public void ReceiveResultReward(bool isClear) => (IsReceiveResultReward, IsClear) = (true, isClear);

    bool IsUsed(sbyte chance) => (usedChances & chance) != 0;

    void Use(sbyte chance, bool isUsed) => usedChances = (sbyte)(isUsed ? usedChances | chance : usedChances & ~chance);
}
