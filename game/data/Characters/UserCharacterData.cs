namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A character that the player has.</summary>
public sealed class UserCharacterData
{
    [JsonKey("a")] public int Id = Define.CharacterStartId;
    [JsonKey("b")] public int Level = 1;
    [JsonKey("d")] public int OverLimitCount;

    /// <summary>Further copies, kept for limit breaks to come.</summary>
    [JsonKey("e")] public int HaveCount;

    [JsonKey("f")] public List<bool> OpenMagicSkills = [.. new bool[Define.CharacterMagicSkillsMaxCount]];

    /// <summary>The seeds eaten for hit points, like the other counts for their value.</summary>
    [JsonKey("g")] public int UpCountHp;

    [JsonKey("h")] public int UpCountMove;
    [JsonKey("i")] public int UpCountJump;
    [JsonKey("j")] public int UpCountJumpSpeed;
    [JsonKey("k")] public int UpCountJumpInterval;
    [JsonKey("l")] public int UpCountAttack;
    [JsonKey("m")] public int UpCountDefense;
    [JsonKey("n")] public int UpCountLuck;

    /// <summary>In Unix seconds of the server's clock.</summary>
    [JsonKey("o")] public long GetDate;

    /// <summary>Not yet looked at.</summary>
    [JsonKey("p")] public bool IsNew;

    [JsonKey("t")] public List<bool> OpenTechnicalAttacks = [.. new bool[Define.CharacterTechnicalAttacksMaxCount]];
}
