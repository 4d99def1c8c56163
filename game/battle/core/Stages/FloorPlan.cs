namespace Tessaron.Battle.Stage;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Which floors a world has: drawn anew from its rows, or as a saved battle has them.</summary>
sealed class FloorPlan
{
    readonly int worldId, difficultyLevel;
    readonly StageKind kind;

    /// <summary>In the order in which they are played; each holds the floors after those of the row before.</summary>
    readonly List<StageData> rows;

    public FloorPlan(int worldId, int difficultyLevel, StageKind kind)
    {
        (this.worldId, this.difficultyLevel, this.kind) = (worldId, difficultyLevel, kind);
        List<StageData> all = kind switch
        {
            StageKind.NormalStage => DataStore.Stage.LoadNormalMaster(worldId),
            StageKind.EventStage => DataStore.Stage.LoadEventMaster(worldId),
            _ => [],
        };
        rows = [.. all.Where(row => row.DifficultyLevel == difficultyLevel).OrderBy(row => row.EndFloor)];
    }

    public bool IsEmpty => rows.Count == 0;

    public int EndFloor => rows[^1].EndFloor;

    /// <summary>Takes one draw for each floor from the engine's generator.</summary>
    public List<FloorData> Draw()
    {
        var floors = new List<FloorData>();
        if (IsEmpty)
            Log.Error($"ステージデータが正しく設定されていません。\nWorldId : {worldId}\nWorldKind : {kind}");
        var pool = new List<int>();
        for (int i = 0, last = 0; i < rows.Count; last = rows[i++].EndFloor)
        {
            var row = rows[i];
            if (row.FloorList.Count > 0)
                pool = [.. row.FloorList];
            for (int missing = row.EndFloor - last; missing > 0; missing--)
            {
                if (pool.Count == 0)
                {
                    Log.Error($"フロア数が足りません\nWorldId : {worldId}\nDifficultyLevel : {difficultyLevel}\nEndFloor : {row.EndFloor}");
                    break;
                }
                int floorId = pool[RandomGenerator.Global.Range(0, pool.Count)];
                pool.Remove(floorId);
                floors.Add(Make(worldId, floors.Count + 1, floorId, row, rows.ElementAtOrDefault(i + 1)));
            }
        }
        return floors;
    }

    /// <summary>Floors whose rows are gone end the list; for a map that is gone another one of its row is taken.</summary>
    public List<FloorData> Restore(IEnumerable<StageFloorData> saved) =>
        [.. from floor in saved
            let row = RowOf(floor.StageId)
            where row != null
            select Make(floor.WorldId, floor.StageId, FindMap(row, floor.FloorId), row, RowOf(floor.StageId + 1))];

    int FindMap(StageData row, int floorId)
    {
        // Rows without maps go on with those before.
        var maps = rows.FindLast(one => one.EndFloor <= row.EndFloor && one.FloorList.Count > 0)?.FloorList;
        return maps == null || maps.Contains(floorId) ? floorId : maps[0];
    }

    StageData? RowOf(int stageId) => rows.Find(row => row.EndFloor >= stageId);

    FloorData Make(int worldId, int stageId, int floorId, StageData row, StageData? next) =>
        new(worldId, stageId, rows.Count, floorId, row, IsBoss(next), IsBoss(row));

    static bool IsBoss(StageData? row) => row?.FloorType is StageFloorType.Boss or StageFloorType.LastBoss;
}
