namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
