/*
 * Copies an enemy template under Root as a still figure, either one at a time or for a whole list
 * of saved placements. Each id is looked up in the master table, which Find loads at its first
 * use, and the figure itself comes later through a callback of the resource manager. What was
 * loaded this way is released when the component is destroyed.
 */
namespace Tessaron.CreateStage;

using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Places enemies on a floor that is being drawn.</summary>
public sealed class CreateEnemy : Component
{
    readonly ResourceManager resourceManager = new();
    List<EnemyData>? enemies;

    public int EnemyId = 1;
    public EnemyObject EnemyTemplate;
    public ObjectRoot Root;

    public void Init() => enemies = DataStore.Enemy.LoadMaster();

    /// <summary>Null, with a line in the log, for one that the tables don't have.</summary>
    public SceneObject? InstantiateEnemy(int enemyId)
    {
        if (Find(enemyId) is not { } row)
        {
            Log.Error($"敵IDが存在しません。 : {enemyId}");
            return null;
        }
        var enemy = EnemyTemplate.Copy(Root.Object);
        // It only stands there.
        enemy.Enabled = false;
        enemy.rigidbody2d.IsSimulated = enemy.skeletonAnimation.IsHandleUpdate = false;
        (enemy.Object.IsActiveSelf, enemy.Object.LocalPosition) = (true, default);
        enemy.SetEnemyID(enemyId);
        resourceManager.LoadEnemy(row.ModelName, () =>
        {
            // The enemy may have been destroyed before its figure is loaded, so both are checked
            // when the callback runs.
            if (enemy.IsAlive() && resourceManager.GetEnemy(row.ModelName) is { } figure)
                enemy.SetAnimationData(figure, isOverride: false);
        });
        Root.AddObject(enemy.Object);
        return enemy.Object;
    }

    public void CreateEnemyObject(IReadOnlyList<SetEnemyData> setEnemyDatas)
    {
        // Asking Find first passes over ids that the tables lack, without the error that
        // InstantiateEnemy would log.
        foreach (var placement in setEnemyDatas)
            if (Find(placement.Id) != null && InstantiateEnemy(placement.Id) is { } enemy)
            {
                if (enemy.Get<BattleEnemyObject>() is { } battleEnemy)
                    battleEnemy.StartWaitTime = placement.StartWaitTime;
                enemy.Position = new(placement.PosX, placement.PosY);
            }
    }

    protected override void OnDestroyed() => resourceManager.ReleaseLoadAll();

    EnemyData? Find(int id)
    {
        if (enemies == null)
            Init();
        return enemies!.Find(row => row.Id == id);
    }
}
