/*
 * Names a floor by three ids; SuspendBattleData keeps a list of them.
 */
namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>One floor of a battle.</summary>
public sealed class StageFloorData
{
    [JsonKey("wi")] public int WorldId;
    [JsonKey("si")] public int StageId;
    [JsonKey("fi")] public int FloorId;

    public StageFloorData() { }

    /// <summary>
    /// All three are ints, so swapped arguments would still compile.
    /// </summary>
    public StageFloorData(int worldId, int stageId, int floorId) => (WorldId, StageId, FloorId) = (worldId, stageId, floorId);
}
