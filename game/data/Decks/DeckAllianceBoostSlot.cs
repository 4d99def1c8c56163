namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An alliance boost, and how many of it the player has.</summary>
public sealed class DeckAllianceBoostSlot
{
    [JsonKey("i")] public AllianceParameter AlianceBoostId;
    [JsonKey("l")] public int AlianceBoostCount;

    public DeckAllianceBoostSlot() { }

    public DeckAllianceBoostSlot(AllianceParameter id, int count) => (AlianceBoostId, AlianceBoostCount) = (id, count);
}
