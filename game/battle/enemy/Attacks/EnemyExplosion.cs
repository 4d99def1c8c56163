namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Blows up, perhaps with the attacker.</summary>
// To come: all that it does.
public class EnemyExplosion : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Explosion;

    public override void AttackUpdate() => IsEnd = true;
}
