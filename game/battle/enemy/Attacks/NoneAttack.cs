namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Does nothing, in one step.</summary>
public sealed class NoneAttack : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.NoneAttack;

    /// <summary>There is nothing that could be stronger or announced.</summary>
    public override void SetStatus(EnemyAttackData enemyAttackData, bool isOutput)
    {
        StatusReset();
        base.SetStatus(enemyAttackData, isOutput);
    }

    public override void AttackStart(Action? callback)
    {
        IsEnd = false;
        callback?.Invoke();
    }

    public override void AttackUpdate() => IsEnd = true;
}
