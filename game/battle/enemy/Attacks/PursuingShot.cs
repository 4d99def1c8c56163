namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Fires bullets that follow their target.</summary>
// To come: all that it does.
public class PursuingShot : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.PursuingShot;

    public override void AttackUpdate() => IsEnd = true;
}
