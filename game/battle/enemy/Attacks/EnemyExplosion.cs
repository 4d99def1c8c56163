/*
 * Sets off one explosion and is over in the same step: AttackStart may turn the attacker to its
 * target, and AttackUpdate takes an explosion object, gives it range, damage and place, and
 * reports the end, together with the attacker's death if isSelfDelete is set.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Blows up, perhaps with the attacker.</summary>
public class EnemyExplosion : EnemyAttack
{
    float explosionRange = 10;
    bool isDestroy = true, isSelfDelete, isTargetDirection = true;

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Explosion;

    /// <summary>How wide the blast is.</summary>
    public float ExplosionRange => explosionRange * BattleUtility.DistanceSpeedRate;

    public override void AttackStart(Action? callback)
    {
        IsEnd = false;
        if (isTargetDirection)
            TargetDirection();
        base.AttackStart(callback);
    }

    public override void AttackUpdate()
    {
        var explosion = BattleUtility.I.BattleUnit.GetBattleUnit<EnemyExplosionObject>(SoldierUnit, TargetAttacker)!;
        explosion.SetSatus(ExplosionRange, Attack * attackRate, Attribute);
        explosion.SetDamageUpperLimit(DamageUpperLimit);
        explosion.Position = GetShootPosition();
        (IsEnd, IsDead) = (true, isSelfDelete);
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (explosionRange, isDestroy, isSelfDelete) = (10, true, false);
    }

    protected override void BindItems(ParameterCursor items)
    {
        // Each call takes the next item of the record, so the order of these lines is its layout,
        // and moving one would give old records another meaning.
        items.Next(ref explosionRange);
        items.Next(ref isDestroy);
        items.Next(ref isSelfDelete);
        items.Next(ref isTargetDirection);
    }
}
