namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>How likely a kind of prize is in the free gacha.</summary>
[Table(MasterKind.FreeGachaProbability)]
public sealed class FreeGachaProbabilityData : GachaProbabilityData;
