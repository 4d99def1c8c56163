namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The player's way through the leagues.</summary>
public sealed class UserPvpData
{
    /// <summary>Before the first league has ended.</summary>
    const int None = -1;

    /// <summary>Whether the player has ever fought another.</summary>
    [JsonKey("isPvpEntry")] public bool IsPvpEntry;

    /// <summary>Whether today's reward was taken.</summary>
    [JsonKey("isDailyReward")] public bool IsDailyReward = true;

    /// <summary>Whether the reward for the class reached with the last league was taken.</summary>
    [JsonKey("isClassUpReward")] public bool IsClassUpReward = true;

    /// <summary>Whether the reward for the place in the last league was taken.</summary>
    [JsonKey("isTopRankReward")] public bool IsTopRankReward;

    /// <summary>Still to be shown to the player.</summary>
    [JsonKey("classUpDirection")] public PvpClassUpDirectionType ClassUpDirection;

    /// <summary>The highest ever.</summary>
    [JsonKey("reachedClass")] public PvpClass ReachedClass = PvpClass.Beginner;

    /// <summary>In the last league, like the place and the points.</summary>
    [JsonKey("beforePvpClass")] public PvpClass BeforePvpClassType;

    [JsonKey("beforeClassOrder")] public int BeforeClassOrder = None;
    [JsonKey("beforeBattlePoint")] public int BeforeBattlePoint = None;
}
