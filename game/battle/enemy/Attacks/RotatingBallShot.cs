namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Fires rings of balls that circle as they fly, or circle the attacker.</summary>
// To come: all that it does.
public class RotatingBallShot : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.RotatingBallShot;

    public override void AttackUpdate() => IsEnd = true;
}
