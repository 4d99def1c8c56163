namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>From which the next draw of the medal gacha comes.</summary>
public sealed class UserMedalGachaSeedData
{
    /// <summary>How many are drawn at once.</summary>
    [JsonKey("a")] public int Count;

    [JsonKey("b")] public int Seed;
}
