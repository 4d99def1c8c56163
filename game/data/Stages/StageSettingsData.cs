namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
