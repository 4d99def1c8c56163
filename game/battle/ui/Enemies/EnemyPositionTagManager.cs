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

    /// <summary>Those that stand first stay when others would lie over them: those of bosses, then the gate's.</summary>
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
        enemyPositionTagList.Insert(0, gateTag);
    }

    protected override void OnAfterFrame()
    {
        if (!isEnable)
            return;
        foreach (var tag in enemyPositionTagList)
            tag.ObjectUpdate();
        for (int i = 0; i < enemyPositionTagList.Count; i++)
            if (enemyPositionTagList[i] is { IsPointing: true, Shape: { } shape } tag)
                tag.Yield(!IsFree(shape, i));
    }

    /// <summary>Nobody who is seen may be there, nor a mark that comes first: one is enough for all who are in one direction.</summary>
    bool IsFree(Rect place, int index)
    {
        if (BattleUtility.I.HeroRoom.Covers(place))
            return false;
        for (int i = 0; i < enemyPositionTagList.Count; i++)
            if (enemyPositionTagList[i] is { Shape: { } shape } other && (!other.IsPointing || i < index && !other.IsYielding) && shape.Overlaps(place))
                return false;
        return true;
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
        enemyPositionTagList.Insert(enemy.IsStageBoss ? 0 : enemyPositionTagList.Count, tag);
        enemy.OnDeathEndCallback += _ =>
        {
            enemyPositionTagList.Remove(tag);
            objectPool.ReturnObject(key, tag);
        };
    }
}
