/*
 * Moves in a straight line and is used up by its first hit. The fixed step moves and spins it and
 * removes it outside the stage; OnUnitAttack deals the gathered hits through the base class and
 * then destroys it.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A spinning ball that flies through walls and bursts on whomever it meets first.</summary>
public class ShotObject : BaseAttackObject
{
    /// <summary>Degrees a second.</summary>
    const float Spin = 500;

    public CircleCollider circleCollider2D;

    /// <summary>Shown in turn.</summary>
    public List<Sprite> shotSpriteList = [];

    float damage;
    Vector2 velocity;

    public override BattleUnitType BattleUnitType => BattleUnitType.ShotObject;
    public override Collider Collider2D => circleCollider2D;
    public override Vector2 AttackVelocity => velocity;

    public void SetStatus(float damage, Vector2 position, Vector2 velocity)
    {
        (this.damage, this.velocity, Position, Object.Rotation) = (damage, velocity, position, 0);
        spriteRenderer.SwitchSprite(LocalClock, SpriteChangeSpan, shotSpriteList);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyFiringShot, Object);
    }

    public override void ObjectFixedUpdate()
    {
        Position += velocity * LocalDeltaTime;
        // It seems to roll the way it flies: to the right the angle falls, to the left, or
        // straight up or down, it grows. A step of 0.02 seconds turns it by 10 degrees.
        Object.Rotation += LocalDeltaTime * Spin * (velocity.X <= 0 ? 1 : -1);
        DestroyOutsideStage();
    }

    public override void OnUnitAttack()
    {
        // Without this check the ball would be gone at the first call, before it has met anybody.
        if (attackHitUnitList.Count == 0)
            return;
        base.OnUnitAttack();
        Destroy();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);
}
