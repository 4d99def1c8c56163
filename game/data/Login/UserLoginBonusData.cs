namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>Where the player is in the round of login bonuses.</summary>
public sealed class UserLoginBonusData
{
    [JsonKey("a")] public int RewardVersion;
    [JsonKey("b")] public int Day;
}
