/*
 * Strikes units that enter its circle during a very short life. SetStatus takes a list of units to
 * spare, and OnEnterUnit adds each one it hits, so whoever else holds that list sees them too. The
 * fixed step does no more than count down to the end.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A spark that leaps from a struck enemy to all around it.</summary>
public class SparkShot : BaseAttackObject
{
    const float RenderTime = 0.05f;

    public CircleCollider circleCollider;

    /// <summary>
    /// SetStatus puts the caller's own list here, not a copy.
    /// </summary>
    List<ISoldierUnit> ignoreUnitObjectList = [];
    float damage, renderTimer;

    public override BattleUnitType BattleUnitType => BattleUnitType.SparkShot;
    public override Collider Collider2D => circleCollider;

    /// <param name="ignoreUnitObjectList">Whom it doesn't hit; whom it hits joins them.</param>
    public void SetStatus(List<ISoldierUnit> ignoreUnitObjectList, float damage, float diameter, Vector2 position)
    {
        (this.ignoreUnitObjectList, this.damage, renderTimer, Position) = (ignoreUnitObjectList, damage, RenderTime, position);
        SetDiameter(circleCollider, diameter);
    }

    public override void ObjectFixedUpdate()
    {
        // With steps of 0.02 seconds the timer goes 0.03, 0.01, -0.01, so it is gone in the third
        // step.
        renderTimer -= LocalDeltaTime;
        if (renderTimer <= 0)
            Destroy();
    }

    /// <summary>Its own effect takes the place of the usual one.</summary>
    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit)
    {
        var attackRelay = GetAttackRelay(damage, Attribute.None, 0);
        attackRelay.IsEffect = false;
        return attackRelay;
    }

    public override void ContentClear()
    {
        // The list isn't emptied here, because the caller may still use it; SetStatus puts another
        // in its place.
        base.ContentClear();
        (damage, Position) = (0, Vector2.Zero);
    }

    protected override void OnEnterUnit(ISoldierUnit soldierUnit)
    {
        if (!IsTarget(soldierUnit) || ignoreUnitObjectList.Contains(soldierUnit))
            return;
        // The unit is entered before the hit, so that anything the hit sets off with the same list
        // already finds it there.
        ignoreUnitObjectList.Add(soldierUnit);
        Hit(soldierUnit);
        BattleUtility.I.Effect.GetEffect(EffectType.SparkShotHitEffect, soldierUnit.SeenCenter.Value, soldierUnit.EffectScale(damage));
    }
}
