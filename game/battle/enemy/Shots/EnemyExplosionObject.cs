namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A blast that hurts everybody in it alike, and knocks back the harder the nearer.</summary>
public class EnemyExplosionObject : BaseEnemyAttackObject
{
    public CircleCollider circleCollider2D;

    bool isExplosion;
    float effectiveRange;

    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyExplosion;
    public override Collider Collider2D => circleCollider2D;

    /// <param name="effectiveRange">How wide it is.</param>
    public void SetSatus(float effectiveRange, float damage, Attribute attribute)
    {
        (this.effectiveRange, this.damage, isExplosion) = (effectiveRange, damage, false);
        SetAttribute(attribute);
        SetDiameter(circleCollider2D, effectiveRange);
        circleCollider2D.Enabled = false;
        skeletonAnimation.Play("animation");
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyExplosion, Object);
    }

    /// <summary>It hurts in its first step only.</summary>
    public override void ObjectFixedUpdate()
    {
        circleCollider2D.Enabled = !isExplosion;
        isExplosion = true;
    }

    /// <summary>One hit for each: they take it in their next step, when the others have had theirs.</summary>
    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) =>
        GetAttackRelay(Damage, attribute, Math.Max(effectiveRange * 0.5f - Math.Abs(soldierUnit.Center.X - Position.X), 0));

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (isExplosion, effectiveRange, circleCollider2D.Enabled) = (false, 0, true);
    }

    protected override void OnEnterUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }
}
