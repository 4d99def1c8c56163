namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>The place to which the player chose to jump.</summary>
public sealed class RandomWarpClickReplayData : TechnicalAttackReplayData
{
    [JsonKey("c")] public IntVector Position;

    public RandomWarpClickReplayData() { }

    public RandomWarpClickReplayData(int id, int pvpGameTime, IntVector position) : base(id, pvpGameTime) => Position = position;
}
