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
