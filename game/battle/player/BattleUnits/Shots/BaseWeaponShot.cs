namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// A straight shot of a weapon. As the weapon's skills say, it pierces enemies, turns to the next one and bounces off walls.
/// </summary>
public abstract class BaseWeaponShot : BaseAttackObject
{
    int enemyIgnoreCount, continuousAttackCount, wallReflectionCount;
    float damage, attackRate = 1, waitTimer, distance;
    bool isWallIgnore;
    Vector2 startVelocity, lastTimePosition;
    Attribute attribute;
    AbilityManager abilityManager = AbilityManager.NoneData;

    /// <summary>Units per second; it stands still while it waits.</summary>
    protected Vector2 Velocity { get; private set; }

    public override Vector2 AttackPosition => Position - Velocity * LocalDeltaTime;

    protected abstract WallProbes ProbePoints { get; }

    /// <summary>How far the probes are turned, in degrees.</summary>
    protected abstract float ProbeAngle { get; }

    /// <param name="attackWaitTimer">Seconds before it is seen and flies.</param>
    public void SetStatus(Vector2 position, Vector2 velocity, Weapon weapon, float attackWaitTimer) => SetStatus(
        weapon.Damage, weapon.Attribute, weapon.Distance, weapon.IsWallIgnore, weapon.IsEnemyIgnore, weapon.AbilityManager, position, velocity, attackWaitTimer);

    /// <param name="distance">How far it finds the next enemy.</param>
    public void SetStatus(
        float damage, Attribute attribute, float distance, bool isWallIgnore, bool isEnemyIgnore, AbilityManager abilityManager,
        Vector2 position, Vector2 velocity, float attackWaitTimer)
    {
        (this.damage, this.attribute, this.distance) = (damage, attribute, distance);
        (this.isWallIgnore, this.abilityManager, waitTimer) = (isWallIgnore, abilityManager, attackWaitTimer);
        Position = position;
        startVelocity = Velocity = velocity;
        Firing();
        enemyIgnoreCount = isEnemyIgnore ? WeaponBase.WeaponStatusEnemyIgnoreCount : abilityManager.GetEnemyIgnoreCount();
        wallReflectionCount = abilityManager.GetWallReflectionCount();
        continuousAttackCount = abilityManager.GetContinuousAttackCount();
        TurnTo(velocity);
        lastTimePosition = position - velocity;
    }

    public override void ObjectFixedUpdate()
    {
        if (waitTimer > 0)
        {
            waitTimer -= LocalDeltaTime;
            Firing();
        }
        else
        {
            lastTimePosition = Position;
            Position += Velocity * LocalDeltaTime;
        }
        DestroyOutsideStage();
    }

    public override void OnUnitAttack()
    {
        if (attackHitUnitList.Count == 0)
            return;
        SortByDistance(attackHitUnitList);
        var nearest = attackHitUnitList[0];
        base.OnUnitAttack();
        if (TurnToNext(nearest))
            return;
        if (enemyIgnoreCount < 1)
            Destroy();
        enemyIgnoreCount--;
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage * attackRate, attribute, abilityManager, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (damage, attackRate, waitTimer, attribute) = (0, 1, 0, Attribute.None);
        (enemyIgnoreCount, continuousAttackCount, wallReflectionCount) = (0, 0, 0);
        Velocity = startVelocity = lastTimePosition = Position = Vector2.Zero;
        abilityManager = AbilityManager.NoneData;
    }

    /// <summary>What is heard and seen when it is let go.</summary>
    protected abstract void OnFired();

    /// <summary>Turns the picture to where it flies.</summary>
    protected virtual void TurnTo(Vector2 direction) => Object.Rotation = BattleUtility.GetAngle(direction);

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            AddAttackHitUnitList(unit);
        else if (BattleUtility.I.Stage.IsWall(other, isWallIgnore, isRising: Velocity.Y >= 0))
            MeetWall(other);
    }

    void Firing()
    {
        bool isFired = waitTimer <= 0;
        spriteRenderer.Enabled = Collider2D.Enabled = isFired;
        Velocity = isFired ? startVelocity : Vector2.Zero;
        if (isFired)
            OnFired();
    }

    void MeetWall(Collider wall)
    {
        if (wallReflectionCount > 0)
        {
            Reflection();
            return;
        }
        // Whom it has touched in this step is still hit.
        base.OnUnitAttack();
        BurstAt(wall);
    }

    /// <summary>It loses its strength even where it finds no wall to bounce off.</summary>
    void Reflection()
    {
        wallReflectionCount--;
        attackRate *= 1 - WeaponBase.WallReflectionDecreaseRate;
        if (!ProbePoints.FindWall(Position, Position - lastTimePosition, Object.LocalScale.X, ProbeAngle, out var wall))
            return;
        Velocity = BattleUtility.Reflection(Velocity, wall.Normal, 1);
        TurnTo(Velocity);
        BattleUtility.I.Effect.GetEffect(EffectType.WallReflectionEffect, wall.Point).Angle = BattleUtility.GetAngle(Velocity) - 90;
    }

    /// <summary>Flies on to another enemy, if its skills let it and there is one.</summary>
    bool TurnToNext(ISoldierUnit last)
    {
        if (continuousAttackCount < 1)
            return false;
        if (SearchUnit(Position, distance, last) is not { } next)
        {
            continuousAttackCount = 0;
            return false;
        }
        continuousAttackCount--;
        attackRate *= 1 - WeaponBase.ContinuousAttackDecreaseRate;
        Velocity = (next.Center - Position).Normalized() * startVelocity.Length();
        TurnTo(Velocity);
        return true;
    }
}
