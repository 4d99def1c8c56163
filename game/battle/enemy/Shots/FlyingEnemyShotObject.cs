/*
 * Moves a shot by a velocity that gravity changes in each fixed step. Subclasses fill in velocity
 * and gravityAcceleration before the flight; zero gravity gives a straight line.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;

/// <summary>Bullets that fly straight on, or fall.</summary>
public abstract class FlyingEnemyShotObject : BaseEnemyShotObject
{
    protected Vector2 velocity;
    protected float gravityAcceleration;

    public override Vector2 AttackVelocity => velocity;

    public override void ObjectFixedUpdate()
    {
        // Velocity changes before position, so gravity 10 and 0.02 s already lower this step by
        // 0.2 * 0.02 = 0.004.
        velocity.Y -= gravityAcceleration * EnemyAttackSpeedDeltaTime;
        Position += velocity * EnemyAttackSpeedDeltaTime;
        Live(Position);
    }

    public override void Reflection(ISoldierUnit soldierUnit, Define.Attribute attribute, float damageUpperLimit)
    {
        base.Reflection(soldierUnit, attribute, damageUpperLimit);
        velocity = -velocity;
    }

    public override void ContentClear()
    {
        base.ContentClear();
        velocity = Vector2.Zero;
    }
}
