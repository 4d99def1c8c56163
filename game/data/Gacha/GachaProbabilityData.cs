namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How likely a kind of prize is.</summary>
public abstract class GachaProbabilityData : MasterDataBase
{
    [JsonKey("a")] public int RareSection;
    [JsonKey("b")] public ItemType Type;
    [JsonKey("c")] public float Probability;
}
