namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The blast that a killed enemy leaves. It is made with the killing hit and shows when the enemy is gone.</summary>
public class DeathBomb : BaseAttackObject
{
    public enum DeathBombType { NormalDeathBomb = 1, PoisonDeathBomb, ElectricDeathBomb, FreezeDeathBomb, BleedingDeathBomb }

    public DeathBombType deathBombType = DeathBombType.NormalDeathBomb;
    public CircleCollider circleCollider2D;

    readonly BattleRandom random = new(0);
    ConditionData? conditionData;
    float damage, occurrenceRate;
    bool isExplosion;

    public override BattleUnitType BattleUnitType => BattleUnitType.NormalDeathBomb + (deathBombType - DeathBombType.NormalDeathBomb);
    public override Collider Collider2D => circleCollider2D;

    /// <summary>It must lie where the enemy dies: that decides its chances.</summary>
    /// <param name="effectiveRange">How wide it is.</param>
    /// <param name="occurrenceRate">The chance that each unit gets the condition.</param>
    public void SetStatus(float damage, ConditionData? conditionData, float effectiveRange, float occurrenceRate)
    {
        (this.damage, this.conditionData, this.occurrenceRate) = (damage, conditionData, occurrenceRate);
        SetDiameter(circleCollider2D, effectiveRange);
        Object.IsActiveSelf = false;
        random.SetSeed((int)((Position.X + Position.Y) * 100));
        skeletonAnimation.Play("animation");
        BattleUtility.I.Sound.PlaySe3D(SeDefine.DeathBomb, Object);
    }

    public void Explosion(ISoldierUnit soldierUnit)
    {
        // The floor may have changed while the enemy was dying.
        if (!IsUse || IsDestroy)
            return;
        Object.IsActiveSelf = true;
        Position = soldierUnit.Center;
    }

    public override void ObjectFixedUpdate()
    {
        circleCollider2D.Enabled = !isExplosion;
        isExplosion = true;
    }

    public override void OnUnitAttack()
    {
        SortByDistance(attackHitUnitList);
        for (int i = 0; i < attackHitUnitList.Count; i++)
            if (deathBombType == DeathBombType.NormalDeathBomb || BattleUtility.IsProbability(occurrenceRate, random))
                Hit(attackHitUnitList[i]);
        attackHitUnitList.Clear();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) =>
        deathBombType == DeathBombType.NormalDeathBomb ? GetAttackRelay(damage, Attribute.None, 0) : GetAttackRelay(conditionData!, 0, 0);

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (damage, occurrenceRate, conditionData, isExplosion, circleCollider2D.Enabled) = (0, 0, null, false, true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }
}
