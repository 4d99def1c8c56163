/*
 * Carries weapons and alliance boosts as one JSON object; both lists start empty, not null.
 */
namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>The deck that friends see.</summary>
public sealed class DeckSerialization
{
    [JsonKey("deck")] public List<DeckWeaponSlot> DeckList = [];
    [JsonKey("a")] public List<DeckAllianceBoostSlot> AllianceBoostSlots = [];
}
