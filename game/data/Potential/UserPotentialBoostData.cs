namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A lasting strength that the player has bought.</summary>
public sealed class UserPotentialBoostData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int Level;

    /// <summary>Whether it can be bought.</summary>
    [JsonKey("c")] public bool IsOpen;
}
