namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>Knows all living enemies.</summary>
// To come: making them, their figures, and the book of enemies.
public class EnemyManager : Component
{
    protected readonly List<EnemyObject> enemyList = [];

    public event Action<EnemyObject>? AddEnemyCallback, RemoveEnemyCallback;

    /// <summary>True when the last one fell; false when a floor began without any.</summary>
    public event Action<bool>? AllEliminateCallback;

    public IReadOnlyList<EnemyObject> EnemyList => enemyList;

    /// <summary>Whether they may act.</summary>
    public bool IsEnemyAction { get; private set; } = true;

    public void SetEnemyAction(bool isAction) => IsEnemyAction = isAction;

    public bool IsExist() => enemyList.Count > 0;

    public virtual void ObjectFixedUpdate() { }

    /// <summary>Of two at the same distance the later one.</summary>
    public EnemyObject? GetNearEnemyInList(Vector2 position, IReadOnlyList<EnemyObject> enemyList) => null;

    /// <summary>Only those that can be hit.</summary>
    public EnemyObject? GetNearEnemyInRange(Vector2 position, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList) => null;

    public List<EnemyObject> GetEnemyBossList() => enemyList.FindAll(enemy => enemy.IsStageBoss);

    public void AllEnforceDelete() { }

    public void AddTimeScale(object baseObject, TimeScaleData timeScaleData, Predicate<EnemyObject> terms) { }

    public void RemoveTimeScale(object baseObject) { }

    /// <summary>Loads the figures of all enemies that these floors may show.</summary>
    public void LoadEnemySkeletonAssets(IReadOnlyList<StageData> stageDatas) { }

    /// <summary>Called when they are loaded: at once, if they are.</summary>
    public void SetLoadEnemySkeletonCompleteAction(Action action) => action();

    protected void AddEnemyCallbackMethod(EnemyObject enemy) => AddEnemyCallback?.Invoke(enemy);
    protected void RemoveEnemyCallbackMethod(EnemyObject enemy) => RemoveEnemyCallback?.Invoke(enemy);
    protected void AllEliminateCallbackMethod(bool isEliminated) => AllEliminateCallback?.Invoke(isEliminated);
}
