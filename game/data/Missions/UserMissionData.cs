namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>What the player has done about a mission.</summary>
public sealed class UserMissionData
{
    [JsonKey("a")] public int Category;
    [JsonKey("b")] public int MissionId;

    /// <summary>Whether the reward was taken.</summary>
    [JsonKey("d")] public bool IsGet;
}
