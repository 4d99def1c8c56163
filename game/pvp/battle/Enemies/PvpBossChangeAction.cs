namespace Tessaron.Pvp.Enemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;

/// <summary>A point in the referee's list of actions at which he may turn on whoever hurt him more. He doesn't move for it.</summary>
public class PvpBossChangeAction : EnemyMove
{
    public enum TargetType { SpecificTarget, NoneTarget }

    TargetType targetType;
    int changeJudgDamage, changeActionId;

    public PvpBossChangeAction() { }

    public PvpBossChangeAction(EnemyMoveData enemyMoveData) => SetStatus(enemyMoveData, isOutput: false);

    public override EnemyMovePattern MovePattern => EnemyMovePattern.PvpBossChangeAction;

    /// <summary>Whether he goes for one of the heroes afterwards.</summary>
    public TargetType Target => targetType;

    /// <summary>What he does from then on; 0 when nothing changes.</summary>
    public int ChangeActionId => changeActionId;

    /// <param name="damage">How much more one side has hurt him than the other.</param>
    public bool IsPossibleChangeAction(float damage) => changeActionId >= 1 && Math.Abs(damage) >= changeJudgDamage;

    public void SetChangeActionId(int id) => changeActionId = id;

    public override void StartMoveSetting() { }

    public override void Movement() { }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref targetType);
        items.Next(ref changeJudgDamage);
        items.Next(ref changeActionId);
    }
}
