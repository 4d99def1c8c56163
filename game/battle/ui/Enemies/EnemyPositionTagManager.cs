namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Gives each enemy a tag, unless the player wants none.</summary>
public sealed class EnemyPositionTagManager : Component
{
    static readonly PoolKey key = new(typeof(EnemyPositionTag), 0);

    [Field] ObjectPool objectPool;
    [Field] EnemyPositionTag enemyPositionTagTemplate;

    readonly List<EnemyPositionTag> enemyPositionTagList = [];
    bool isEnable;

    public void Initialize(EnemyManager enemyManager, CameraMove cameraMove)
    {
        isEnable = DataStore.Battle.IsEnemyTagDisplay();
        enemyManager.AddEnemyCallback += enemy => AddTag(enemy, cameraMove);
        BattleUtility.I.Time.GameRestartCallback += () =>
        {
            isEnable = DataStore.Battle.IsEnemyTagDisplay();
            foreach (var tag in enemyPositionTagList)
                tag.SetEnable(isEnable);
        };
    }

    protected override void OnAfterFrame()
    {
        if (isEnable)
            foreach (var tag in enemyPositionTagList)
                tag.ObjectUpdate();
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
