namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Scatters pellets.</summary>
// To come: all that it does.
public class Shotgun : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Shotgun;

    public override void AttackUpdate() => IsEnd = true;
}
