namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Does nothing, in one step.</summary>
public sealed class NoneAttack : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.NoneAttack;

    public override void AttackStart(Action? callback)
    {
        IsEnd = false;
        callback?.Invoke();
    }

    public override void AttackUpdate() => IsEnd = true;
}
