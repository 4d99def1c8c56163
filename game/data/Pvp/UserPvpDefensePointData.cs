namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>An attack of another player whose points were counted.</summary>
public sealed class UserPvpDefensePointData
{
    [JsonKey("a")] public string UserId = "";
    [JsonKey("b")] public long Time;
}
