/*
 * Steers a shot towards a moving target with a limited turning rate and a steady speed. SetStatus
 * stores the start speed, heading and target, then passes the rest to the base class.
 * ObjectFixedUpdate turns the heading, rebuilds the velocity from it and moves. Reflection turns
 * the shot about and makes the soldier unit its target.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>A bullet that turns to its target all the time.</summary>
public class EnemyPursuingShotObject : BaseEnemyShotObject
{
    readonly Reference<Vector2> targetPosition = new();
    Vector2 velocity;
    float speed, angle, pursuingAngle;

    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyPursuingShot;
    public override Vector2 AttackVelocity => velocity;

    /// <param name="scale">From 1 to 3.</param>
    /// <param name="pursuingAngle">How fast it turns, in degrees a second.</param>
    /// <param name="hitback">How hard it knocks back.</param>
    public void SetStatus(
        Vector2 startVelocity, float scale, float damage, float pursuingAngle, Reference<Vector2> targetPosition, float hitback, bool isWallIgnore,
        bool isDestroy, float existenceTime, Attribute attribute)
    {
        (velocity, speed, angle) = (startVelocity * LocalTimeScale, startVelocity.Length(), BattleUtility.GetAngle(startVelocity));
        Object.Rotation = angle;
        this.pursuingAngle = pursuingAngle;
        this.targetPosition.CopyReference(targetPosition);
        SetStatus(scale, damage, hitback, isWallIgnore, isDestroy, existenceTime, attribute);
    }

    public override void ObjectFixedUpdate()
    {
        float turn = pursuingAngle * EnemyAttackSpeedDeltaTime;
        // With the usual cross product, a positive value means that the velocity lies
        // counterclockwise of the target, so the angle must fall. A full step is taken even when
        // the two nearly agree, so the path swings about the line to the target.
        angle += BattleUtility.GetVectorCross(targetPosition - Position, velocity) > 0 ? -turn : turn;
        velocity = LocalTimeScale * speed * BattleUtility.GetVector(angle);
        Position += velocity * EnemyAttackSpeedDeltaTime;
        Object.Rotation = angle;
        Live(Position);
    }

    /// <summary>It comes home to whoever threw it back, as if it missed him.</summary>
    public override void Reflection(ISoldierUnit soldierUnit, Attribute attribute, float damageUpperLimit)
    {
        base.Reflection(soldierUnit, attribute, damageUpperLimit);
        // Looked up at each read; without a soldier unit the shot heads for the origin.
        targetPosition.SetReference(() => SoldierUnit?.Center ?? Vector2.Zero);
        // Velocity and angle must flip together: the next step picks its turning side by velocity
        // but then rebuilds velocity from angle.
        velocity = -velocity;
        angle += 180;
    }

    public override void ContentClear()
    {
        base.ContentClear();
        velocity = Vector2.Zero;
        targetPosition.ClearReference();
    }

    protected override void OnDestroyed() => targetPosition.ClearReference();
}
