namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A stage of matches.</summary>
[Table(MasterKind.PvpStageName)]
public sealed class PvpStageNameData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("c"), Asset(Define.ResourceLoad.StageBackGroundPath)] public string BackGroundName = "";
    [JsonKey("d")] public BgmDefine Bgm;

    /// <summary>The maps; a match draws one.</summary>
    [JsonKey("e")] public List<int> StageIdList = [];

    /// <summary>The number of the table with its waves.</summary>
    [JsonKey("h")] public int WaveId;

    [JsonKey("i")] public int PictureNumber;

    /// <summary>Only waves of this attribute come.</summary>
    [JsonKey("j")] public Attribute EnemyAttribute;

    [JsonKey("k")] public Type FirstEnemyType;

    /// <summary>The world of the maps; none below 1.</summary>
    [JsonKey("l")] public int WorldId;

    [JsonKey("m")] public Type SecondEnemyType;
}
