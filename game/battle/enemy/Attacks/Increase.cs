namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Calls further enemies.</summary>
// To come: all that it does.
public class Increase : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Increase;

    /// <param name="increaseEnemyId">Comes in place of all others, if there is such an enemy.</param>
    /// <param name="enemyGroup">To which they belong.</param>
    /// <param name="generateRange">How far from the attacker they appear at least.</param>
    /// <param name="isSky">Whether the attacker flies.</param>
    public void Initialize(
        EnemyAttackStatusData enemyAttackStatusData, EnemyGenerator generateEnemy, int increaseEnemyId, int enemyGroup, float generateRange, bool isSky) =>
        Initialize(enemyAttackStatusData);

    /// <summary>Whom it may call.</summary>
    public IReadOnlyList<int> GetIncreaseEnemyIdList() => [];

    public override void AttackUpdate() => IsEnd = true;
}
