/*
 * Steers a projectile by an angle and a speed, from which the velocity is worked out whenever it
 * is asked for. SetStatus starts three timers, for speeding up, for steering and for its life, and
 * each fixed step runs them down before it moves. Both ends lead to Explode: OnUnitAttack when
 * somebody has been touched, and the fixed step when its life is over.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A rocket that turns to the nearest target until it runs out of fuel, and explodes in any case.</summary>
public class MissileObject : BaseAttackObject
{
    /// <summary>Degrees a second.</summary>
    const float PursuingAngle = 110;

    /// <summary>Squared it is still a number.</summary>
    const float UnlimitedRange = 1e18f;

    public CircleCollider circleCollider2D;

    /// <summary>Its flame and its trail.</summary>
    public List<EnlargementSkeletonAnimation> effectList = [];

    float angle, speed, acceleration, damage, acceleTimer, existenceTimer, steeringTimer;

    public override BattleUnitType BattleUnitType => BattleUnitType.MissileObject;
    public override Collider Collider2D => circleCollider2D;
    public override Vector2 AttackPosition => Position - AttackVelocity * LocalDeltaTime;
    /// <summary>
    /// It is worked out anew from speed and angle, so a change to either counts at once, also for
    /// AttackPosition.
    /// </summary>
    public override Vector2 AttackVelocity => speed * BattleUtility.GetVector(angle);

    /// <param name="angle">Where it flies at first, in degrees.</param>
    /// <param name="acceleTimer">Seconds in which it gets faster.</param>
    /// <param name="existenceTimer">Seconds of its life; for four fifths of them it steers.</param>
    public void SetStatus(Vector2 position, float angle, float speed, float acceleration, float damage, float acceleTimer, float existenceTimer)
    {
        (Position, this.angle, this.speed, this.acceleration, this.damage) = (position, angle, speed, acceleration, damage);
        (this.acceleTimer, this.existenceTimer, steeringTimer) = (acceleTimer, existenceTimer, existenceTimer * 4 / 5);
        Object.Rotation = angle;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MissileFiring, Object);
    }

    public override void ObjectFixedUpdate()
    {
        float deltaTime = LocalDeltaTime;
        // The last step counts in full: with 0.01 seconds left and a step of 0.02, the speed still
        // grows by 0.02 times the acceleration.
        if (acceleTimer > 0)
        {
            acceleTimer -= deltaTime;
            speed += acceleration * deltaTime;
        }
        existenceTimer -= deltaTime;
        steeringTimer -= deltaTime;
        // Steering comes before the move, so that the new angle already holds for this step.
        if (steeringTimer > 0)
            Steer(deltaTime);
        Position += AttackVelocity * deltaTime;
        Object.Rotation = angle;
        if (existenceTimer <= 0)
            Explode();
    }

    public override void OnUnitAttack()
    {
        // Without this check a call with nobody touched would blow it up in mid-air.
        if (attackHitUnitList.Count == 0)
            return;
        base.OnUnitAttack();
        Explode();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        foreach (var effect in effectList)
            effect.GrayAmount = grayScale;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Flame and trail run on the missile's own clock, and so keep time with it.
        foreach (var effect in effectList)
            effect.SelfDeltaTime = LocalClock;
    }

    void Steer(float deltaTime)
    {
        // Nobody is left out of the search. If it finds no one, the missile keeps its course.
        if (SearchUnit(Position, UnlimitedRange, ignoreUnit: null) is not { } target)
            return;
        // Flying along (1, 0) with the target at (0, 1) from it, the cross product is -1, so the
        // angle grows and it turns up to the target. A step of 0.02 seconds turns it by 2.2
        // degrees.
        float side = BattleUtility.GetVectorCross(target.Center - Position, BattleUtility.GetVector(angle));
        angle += PursuingAngle * deltaTime * (side > 0 ? -1 : 1);
    }

    void Explode()
    {
        Destroy();
        BattleUtility.I.Effect.GetEffect(EffectType.WeaponExplosionEffect, Position);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MissileExplosion, Object);
    }
}
