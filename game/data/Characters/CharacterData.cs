namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
    [JsonKey("am"), UnixTime] public long StartTimeBook;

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
