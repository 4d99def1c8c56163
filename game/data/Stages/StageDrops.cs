namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>What the treasures of a whole stage may hold, for those who want to know before they climb.</summary>
public static class StageDrops
{
    /// <summary>The usual treasures of all floors at a difficulty.</summary>
    public static List<StageSettingsData> Load(StageKind kind, int stageId, int difficulty)
    {
        bool isEvent = kind == StageKind.EventStage;
        var floors = isEvent ? DataStore.Stage.LoadEventMaster(stageId) : DataStore.Stage.LoadNormalMaster(stageId);
        var settings = isEvent ? DataStore.Stage.LoadEventSettingsMaster(stageId) : DataStore.Stage.LoadNormalSettingsMaster(stageId);
        var patterns = floors.Where(floor => floor.DifficultyLevel == difficulty).Select(floor => floor.PatternID).ToHashSet();
        return settings.FindAll(treasure => treasure.FloorKind == FloorKind.Normal && patterns.Contains(treasure.PatternID));
    }

    /// <summary>The jam for more chests, where each of them stands there without it, too; otherwise none.</summary>
    public static ItemKind FindUselessJam(StageKind kind, int stageId, int difficulty) =>
        Load(kind, stageId, difficulty).GroupBy(treasure => treasure.PatternID).All(pattern => pattern.Sum(treasure => treasure.DropRate) >= 100)
            ? ItemKind.TreasureBell : ItemKind.None;

    /// <summary>The things of one rarity; those that several treasures hold are there several times.</summary>
    public static List<ItemPatternData> Find(List<StageSettingsData> treasures, DropRare rare) =>
        [.. treasures.Where(treasure => treasure.DropRare == rare).SelectMany(treasure => treasure.ItemList)];
}
