/*
 * Strikes once in a circle around its position and pushes units away from the middle. SetStatus
 * stores the numbers and switches the collider on; the first ObjectFixedUpdate leaves it on and
 * the second switches it off, so a unit has to enter within that short time. The picture plays on
 * after that, and its end destroys the object.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A blast that knocks back, the harder the nearer.</summary>
public class BombExplosion : BaseAttackObject
{
    public CircleCollider circleCollider2D;

    float effectiveRange, damage;
    Attribute attribute;
    AbilityManager abilityManager = AbilityManager.NoneData;
    bool isExplosion;

    public override BattleUnitType BattleUnitType => BattleUnitType.BombExplosion;
    public override Collider Collider2D => circleCollider2D;

    /// <summary>
    /// The width is size times range: a Size of 1.5 and a Range of 4 give a circle 6 wide.
    /// </summary>
    public void SetSatus(Weapon bomb) => SetStatus(bomb.Damage, bomb.Size * bomb.Range, bomb.Attribute, bomb.AbilityManager);

    /// <summary>It must lie where it explodes.</summary>
    /// <param name="effectiveRange">How wide it is.</param>
    public void SetStatus(float damage, float effectiveRange, Attribute attribute, AbilityManager abilityManager)
    {
        (this.damage, this.effectiveRange, this.attribute, this.abilityManager) = (damage, effectiveRange, attribute, abilityManager);
        SetDiameter(circleCollider2D, effectiveRange);
        skeletonAnimation.Play("animation");
        isExplosion = circleCollider2D.Enabled = true;
    }

    public override void ObjectFixedUpdate()
    {
        // The flag is read before it is cleared. The other way round, the collider would be off in
        // the very first step.
        circleCollider2D.Enabled = isExplosion;
        isExplosion = false;
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit)
    {
        // Half the width is the radius. With an effectiveRange of 4, a unit whose center is 0.5
        // away gets 2 - 0.5 = 1.5. A big unit can touch the rim while its center lies outside, so
        // the force is kept from going below 0.
        float force = Math.Max(effectiveRange * 0.5f - Vector2.Distance(soldierUnit.Center, Position), 0);
        return GetAttackRelay(damage, attribute, abilityManager, force);
    }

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
