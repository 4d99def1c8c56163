namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>The best that any weapon of a kind has ever been in the player's hands.</summary>
public sealed class UserWeaponBookData
{
    /// <summary>Of the weapon's row.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b")] public int Level;

    /// <summary>Limit breaks.</summary>
    [JsonKey("c")] public int Limit;

    [JsonKey("d")] public int Attack;
}
