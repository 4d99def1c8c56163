namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>Where an enemy stands on a floor.</summary>
public sealed class SetEnemyData
{
    [JsonKey("px")] public float PosX;
    [JsonKey("py")] public float PosY;
    [JsonKey("i")] public int Id;

    /// <summary>So many of its own seconds pass before it acts.</summary>
    [JsonKey("t")] public float StartWaitTime;
}
