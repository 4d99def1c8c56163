namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Fires a fan of beams, each shown by a thin line before.</summary>
// To come: all that it does.
public class WayLaserShot : EnemyAttack
{
    public override bool IsPreliminary => true;
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.WayLaserShot;

    /// <param name="attackAnimationEndTime">How long the wind-up of the attacker is.</param>
    /// <param name="attackAnimationTimer">How far it is.</param>
    /// <param name="enemyAttackFlag">Whether the attacker is winding up.</param>
    public void Initialize(
        EnemyAttackStatusData enemyAttackStatusData, Reference<float> timeScale, float attackAnimationEndTime,
        Reference<float> attackAnimationTimer, Reference<bool> enemyAttackFlag) =>
        Initialize(enemyAttackStatusData);

    public override void AttackUpdate() => IsEnd = true;
}
