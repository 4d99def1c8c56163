namespace Tessaron.Battle.Enemy;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Hits whatever stands in reach of its blow.</summary>
// To come: all that it does.
public class Slash : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Slash;

    /// <param name="attackNotice">Feels what stands in reach.</param>
    public void Initialize(EnemyAttackStatusData enemyAttackStatusData, Notice attackNotice, Attribute attribute) => Initialize(enemyAttackStatusData);

    public override void AttackUpdate() => IsEnd = true;
}
