namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>All potentials of a player.</summary>
public sealed class PotentialBoostSerialization
{
    [JsonKey("potent")] public List<DeckPotentialBoostSlot> PotentialBoostList = [];
}
