/*
 * Keeps two lists in the store of stage values: the player's tries in each world, and the events
 * opened. Each list is saved whole under its own key, so every change reads the list, alters it
 * and writes it back. In both, id and kind together identify an entry.
 */
namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player's tries, and the events that are open.</summary>
    public static partial class Stage
    {
        public static List<UserWorldData> GetWorldDataList() => values.GetList<UserWorldData>(UserStageKind.WorldData);

        /// <summary>
        /// Null when no tries are recorded for this world.
        /// </summary>
        public static UserWorldData? GetWorldData(StageKind kind, int id) =>
            GetWorldDataList().Find(world => world.Id == id && world.StageKind == kind);

        public static void SaveWorldData(UserWorldData world)
        {
            var all = GetWorldDataList();
            // Difficulty isn't part of the key, so a world has one count of tries for all its
            // difficulties, unlike UserStageData.
            all.Put([world], other => (other.Id, other.StageKind));
            values.SetList(UserStageKind.WorldData, all);
        }

        public static void DeleteWorldData(int id, StageKind kind) => DeleteWorldDataList([(id, kind)]);

        public static void DeleteWorldDataList((int Id, StageKind Kind)[] worlds)
        {
            var all = GetWorldDataList();
            // Both parts must match: (3, NormalStage) leaves an event with id 3 alone. Nothing is
            // written when no entry was removed.
            if (all.RemoveAll(world => worlds.Contains((world.Id, world.StageKind))) > 0)
                values.SetList(UserStageKind.WorldData, all);
        }

        public static List<UserOpenStageData> GetOpenStageList() => values.GetList<UserOpenStageData>(UserStageKind.OpenStage);

        public static void SaveOpenStage(UserOpenStageData stage)
        {
            // Changes to an entry last only once the list is written back with SetList.
            var all = GetOpenStageList();
            all.Put([stage], other => (other.Id, other.StageKind));
            values.SetList(UserStageKind.OpenStage, all);
        }

        public static void DeleteOpenStage(int id, StageKind kind) => DeleteOpenStageList([(id, kind)]);

        public static void DeleteOpenStageList((int Id, StageKind Kind)[] stages)
        {
            var all = GetOpenStageList();
            if (all.RemoveAll(stage => stages.Contains((stage.Id, stage.StageKind))) > 0)
                values.SetList(UserStageKind.OpenStage, all);
        }
    }
}
