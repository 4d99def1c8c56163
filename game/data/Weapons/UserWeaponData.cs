namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A weapon that the player has.</summary>
public sealed class UserWeaponData
{
    /// <summary>Its place among the player's weapons, by which decks know it.</summary>
    [JsonKey("a")] public int Index;

    [JsonKey("b")] public int WeaponId;
    [JsonKey("c")] public int WeaponLevel;

    /// <summary>In Unix seconds of the server's clock.</summary>
    [JsonKey("d")] public long GetDate;

    /// <summary>Kept from being sold or used up.</summary>
    [JsonKey("e")] public bool IsLock;

    [JsonKey("f")] public int LimitBreak;
    [JsonKey("g")] public int Experience;

    /// <summary>No weapon, but what fills an empty place of a deck.</summary>
    [JsonKey("h")] public bool IsDummy;

    /// <summary>Not yet looked at.</summary>
    [JsonKey("i")] public bool IsNew = true;
}
