/*
 * Builds the master rows for a set of worlds and invents a player's results for them, then shows
 * either the opening of a world or the stage selection. OnStarted does all this once, while Copy
 * fills in worlds that have no rows and Records makes up the results. The word after the page's
 * name chooses the branch and the number of open worlds.
 */
namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Twelve worlds, of which five are open; those that aren't drawn yet look like the first one. "Worlds/12" opens all. "Worlds/new" shows how a world opens.
/// </summary>
public sealed class WorldPage : Component
{
    const int Count = 12, UsuallyOpen = 5, Difficulties = 3;

    public MainStageSelectManager Worlds;
    public WorldOpenDirection NewWorld;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        ItemPatternBehaviourManager.I.Init();
        Director.I.UserCommon.Init();
        CommonBehaviourManager.I.Init();
        var enemies = DataStore.Enemy.LoadMaster().ToDictionary(enemy => enemy.Id);
        var drawn = DataStore.StageName.LoadNormalMaster().ToLookup(row => row.Id);
        // A lookup gives an empty sequence for an id it doesn't have, so without the Contains test
        // such a world would be missing silently. ToDictionary throws if a pair of id and
        // difficulty occurs twice.
        var rows = Enumerable.Range(1, Count).SelectMany(id => drawn.Contains(id) ? drawn[id] : drawn[HomeManager.StartId].Select(row => Copy(row, id)))
            .ToDictionary(row => (row.Id, row.DifficultyLevel));
        if (GalleryMenu.FirstPage == "new")
        {
            NewWorld.Copy(CommonBehaviourManager.I.CanvasSecond).SetData(new([rows[(2, 1)], rows[(3, 1)]]), enemies, static () => { });
            return;
        }
        // "0" gives 1, "40" gives 12, and what isn't a number gives 5.
        int open = int.TryParse(GalleryMenu.FirstPage, out int count) ? Math.Clamp(count, 1, Count) : UsuallyOpen;
        DataStore.Stage.SaveSelectStage(Math.Min(open, 2));
        Worlds.Init(GalleryReturn.Leave);
        // With five open, worlds 1 and 2 are cleared in all three difficulties, world 3 in two of
        // three, world 4 in one of two, and world 5 has one difficulty, not cleared.
        Worlds.OnOpen(1, rows, Records(open).ToDictionary(record => (record.Id, record.Difficulty)), enemies);
    }

    static StageNameData Copy(StageNameData row, int id)
    {
        // Copied by way of JSON, since a new id on the row itself would change the first world's
        // own row.
        var copy = JsonRecord.Read<StageNameData>(JsonRecord.Write(row));
        copy.Id = id;
        return copy;
    }

    /// <summary>The further back a world lies, the better the player has done there.</summary>
    static IEnumerable<UserStageData> Records(int open) =>
        from id in Enumerable.Range(1, open)
        from difficulty in Enumerable.Range(1, Math.Clamp(open - id + 1, 1, Difficulties))
        let isCleared = id + difficulty <= open
        select new UserStageData { Id = id, Difficulty = difficulty, ClearCount = isCleared ? 1 : 0, BestClearTime = isCleared ? 240 + 60 * difficulty : UserStageData.NoTime };
}
