namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Makes the enemies of a battle, knows those that live, and steps them.</summary>
public partial class EnemyManager : Component
{
    /// <summary>From this all of them are copied.</summary>
    public EnemyObject enemyTemplate;

    protected readonly List<EnemyObject> enemyList = [];
    protected int settingEnemyNumber, settingEnemyGroup;
    protected CameraMove? cameraMove;

    readonly BattleObjectTimeScaleManager<EnemyObject> battleObjectManager = new();

    public event Action<EnemyObject>? AddEnemyCallback, RemoveEnemyCallback;

    /// <summary>True when the last one fell; false when a floor began without any.</summary>
    public event Action<bool>? AllEliminateCallback;

    public event Action<DamageData, EnemyObject>? ReceiveDamage;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<EnemyObject> EnemyList => enemyList;

    /// <summary>Whether they may act.</summary>
    public bool IsEnemyAction { get; private set; } = true;

    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new();

    /// <summary>Whom all of them aim at.</summary>
    public Reference<Vector2> TargetPosition { get; } = new();

    /// <summary>Null before the manager is initialised, and where nobody writes one.</summary>
    public EnemyBook? Book { get; protected set; }

    public void Initialize(Reference<bool> isPlayBattle)
    {
        IsPlayBattle = isPlayBattle;
        Book = new(DataStore.Battle.GetUserEnemyDataList());
    }

    public void SetEnemyAction(bool isAction) => IsEnemyAction = isAction;

    public bool IsExist() => enemyList.Count > 0;

    /// <summary>One step of all; those that fall meanwhile leave the list.</summary>
    public virtual void ObjectFixedUpdate()
    {
        for (int i = enemyList.Count - 1; i >= 0; i = Math.Min(i, enemyList.Count) - 1)
            if (enemyList[i].Object.IsActive && enemyList[i].IsInitialize)
                enemyList[i].ObjectFixedUpdate();
    }

    /// <param name="isIncrease">Whether another enemy calls them.</param>
    /// <param name="revise">Called with each before anybody else knows it.</param>
    public List<EnemyObject> GenerateEnemy(int enemyId, int count, bool isIncrease, Action<EnemyObject>? revise)
    {
        var made = new List<EnemyObject>();
        for (; count > 0 && CanMake(enemyId); count--)
        {
            var enemy = MakeEnemy();
            made.Add(enemy);
            EnemyInitialize(enemy, enemyId, settingEnemyNumber++, isIncrease, revise);
        }
        return made;
    }

    public void AddTimeScale(object baseObject, TimeScaleData timeScaleData, Predicate<EnemyObject> terms) =>
        battleObjectManager.AddTimeScale(baseObject, timeScaleData, terms, enemyList);

    public void RemoveTimeScale(object baseObject) => battleObjectManager.RemoveTimeScale(baseObject, enemyList);

    public void AllEnemyRevise(Action<EnemyObject> revise)
    {
        foreach (var enemy in enemyList)
            revise(enemy);
    }

    /// <summary>Removes all without a death, though they drop what they have.</summary>
    public void AllEnforceDelete()
    {
        while (enemyList.Count > 0)
        {
            var enemy = enemyList[0];
            enemy.EnforceDelete();
            Remove(enemy);
        }
    }

    /// <summary>Removes all without a death, and nobody drops anything.</summary>
    public void AllDestroy()
    {
        while (enemyList.Count > 0)
        {
            var enemy = enemyList[0];
            enemy.Object.Destroy();
            Remove(enemy);
        }
    }

    /// <summary>False, with a line in the log, for an enemy that the tables don't have: the floor goes on without it.</summary>
    protected static bool CanMake(int enemyId)
    {
        bool isKnown = BattleUtility.I.GetEnemyData(enemyId) != null;
        if (!isKnown)
            Log.Error($"There is no enemy {enemyId}.");
        return isKnown;
    }

    protected EnemyObject MakeEnemy()
    {
        var enemy = enemyTemplate.Copy(Object);
        enemy.Object.IsActiveSelf = true;
        return enemy;
    }

    /// <summary>Gives a new enemy all that it needs and tells everybody.</summary>
    public virtual void EnemyInitialize(EnemyObject enemy, int enemyId, int enemyNumber, bool isIncrease, Action<EnemyObject>? revise)
    {
        enemy.SetEnemyGroup(settingEnemyGroup++);
        enemy.OnDeathEndCallback += Remove;
        enemy.IsAction = new(() => IsEnemyAction);
        enemy.OnReceiveDamage += damage => ReceiveDamageMethod(damage, enemy);
        Connect(enemy);
        enemy.SetEnemy(enemyId, enemyNumber);
        enemy.Initialize();
        battleObjectManager.AddKnownTimeScales(enemy);
        enemy.SetSkeletonData += SetEnemySkeletonAnimation;
        SetEnemySkeletonAnimation(figure => enemy.SetAnimationData(figure, isOverride: false), enemy.EnemyData.ModelName);
        if (!enemy.Object.IsAlive())
            return;
        revise?.Invoke(enemy);
        Book?.EnemyEncount(enemy.EnemyData);
        AddEnemyList(enemy);
        AddEnemyCallbackMethod(enemy);
    }

    /// <summary>Tells a new one whom it aims at, and how it calls others.</summary>
    protected virtual void Connect(EnemyObject enemy)
    {
        enemy.TargetPosition.CopyReference(TargetPosition);
        enemy.GenerateEnemy = (id, count, callback) => GenerateEnemy(id, count, isIncrease: true, callback);
        enemy.IsPlayBattle = IsPlayBattle;
    }

    /// <summary>One has left the list.</summary>
    protected virtual void EnemyDeath(EnemyObject enemy)
    {
        RemoveEnemyCallbackMethod(enemy);
        if (!IsExist())
            AllEliminateCallbackMethod(true);
    }

    protected void AddEnemyList(EnemyObject enemy)
    {
        if (enemy != enemyTemplate && !enemyList.Contains(enemy))
            enemyList.Add(enemy);
    }

    protected void AddEnemyCallbackMethod(EnemyObject enemy) => AddEnemyCallback?.Invoke(enemy);
    protected void RemoveEnemyCallbackMethod(EnemyObject enemy) => RemoveEnemyCallback?.Invoke(enemy);
    protected void AllEliminateCallbackMethod(bool isEliminated) => AllEliminateCallback?.Invoke(isEliminated);
    protected void ReceiveDamageMethod(DamageData damageData, EnemyObject enemy) => ReceiveDamage?.Invoke(damageData, enemy);

    protected override void OnEnabled() => StartRoutine(StageColliderUnitPositionCheck());

    protected override void OnDestroyed()
    {
        TargetPosition.ClearReference();
        loadEnemySkeletonComplete = null;
        AddEnemyCallback = RemoveEnemyCallback = null;
        AllEliminateCallback = null;
        ReceiveDamage = null;
        Book?.Save();
    }

    /// <summary>Whoever comes here twice was gone already.</summary>
    void Remove(EnemyObject enemy)
    {
        if (enemyList.Remove(enemy))
            EnemyDeath(enemy);
    }

    /// <summary>Whoever was pushed into solid ground goes back to where it stood before.</summary>
    IEnumerator<Wait> StageColliderUnitPositionCheck()
    {
        while (true)
        {
            yield return Wait.EndOfStep;
            if (BattleUtility.I.Time.IsStop)
                continue;
            foreach (var enemy in enemyList)
                if (!enemy.IsDeadlyMotion && BattleUtility.I.Stage.IsTouchingGroundNonePlatform(enemy.Center))
                    enemy.Center = enemy.LastPosition;
        }
    }
}
