namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A potential of the player with its level.</summary>
public sealed class DeckPotentialBoostSlot
{
    [JsonKey("i")] public int PotentialBoostId;
    [JsonKey("l")] public int PotentialBoostLevel;

    public DeckPotentialBoostSlot() { }

    public DeckPotentialBoostSlot(int id, int level) => (PotentialBoostId, PotentialBoostLevel) = (id, level);
}
