/*
 * Loads, keeps and releases the figures of enemies by model name. LoadEnemySkeletonAssets gathers
 * all enemies that the placed ones can lead to, releases figures no longer needed, asks for the
 * missing ones and starts a common load, at whose end CompleteLoad runs the waiting action.
 * SetEnemySkeletonAnimation hands out a figure and loads it singly if it isn't there yet. The
 * GetEnemyDataContained methods call each other in turn and share one list, which is both their
 * result and their memory of what was visited.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;
using StageData = Tessaron.CreateStage.StageData;

// The figures of all enemies that the next floors may show.
public partial class EnemyManager
{
    /// <summary>By name; null while it is being loaded, and for one that can't be had.</summary>
    readonly Dictionary<string, FigureData?> enemySkeletonDataList = [];

    bool isLoadEnemySkeletonComplete;
    /// <summary>
    /// Holds a single action: a later one replaces one that is still waiting.
    /// </summary>
    Action? loadEnemySkeletonComplete;

    /// <summary>Loads what these floors need and lets go of all else.</summary>
    public void LoadEnemySkeletonAssets(IReadOnlyList<StageData> stageDatas) => LoadEnemySkeletonAssets(
        stageDatas.SelectMany(stage => stage.EnemyDataList).SelectMany(placement => GetEnemyDataContainedInTheEnemy(placement.Id)));

    protected void LoadEnemySkeletonAssets(IEnumerable<EnemyData> enemies)
    {
        isLoadEnemySkeletonComplete = false;
        var needed = enemies.Select(enemy => enemy.ModelName).Distinct().ToList();
        // Made into a list first, because the loop removes entries from the dictionary whose keys
        // it goes through.
        foreach (string unused in enemySkeletonDataList.Keys.Except(needed).ToList())
        {
            Director.I.Resource.ReleaseDataEnemy(unused);
            enemySkeletonDataList.Remove(unused);
        }
        // A name that is present with null counts as asked for already and isn't requested again
        // here.
        foreach (string missing in needed.Where(name => !enemySkeletonDataList.ContainsKey(name)))
            LoadEnemySkeletonData(missing, isRegister: true, null);
        // Set before the start, so that a load that ends at once is not missed.
        Director.I.Resource.SetCompletedAll(CompleteLoad, this);
        Director.I.Resource.StartLoadAll();
    }

    /// <summary>Called when they are loaded: at once, if they are.</summary>
    public void SetLoadEnemySkeletonCompleteAction(Action action)
    {
        if (isLoadEnemySkeletonComplete)
            action();
        else
            loadEnemySkeletonComplete = action;
    }

    /// <param name="isRegister">Waits for the next time that all is loaded together.</param>
    public void LoadEnemySkeletonData(string modelName, bool isRegister, Action? completed)
    {
        // The completed action is not called in this case, which is why SetEnemySkeletonAnimation
        // looks for a present figure itself.
        if (enemySkeletonDataList.GetValueOrDefault(modelName) != null)
            return;
        enemySkeletonDataList[modelName] = null;
        BattleUtility.I.LoadEnemy(modelName, figure =>
        {
            enemySkeletonDataList[modelName] = figure;
            completed?.Invoke();
        }, isRegister);
    }

    /// <summary>Hands out a figure, perhaps later. One that can't be had shows nothing.</summary>
    public void SetEnemySkeletonAnimation(Action<FigureData> action, string modelName)
    {
        if (enemySkeletonDataList.GetValueOrDefault(modelName) is { } figure)
            action(figure);
        else
            LoadEnemySkeletonData(modelName, isRegister: false, () => action(enemySkeletonDataList.GetValueOrDefault(modelName) ?? FigureData.Empty));
    }

    /// <summary>An enemy and all that it may call or turn into.</summary>
    public List<EnemyData> GetEnemyDataContainedInTheEnemy(int enemyId)
    {
        var found = new List<EnemyData>();
        GetEnemyDataContainedInTheEnemy(enemyId, found);
        return found;
    }

    /// <summary>
    /// Follows the chain of called enemies until an id has no data or leads to an enemy already in
    /// the list. That also ends circles: if A calls B and B turns into A, the second visit to A
    /// stops.
    /// </summary>
    public void GetEnemyDataContainedInTheEnemy(int enemyId, List<EnemyData> found)
    {
        while (BattleUtility.I.GetEnemyData(enemyId) is { } enemy && !found.Contains(enemy))
        {
            // Has to be added before its actions are searched, or a circle through them would
            // never end.
            found.Add(enemy);
            GetEnemyDataContainedInTheAction(enemy.ActionId, found);
            enemyId = enemy.IncreaseEnemyId;
        }
    }

    public void GetEnemyDataContainedInTheAction(int actionId, List<EnemyData> found)
    {
        if (BattleUtility.I.GetEnemyActionData(actionId) is not { } action)
            return;
        // A change at a share of health counts only if both the share and the next id are above 0.
        // The last action's id needs no such test, as one without data ends the search at once.
        if (action.HitPointRateAction is { HitPointRate: > 0, AfterId: > 0 } change)
            GetEnemyDataContainedInTheEnemy(change.AfterId, found);
        GetEnemyDataContainedInTheEnemy(action.LastAction.AfterId, found);
        GetEnemyDataContainedInTheActionPattern(action.LastAction, found);
        foreach (var pattern in action.BeforeActionPatterns)
            GetEnemyDataContainedInTheActionPattern(pattern, found);
        foreach (var pattern in action.AfterActionPatterns)
            GetEnemyDataContainedInTheActionPattern(pattern, found);
    }

    public void GetEnemyDataContainedInTheActionPattern(EnemyActionPatternData pattern, List<EnemyData> found)
    {
        if (pattern.EnemyAttackData.EnemyAttackPattern != EnemyAttackPattern.Increase)
            return;
        // A passing Increase reads the parameters, so that their layout is known in one place
        // only.
        var attack = new Increase();
        attack.SetStatus(pattern.EnemyAttackData, isOutput: false);
        // The first 0 ends the list: 12, 15, 0, 7 gives 12 and 15.
        foreach (int enemyId in attack.GetIncreaseEnemyIdList().TakeWhile(id => id != 0))
            GetEnemyDataContainedInTheEnemy(enemyId, found);
    }

    void CompleteLoad()
    {
        isLoadEnemySkeletonComplete = true;
        var action = loadEnemySkeletonComplete;
        // Emptied before the action runs, so that an action which starts another load and leaves a
        // new one to wait doesn't lose it.
        loadEnemySkeletonComplete = null;
        action?.Invoke();
    }
}
