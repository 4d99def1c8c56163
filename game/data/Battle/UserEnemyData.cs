namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>What the player has had to do with a kind of enemy.</summary>
public sealed class UserEnemyData
{
    /// <summary>Of its figure.</summary>
    [JsonKey("a")] public int EnemyNumber;

    /// <summary>Whether they have met.</summary>
    [JsonKey("b")] public bool IsEncount;

    [JsonKey("c")] public int KnockDownCount;
}
