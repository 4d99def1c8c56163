namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A mission for our other games that the player has achieved here. Number and type name it.</summary>
public sealed class UserCooperationMissionData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public CooperationMissionType Type;
    [JsonKey("c")] public bool IsCleared;

    /// <summary>Whether the shared server knows.</summary>
    [JsonKey("d")] public bool IsSend;
}
