namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>The attacks that are counted already, so that none counts twice.</summary>
public sealed class UserPvpDefensePointList
{
    [JsonKey("a")] public List<UserPvpDefensePointData> DefensePoints = [];
}
