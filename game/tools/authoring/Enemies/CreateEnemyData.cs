namespace Tessaron.CreateEnemy;

using Tessaron.Engine;

/// <summary>An enemy made of a body and a behaviour, each known or being put together.</summary>
public sealed class CreateEnemyData : Component
{
    public int enemyStatusId, enemyActionId;

    public int TemporaryEnemyDataID => CreateEnemyManager.CreateEnemyDataStartCount - Object.SiblingIndex;

    /// <summary>The known one if there is the same; null without a body or a behaviour.</summary>
    public EnemyData? GetEnemyData(int id)
    {
        var manager = CreateEnemyManager.I;
        var status = manager.GetEnemyData(enemyStatusId, isIgnoreCreateEnemyStatus: false);
        var action = manager.GetEnemyActionData(enemyActionId, isIgnoreCreateEnemyAction: true);
        if (action == null && manager.GetEnemyActionData(enemyActionId, isIgnoreCreateEnemyAction: false) is { } made)
            action = manager.GetEqualEnemyActionData(made) ?? made;
        if (status == null || action == null)
            return null;
        var enemy = manager.CopyEnemyData(status, enemyStatusId, action.Id);
        if (manager.GetEqualEnemyData(enemy) is { } known)
            return known;
        enemy.Id = id == CreateEnemyAttack.NoneDuplication ? TemporaryEnemyDataID : id;
        return enemy;
    }

    /// <summary>Marks the known moves of the behaviour.</summary>
    protected override void OnStarted()
    {
        CreateEnemyManager.I.GetEnemyData(enemyStatusId, isIgnoreCreateEnemyStatus: false);
        CreateEnemyManager.I.GetEnemyActionData(enemyActionId, isIgnoreCreateEnemyAction: false);
    }
}
