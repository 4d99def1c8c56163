/*
 * Bundles a versioned deck as one JSON object: a single character, its weapons and alliance
 * boosts, none of them null at the start.
 */
namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>The deck that others fight.</summary>
public sealed class PvpDeckSerialization
{
    [JsonKey("dv")] public int DeckVersion;
    [JsonKey("dcd")] public DeckCharacterData DeckCharacterData = new();
    [JsonKey("dwl")] public List<DeckWeaponSlot> DeckWeaponList = [];
    [JsonKey("a")] public List<DeckAllianceBoostSlot> AllianceBoostList = [];
}
