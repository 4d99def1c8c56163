namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What an expedition may bring home.</summary>
[Table(Define.MasterData.StageEventPunitive)]
public sealed class StagePunitiveData : MasterDataBase
{
    [JsonKey("f")] public PunitiveForceItemKind ItemKind;
    [JsonKey("g")] public DropRare DropRare;

    /// <summary>In percent.</summary>
    [JsonKey("h")] public float DropRate;

    [JsonKey("i")] public List<ItemPatternData> ItemList = [];

    /// <summary>For things found on the way the pattern of the floors, for those at the end the difficulty.</summary>
    [JsonKey("j")] public int PatternID;
}
