namespace Tessaron.Data;

using System.Text.Json.Serialization;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A battle as it was on the last quiet floor, to be played on later.</summary>
public sealed class SuspendBattleData
{
    const sbyte MagicSkillRevival = 2, LevelUpSkillReflesh = 4, Fallen = 8;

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

    /// <summary>
    /// Whether the wounds were deadly. Their number doesn't tell: hearts gained since the last quiet floor are gone when the
    /// battle is taken up again.
    /// </summary>
    public bool IsFallen { get => IsUsed(Fallen); set => Use(Fallen, value); }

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

/// <summary>One floor of a battle.</summary>
public sealed class StageFloorData
{
    [JsonKey("wi")] public int WorldId;
    [JsonKey("si")] public int StageId;
    [JsonKey("fi")] public int FloorId;

    public StageFloorData() { }

    public StageFloorData(int worldId, int stageId, int floorId) => (WorldId, StageId, FloorId) = (worldId, stageId, floorId);
}

/// <summary>Who waits on which stage of a saved battle.</summary>
public sealed class NPCData
{
    [JsonKey("id")] public int StageId;
    [JsonKey("type")] public NpcType NpcType;

    public NPCData() { }

    public NPCData(int stageId, NpcType npcType) => (StageId, NpcType) = (stageId, npcType);
}

/// <summary>A weapon in a saved battle.</summary>
public sealed class HaveWeaponData
{
    /// <summary>Its place in the deck.</summary>
    [JsonKey("num")] public int Number;

    [JsonKey("lv")] public int Level;
    [JsonKey("lb")] public int LimitBreak;
    [JsonKey("ex")] public int Experience;
    [JsonKey("id")] public int WeaponId;
    [JsonKey("sd")] public List<SkillData> SkillDataList = [];
}

/// <summary>A skill in a saved battle: one of the two types says which.</summary>
public sealed class SkillData
{
    /// <summary>The floors without a scratch, for skills that grow with them.</summary>
    [JsonKey("ic")] public int IntactCount;

    [JsonKey("ms")] public MagicSkillType MagicSkillType;
    [JsonKey("ss")] public SpecialSkillType SpecialSkillType;
}

/// <summary>What strengthens the player in a saved battle.</summary>
public sealed class BuffData
{
    /// <summary>Seconds left; 0 has no end.</summary>
    [JsonKey("time")] public float BuffTimer;

    [JsonKey("value")] public float Value;
    [JsonKey("type")] public BuffType BuffType;

    /// <summary>Who gave it. That isn't saved.</summary>
    public object? BuffSource;
}

/// <summary>A status condition in a saved battle.</summary>
public sealed class ConditionData
{
    /// <summary>The seconds that it was given.</summary>
    [JsonKey("aet")] public float AbnormalEffectTime;

    /// <summary>The seconds that are left.</summary>
    [JsonKey("at")] public float AbnormalTimer;

    [JsonKey("level")] public int ImmunityLevel;
    [JsonKey("type"), Fallback<ConditionType>(ConditionType.None)] public ConditionType ConditionType;

    /// <summary>Its strength.</summary>
    [JsonKey("cm")] public float Common;
}

/// <summary>A closed chest in a saved battle.</summary>
public sealed class TreasureChestData
{
    [JsonKey("x")] public float PositionX;
    [JsonKey("y")] public float PositionY;
    [JsonKey("data")] public TreasureData TreasureData = new();
}

/// <summary>A treasure in a saved battle.</summary>
public sealed class TreasureData
{
    [JsonKey("rare")] public DropRare Rare;
    [JsonKey("type")] public ItemType ItemType;
    [JsonKey("id")] public int ItemID;
    [JsonKey("quantity")] public int Quantity;

    /// <summary>Whether it came out of a chest.</summary>
    [JsonKey("tb")] public bool IsTreasureBox;

    /// <summary>Whether the player has picked it up.</summary>
    [JsonKey("get")] public bool IsGetting;

    /// <summary>Whether the player never had one before.</summary>
    [JsonKey("newI")] public bool IsNewItem;
}

/// <summary>An orb with two weapons in a saved battle.</summary>
public sealed class WeaponOrbData
{
    [JsonKey("x")] public float PositionX;
    [JsonKey("y")] public float PositionY;
    [JsonKey("data1")] public HaveWeaponData HaveWeaponData1 = new();
    [JsonKey("data2")] public HaveWeaponData HaveWeaponData2 = new();
}
