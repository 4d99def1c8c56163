namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>The character of a deck with all that it has learnt.</summary>
public sealed class DeckCharacterData
{
    [JsonKey("id")] public int Id;
    [JsonKey("lv")] public int Level;
    [JsonKey("olc")] public int OverLimitCount;

    /// <summary>Whether each skill is open, in the character's order.</summary>
    [JsonKey("omss")] public List<bool> OpenMagicSkills = [];

    [JsonKey("otas")] public List<bool> OpenTechnicalAttacks = [];

    /// <summary>How often hit points were raised by an item, like the other counts.</summary>
    [JsonKey("uch")] public int UpCountHp;

    [JsonKey("ucm")] public int UpCountMove;
    [JsonKey("ucj")] public int UpCountJump;
    [JsonKey("ucjs")] public int UpCountJumpSpeed;
    [JsonKey("ucji")] public int UpCountJumpInterval;
    [JsonKey("uca")] public int UpCountAttack;
    [JsonKey("ucd")] public int UpCountDefense;
    [JsonKey("ucl")] public int UpCountLuck;
}
