namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One ball of a ring that opens, turns, and flies on or stays around somebody.</summary>
public class EnemyRotatingShotObject : BaseEnemyShotObject
{
    readonly Reference<Vector2> targetPosition = new();
    Vector2 velocity, center;
    float angle, rotationRadius, rotationSpeed, gravityAcceleration, spreadTime, spreadTimer;
    bool isPursuing;
    SceneObject? pursuingObject;

    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyRotatingShot;
    public override float AttackAngle => BattleUtility.GetAngle(Position, center);

    public override Vector2 AttackVelocity
    {
        get
        {
            if (IsRingFlying)
                return velocity;
            float deltaTime = BattleUtility.I.Time.DeltaTime;
            return deltaTime == 0 ? Vector2.Zero : (GetPlace(angle + rotationSpeed * deltaTime, Vector2.Distance(Position, center)) - Position) / deltaTime;
        }
    }

    /// <summary>Whether the whole ring moves on.</summary>
    protected bool IsRingFlying => !isPursuing && !velocity.IsNear(Vector2.Zero);

    /// <summary>From the middle of its ring.</summary>
    protected float RingDistance => Vector2.Distance(center, Position);

    protected override bool IsRising => velocity.Y >= 0;

    /// <summary>It must stand in the middle of its ring.</summary>
    /// <param name="velocity">Of the whole ring.</param>
    /// <param name="spreadTime">Seconds in which the ring opens.</param>
    /// <param name="scale">From 1 to 3.</param>
    /// <param name="angle">Its place on the ring, in degrees.</param>
    /// <param name="hitback">How hard it knocks back.</param>
    /// <param name="rotationSpeed">In degrees a second.</param>
    public void SetNormalStatus(
        Vector2 velocity, float gravityAcceleration, float spreadTime, float scale, float angle, float damage, float hitback, float rotationDiameter,
        float rotationSpeed, bool isWallIgnore, bool isDestroy, float existenceTime, Attribute attribute)
    {
        (center, this.velocity, this.gravityAcceleration) = (Position, velocity, gravityAcceleration);
        (this.angle, this.rotationSpeed, rotationRadius) = (angle, rotationSpeed, rotationDiameter / 2);
        this.spreadTime = spreadTimer = spreadTime;
        Object.Rotation = angle + 90;
        SetStatus(scale, damage, hitback, isWallIgnore, isDestroy, existenceTime, attribute);
    }

    /// <summary>The ring stays around a point, until the object to which that belongs is gone.</summary>
    public void SetPursuing(SceneObject pursuingObject, Reference<Vector2> targetPosition)
    {
        (isPursuing, this.pursuingObject, velocity) = (true, pursuingObject, Vector2.Zero);
        this.targetPosition.CopyReference(targetPosition);
        Position = targetPosition;
    }

    public void ForcedTermination()
    {
        BattleUtility.I.Effect.GetEffect(EffectType.Hit, Position);
        Destroy();
    }

    public override void ObjectFixedUpdate()
    {
        MoveCenter();
        angle += rotationSpeed * EnemyAttackSpeedDeltaTime;
        spreadTimer -= EnemyAttackSpeedDeltaTime;
        float openness = spreadTime == 0 ? 1 : Math.Clamp(1 - spreadTimer / spreadTime, 0, 1);
        Position = GetPlace(angle, rotationRadius * openness);
        Live(center);
    }

    /// <summary>It leaves its ring and flies straight on.</summary>
    public override void Reflection(ISoldierUnit soldierUnit, Attribute attribute, float damageUpperLimit)
    {
        var thrownBack = -AttackVelocity;
        base.Reflection(soldierUnit, attribute, damageUpperLimit);
        LeaveRing();
        (velocity, center) = (thrownBack, Position);
    }

    public override void ContentClear()
    {
        base.ContentClear();
        LeaveRing();
        (velocity, center) = (Vector2.Zero, Vector2.Zero);
    }

    protected override void ChangeSprite()
    {
        base.ChangeSprite();
        Object.Rotation = angle + 90;
    }

    protected override void OnDestroyed() => LeaveRing();

    void MoveCenter()
    {
        if (!isPursuing)
        {
            velocity.Y -= gravityAcceleration * EnemyAttackSpeedDeltaTime;
            center += velocity * EnemyAttackSpeedDeltaTime;
        }
        else if (pursuingObject.IsAlive())
            center = targetPosition;
        else
            existenceTimer = 0;
    }

    void LeaveRing()
    {
        (isPursuing, pursuingObject) = (false, null);
        targetPosition.ClearReference();
        (angle, rotationRadius, rotationSpeed, spreadTime, spreadTimer) = (0, 0, 0, 0, 0);
    }

    Vector2 GetPlace(float angle, float radius) => center + BattleUtility.GetVector(angle) * radius;
}
