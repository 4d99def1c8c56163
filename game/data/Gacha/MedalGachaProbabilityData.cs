namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>How likely a kind of prize is in the medal gacha.</summary>
[Table(MasterKind.MedalGachaProbability)]
public sealed class MedalGachaProbabilityData : GachaProbabilityData;
