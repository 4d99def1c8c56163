namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Gives each enemy a tag, and the gate as well, unless the player wants none.</summary>
public sealed class EnemyPositionTagManager : Component
{
    static readonly PoolKey key = new(typeof(EnemyPositionTag), 0);

    [Field] ObjectPool objectPool;
    [Field] EnemyPositionTag enemyPositionTagTemplate;

    /// <summary>Duels have none.</summary>
    [Field] GatePositionTag? gateTag;

    readonly List<EnemyPositionTag> enemyPositionTagList = [];
    bool isEnable;

    public void Initialize(EnemyManager enemyManager, CameraMove cameraMove)
    {
        enemyManager.AddEnemyCallback += enemy => AddTag(enemy, cameraMove);
        BattleUtility.I.Time.GameRestartCallback += EnableTags;
        EnableTags();
    }

    /// <param name="isAwaited">Whether the hero can go on there, or meets somebody.</param>
    public void PointToGate(StageGate gate, Func<bool> isAwaited)
    {
        gateTag!.SetGate(gate, isAwaited);
        enemyPositionTagList.Add(gateTag);
    }

    protected override void OnAfterFrame()
    {
        if (isEnable)
            foreach (var tag in enemyPositionTagList)
                tag.ObjectUpdate();
    }

    void EnableTags()
    {
        isEnable = DataStore.Battle.IsEnemyTagDisplay();
        foreach (var tag in enemyPositionTagList)
            tag.SetEnable(isEnable);
    }

    void AddTag(EnemyObject enemy, CameraMove cameraMove)
    {
        var tag = objectPool.GetObject<EnemyPositionTag>(key, enemyPositionTagTemplate, Object)!;
        tag.Initialize(cameraMove);
        tag.SetEnemy(enemy);
        tag.SetEnable(isEnable);
        enemyPositionTagList.Add(tag);
        enemy.OnDeathEndCallback += _ =>
        {
            enemyPositionTagList.Remove(tag);
            objectPool.ReturnObject(key, tag);
        };
    }
}
