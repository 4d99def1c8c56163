/*
 * Flies in a straight line and strikes from the trigger callback, with no step that gathers hits
 * first. Neither a wall nor a hit ends it here: it goes on until DestroyOutsideStage finds it
 * gone.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A thrown blade that nothing stops.</summary>
public class KunaiObject : BaseAttackObject
{
    public BoxCollider boxCollider;

    float damage;
    Vector2 velocity;

    public override BattleUnitType BattleUnitType => BattleUnitType.Kunai;
    public override Collider Collider2D => boxCollider;
    /// <summary>
    /// Where it was before its last move: at 10 units a second and a step of 0.02 seconds, 0.2
    /// units behind.
    /// </summary>
    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => velocity;

    public void SetStatus(float damage, Vector2 velocity, Vector2 position)
    {
        (this.damage, this.velocity, Position) = (damage, velocity, position);
        spriteRenderer.Object.Rotation = BattleUtility.GetAngle(velocity);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.Kunai, Object);
    }

    public override void ObjectFixedUpdate()
    {
        Position += velocity * LocalDeltaTime;
        DestroyOutsideStage();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (damage, velocity) = (0, Vector2.Zero);
    }

    /// <summary>
    /// It keeps no list of those it has hit, so a unit that leaves the box and enters it again is
    /// struck again.
    /// </summary>
    protected virtual void OnAttackUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnAttackUnit(unit);
    }
}
