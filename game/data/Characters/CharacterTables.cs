namespace Tessaron.Data;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A character that players can get.</summary>
[Table(MasterKind.Character, IsBuiltIn = true)]
public sealed class CharacterData : CharacterCodeData
{
    [JsonKey("c")] public Rarity Rarity;
    [JsonKey("ae")] public float BaseHp;
    [JsonKey("af")] public float BaseMove;
    [JsonKey("ag")] public float BaseJump;
    [JsonKey("ah")] public float BaseDefense;
    [JsonKey("ai")] public float BaseLuck;
    [JsonKey("aj")] public float BaseJumpSpeed;
    [JsonKey("ak")] public float BaseAttack;
    [JsonKey("al")] public float BaseJumpInterval;

    /// <summary>Percent of the base value that each level adds, like the other growth rates.</summary>
    [JsonKey("be")] public float GrowthRateHp;

    [JsonKey("bf")] public float GrowthRateMove;
    [JsonKey("bg")] public float GrowthRateJump;
    [JsonKey("bh")] public float GrowthRateDefense;
    [JsonKey("bi")] public float GrowthRateLuck;
    [JsonKey("bj")] public float GrowthRateJumpSpeed;
    [JsonKey("bk")] public float GrowthRateAttack;
    [JsonKey("bl")] public float GrowthRateJumpInterval;

    /// <summary>Percent that each limit break adds, like the other over-limit rates.</summary>
    [JsonKey("ce")] public float OverLimitRateHp;

    [JsonKey("cf")] public float OverLimitRateMove;
    [JsonKey("cg")] public float OverLimitRateJump;
    [JsonKey("ch")] public float OverLimitRateDefense;
    [JsonKey("ci")] public float OverLimitRateLuck;
    [JsonKey("cj")] public float OverLimitRateJumpSpeed;
    [JsonKey("ck")] public float OverLimitRateAttack;
    [JsonKey("cl")] public float OverLimitRateJumpInterval;
    [JsonKey("k"), Asset(Define.ResourceLoad.IconCharacterPath)] public string IconName = "";

    /// <summary>The figure that moves.</summary>
    [JsonKey("l"), Asset(Define.ResourceLoad.CharacterPath)] public string ModelName = "";

    [JsonKey("da")] public List<CharacterMagicSkillData> MagicSkillList = [];
    [JsonKey("ea")] public List<CharacterTechnicalAttackData> TechnicalAttackList = [];
    [JsonKey("b")] public VoiceType VoiceType;

    /// <summary>So many jumps in a row.</summary>
    [JsonKey("s")] public int JumpCount;

    [JsonKey("t", "ta", "tb", "tc", "td")] public LocalText CharacterName = new();

    /// <summary>The number in the book of characters.</summary>
    [JsonKey("v")] public int CollectionId;

    [JsonKey("w")] public int PageNumber;

    /// <summary>How large the figure is shown.</summary>
    [JsonKey("x")] public float AdjustScale;

    /// <summary>The time in which one motion turns into the next.</summary>
    [JsonKey("y")] public float AdjustMix;

    /// <summary>The battle levels at which special skills are offered.</summary>
    [JsonKey("z")] public List<int> SpecialSkillLvList = [];

    [JsonKey("ua"), RowByType(nameof(LevelUpItemType))] public int LevelUpItemId;
    [JsonKey("ub")] public ItemType LevelUpItemType;

    /// <summary>When the character first shows in the book.</summary>
    [JsonKey("am")] public long StartTimeBook;

    public SeDefine CharacterVoiceReceiveDamage => VoiceType switch
    {
        VoiceType.ChildMale => SeDefine.CharacterVoice3ReceiveDamage,
        VoiceType.Female => SeDefine.CharacterVoice2ReceiveDamage,
        _ => SeDefine.CharacterVoice1ReceiveDamage,
    };

    public SeDefine CharacterVoiceDead => VoiceType switch
    {
        VoiceType.ChildMale => SeDefine.CharacterVoice3Dead,
        VoiceType.Female => SeDefine.CharacterVoice2Dead,
        _ => SeDefine.CharacterVoice1Dead,
    };
}

/// <summary>A row that names a character by a code of six digits: four for the character, two for its kind.</summary>
public abstract class CharacterCodeData : MasterDataBase
{
    const int CodeLength = 6, CharacterLength = 4;

    [JsonKey("a")] public string Code = "";

    public int Id => Part(0, CodeLength);
    public int CharacterId => Part(0, CharacterLength);
    public int CharacterKind => Part(CharacterLength, CodeLength);

    int Part(int start, int end) =>
        Code.Length == CodeLength && int.TryParse(Code.AsSpan(start, end - start), CultureInfo.InvariantCulture, out int number) ? number : 0;
}

/// <summary>What a character attacks with; its code is that of the character.</summary>
[Table(MasterKind.CharacterWeapon, IsBuiltIn = true)]
public sealed class CharacterWeaponData : CharacterCodeData
{
    [JsonKey("b")] public Attribute Attribute;
    [JsonKey("c"), Asset(Define.ResourceLoad.WeaponPath)] public string ImageName = "";
    [JsonKey("d"), Asset(Define.ResourceLoad.IconWeaponPath)] public string IconName = "";
    [JsonKey("e")] public int MaxLevel;

    /// <summary>Seconds that the attack flies at level 1.</summary>
    [JsonKey("af")] public float BaseMove;

    [JsonKey("ag")] public float BaseCount;
    [JsonKey("ah")] public float BaseCoolTime;

    /// <summary>Taken off for each level, as from the cool time.</summary>
    [JsonKey("bf")] public float GrowthMove;

    /// <summary>Added for each level.</summary>
    [JsonKey("bg")] public float GrowthCount;

    [JsonKey("bh")] public float GrowthCoolTime;

    /// <summary>In twentieths of a unit.</summary>
    [JsonKey("i")] public float Distance;

    [JsonKey("j"), Flag(FlagRule.Positive)] public bool EnemyIgnore;
    [JsonKey("k"), Flag(FlagRule.Positive)] public bool WallIgnore;
    [JsonKey("cl"), Flag] public bool IsRotate;
    [JsonKey("cm"), Flag] public bool IsExplosion;
}

/// <summary>A skill of a character.</summary>
public sealed class CharacterMagicSkillData
{
    [JsonKey("a"), RowOf<WeaponSkillData>] public int MagicSkill;
    [JsonKey("b")] public int MagicSkillLevel;
    [JsonKey("c")] public MagicSkillTarget TargetWeapon;

    /// <summary>The level from which it can be opened; below 2 it is open from the start.</summary>
    [JsonKey("d")] public int ReleaseLevel;

    /// <summary>What opening it costs.</summary>
    [JsonKey("e")] public List<ItemPatternData> ReleaseItemList = [];
}

/// <summary>A technical attack of a character.</summary>
public sealed class CharacterTechnicalAttackData
{
    [JsonKey("a"), RowOf<TechnicalAttackData>] public int TechnicalAttackId;

    /// <summary>The level from which it can be opened; below 2 it is open from the start.</summary>
    [JsonKey("b")] public int ReleaseLevel;

    /// <summary>What opening it costs.</summary>
    [JsonKey("c")] public List<ItemPatternData> ReleaseItemList = [];
}

/// <summary>What a character pays to reach a level. Normal ones pay nothing.</summary>
[Table(MasterKind.CharacterLevelUp, IsBuiltIn = true)]
public sealed class CharacterLevelUpData : MasterDataBase
{
    /// <summary>The level that is reached.</summary>
    [JsonKey("a")] public int Level;

    [JsonKey("ba")] public int RareUserRank;
    [JsonKey("bb")] public int RareItemCount;
    [JsonKey("bc")] public int RareGold;
    [JsonKey("ca")] public int SuperRareUserRank;
    [JsonKey("cb")] public int SuperRareItemCount;
    [JsonKey("cc")] public int SuperRareGold;
    [JsonKey("da")] public int UltraRareUserRank;
    [JsonKey("db")] public int UltraRareItemCount;
    [JsonKey("dc")] public int UltraRareGold;
    [JsonKey("ea")] public int LegendaryUserRank;
    [JsonKey("eb")] public int LegendaryItemCount;
    [JsonKey("ec")] public int LegendaryGold;
}

/// <summary>What a character pays to break its limit once more; where no twins are needed, the row says nothing.</summary>
[Table(MasterKind.CharacterOverLimit)]
public sealed class CharacterOverLimitData : MasterDataBase
{
    /// <summary>So many twins are used up.</summary>
    [JsonKey("ba")] public int RareCharacterCount;

    [JsonKey("bb")] public int RareGold;

    /// <summary>The limit break that is reached.</summary>
    [JsonKey("bc")] public int RareCount;

    [JsonKey("ca")] public int SuperRareCharacterCount;
    [JsonKey("cb")] public int SuperRareGold;
    [JsonKey("cc")] public int SuperRareCount;
    [JsonKey("da")] public int UltraRareCharacterCount;
    [JsonKey("db")] public int UltraRareGold;
    [JsonKey("dc")] public int UltraRareCount;
    [JsonKey("ea")] public int LegendaryCharacterCount;
    [JsonKey("eb")] public int LegendaryGold;
    [JsonKey("ec")] public int LegendaryCount;
}

public static partial class DataStore
{
    public static partial class Character
    {
        public static List<CharacterData> LoadMaster() => Master.Load<CharacterData>();
    }

    public static class CharacterWeapon
    {
        public static List<CharacterWeaponData> LoadMaster() => Master.Load<CharacterWeaponData>();
    }

    public static class CharacterLevelUp
    {
        public static List<CharacterLevelUpData> LoadMaster() => Master.Load<CharacterLevelUpData>();
    }

    public static class CharacterOverLimit
    {
        public static List<CharacterOverLimitData> LoadMaster() => Master.Load<CharacterOverLimitData>();
    }
}
