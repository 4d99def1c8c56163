namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A cloud that stays for a while and may poison whoever walks into it.</summary>
public class EnemyGas : BaseEnemyAttackObject
{
    public const string AnimationNameStart = "Start", AnimationNameLoop = "Roop", AnimationNameEnd = "End";

    /// <summary>For those who get away with it.</summary>
    static readonly ConditionData noCondition = new(ConditionType.None, 0, 0);

    public CircleCollider circleCollider2D;

    readonly BattleRandom random = new(0);
    ConditionData conditionData = noCondition;
    float gasInfiltrationTime, occurrenceRate;
    bool isEnd;

    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyGas;
    public override Collider Collider2D => circleCollider2D;

    /// <summary>Its chances come from where it stands now, before it is put in its place.</summary>
    /// <param name="effectiveRange">How wide it is.</param>
    /// <param name="gasInfiltrationTime">Seconds in which it stays.</param>
    /// <param name="occurrenceRate">The chance that a touch brings the condition.</param>
    public void SetSatus(float effectiveRange, ConditionData conditionData, float gasInfiltrationTime, float occurrenceRate)
    {
        SetDiameter(circleCollider2D, effectiveRange);
        (this.conditionData, this.gasInfiltrationTime, this.occurrenceRate) = (conditionData, gasInfiltrationTime, occurrenceRate);
        random.SetSeed((int)((Position.X + Position.Y) * 100));
        skeletonAnimation.Play(AnimationNameStart);
    }

    public override void ObjectFixedUpdate()
    {
        if (isEnd || (gasInfiltrationTime -= LocalDeltaTime) > 0)
            return;
        (isEnd, circleCollider2D.Enabled) = (true, false);
        skeletonAnimation.Play(AnimationNameEnd);
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) =>
        GetAttackRelay(BattleUtility.IsProbability(occurrenceRate, random) ? conditionData : noCondition, damage: 0, force: 0);

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (conditionData, gasInfiltrationTime, occurrenceRate) = (noCondition, 0, 0);
        (isEnd, circleCollider2D.Enabled) = (false, true);
    }

    protected override void OnEnterUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = GoOn;
    }

    void GoOn(PlayingMotion ended)
    {
        if (ended.Name == AnimationNameStart)
            skeletonAnimation.Play(AnimationNameLoop, isLoop: true);
        else if (ended.Name == AnimationNameEnd)
            Destroy();
    }
}
