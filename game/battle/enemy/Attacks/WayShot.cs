namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Fires fans of bullets.</summary>
// To come: all that it does.
public class WayShot : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.WayShot;

    public override void AttackUpdate() => IsEnd = true;
}
