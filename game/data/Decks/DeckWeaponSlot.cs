namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A weapon of a deck.</summary>
public sealed class DeckWeaponSlot
{
    /// <summary>Its place in the deck, from 0.</summary>
    [JsonKey("s")] public int SlotIndex;

    /// <summary>The kind of weapon, not the player's own number of it.</summary>
    [JsonKey("i")] public int WeaponId;

    [JsonKey("l")] public int WeaponLevel;
    [JsonKey("b")] public int LimitBreak;
}
