namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A wave of enemies in a match.</summary>
[Table(Define.MasterData.StagePvp)]
public sealed class PvpWaveData
{
    /// <summary>Waves come in this order.</summary>
    [JsonKey("a")] public int Pattern;

    [JsonKey("b")] public int WaveExperience;
    [JsonKey("c"), RowOf<EnemyData>] public List<int> EnemyIdList = [];
    [JsonKey("d")] public int RateValue;
    [JsonKey("e")] public Attribute EnemyAttribute;
}
