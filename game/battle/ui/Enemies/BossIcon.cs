namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Engine;

/// <summary>A mark over the head of a boss, which is seen while he can be fought.</summary>
public sealed class BossIcon : Component
{
    [Field] WorldFollower positionConstraint;
    [Field] Image bossIconImage;

    EnemyObject? enemyObject;
    Reference<bool> isPlayBattle = new();

    public void SetEnemy(EnemyObject enemy, Reference<bool> isPlayBattle)
    {
        (enemyObject, this.isPlayBattle) = (enemy, isPlayBattle);
        positionConstraint.Target = enemy.hitPointBone.Object;
        enemy.OnDeathEndCallback += _ => Object.Destroy();
    }

    protected override void OnFrame() => bossIconImage.Enabled = enemyObject is { IsHide: false } && isPlayBattle;
}
