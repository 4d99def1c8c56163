namespace Tessaron.Pvp.Enemy;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

// The referee counts who hurts him more, and turns on that one when it is too much.
public partial class PvpEnemyObject
{
    /// <summary>The move of one who only stands there.</summary>
    const int StandingMove = 1;

    /// <summary>How much more the first player has hurt him than the second one.</summary>
    float hatefulValue;

    /// <summary>Holds whatever he does; his lists may have others.</summary>
    PvpBossChangeAction pvpBossChangeAction = new();

    Reference<Vector2> playerPosition = new(), matchingPlayerPosition = new();

    /// <summary>Where he goes as long as he has nothing against anybody: the middle of the stage.</summary>
    public static Reference<Vector2> PvpBossNoneTarget { get; } = new(static () => BattleUtility.I.Stage.NormalCollider2D.Bounds.Center);

    /// <summary>The side that last poisoned him.</summary>
    [Derived] public MemberType LastPoisonReceive { get; set; }

    /// <summary>Makes it the referee.</summary>
    /// <param name="attackRate">How strong he is by now.</param>
    /// <param name="hitPointRate">How much he bears by now.</param>
    public void SetPvpBossFlag(
        Reference<Vector2> playerPosition, Reference<Vector2> matchingPlayerPosition, Reference<float> attackRate, Reference<float> hitPointRate)
    {
        isPvpBoss = true;
        (this.playerPosition, this.matchingPlayerPosition) = (playerPosition, matchingPlayerPosition);
        (enemyLevelAttackStatusRate, enemyLevelHitPointStatusRate) = (attackRate, hitPointRate);
        OnReceiveDamage += PvpBossReceiveDamage;
        TargetPosition.CopyReference(PvpBossNoneTarget);
        if (IsInitialize)
            Initialize();
    }

    /// <summary>What stands in the places of a death or of low hit points, neither of which he knows, may always turn him.</summary>
    public override void SetEnemyAction(EnemyActionData enemyActionData)
    {
        var action = new EnemyActionData(enemyActionData);
        List<PvpBossChangeAction> rules = [];
        foreach (var pattern in (EnemyActionPatternData[])[action.LastAction, action.HitPointRateAction])
            if (pattern.EnemyMoveData.EnemyMovePattern == EnemyMovePattern.PvpBossChangeAction)
            {
                rules.Add(new(pattern.EnemyMoveData));
                pattern.EnemyMoveData = new(BattleUtility.I.GetEnemyMoveData(StandingMove));
            }
        pvpBossChangeAction = rules.Count == 0 ? new() : Random.Select(rules);
        base.SetEnemyAction(action);
    }

    public override void ActionUpdate()
    {
        if (pvpBossChangeAction.IsPossibleChangeAction(hatefulValue))
        {
            ChangeActionPattarn(pvpBossChangeAction);
            return;
        }
        base.ActionUpdate();
        CheckChangeActionPattern();
    }

    public override void SetHitPointRateAction()
    {
        base.SetHitPointRateAction();
        CheckChangeActionPattern();
    }

    /// <summary>Passes over what doesn't turn him now. If there is nothing else, he stands still after one round.</summary>
    void CheckChangeActionPattern()
    {
        int left = ActionPatterns.Any(static pattern => pattern.Move is not PvpBossChangeAction) ? int.MaxValue : ActionPatterns.Count;
        for (; ActionPattern.Move is PvpBossChangeAction rule; left--)
            if (rule.IsPossibleChangeAction(hatefulValue))
            {
                ChangeActionPattarn(rule);
                return;
            }
            else if (left > 0)
                base.ActionUpdate();
            else
                StandStill();
    }

    void StandStill()
    {
        var nothing = new EnemyActionPattern();
        nothing.SetEnemyObject(this);
        SetActionPattern(nothing, isPossibleChangeAction: true);
    }

    void ChangeActionPattarn(PvpBossChangeAction rule)
    {
        TargetPosition.CopyReference(
            rule.Target == PvpBossChangeAction.TargetType.NoneTarget ? PvpBossNoneTarget : hatefulValue >= 0 ? playerPosition : matchingPlayerPosition);
        hatefulValue = 0;
        SetEnemyAction(rule.ChangeActionId);
        ActionUpdate();
    }

    void PvpBossReceiveDamage(DamageData damage)
    {
        switch (damage.DamageType)
        {
            case DamageType.NormalDamage when damage.AttackRelay is { SoldierUnit: IPvpMode attacker } hit:
                if (hit.ConditionDataList.Any(static condition => condition.ConditionType == ConditionType.Poison))
                    LastPoisonReceive = attacker.MemberType;
                IncreaseHatefulValue(attacker.MemberType, Math.Max(damage.Value, 1));
                break;
            case DamageType.Compensation or DamageType.Poison:
                IncreaseHatefulValue(LastPoisonReceive, damage.Value);
                break;
        }
    }

    void IncreaseHatefulValue(MemberType side, float damage)
    {
        if (side == MemberType.MatchPlayer)
            hatefulValue -= damage / enemyLevelHitPointStatusRate;
        else if (side == MemberType.Player)
            hatefulValue += damage / enemyLevelHitPointStatusRate;
    }
}
