/*
 * Takes its movement and reflection from FlyingEnemyShotObject; SetStatus supplies velocity and
 * gravity for it and leaves the other values to the base class.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One pellet of many.</summary>
public class EnemyShotgunObject : FlyingEnemyShotObject
{
    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyShotgun;

    /// <param name="scale">From 1 to 3.</param>
    /// <param name="hitback">How hard it knocks back.</param>
    public void SetStatus(
        Vector2 velocity, float gravityAcceleration, float scale, float damage, float hitback, bool isWallIgnore, bool isDestroy, float existenceTime,
        Attribute attribute)
    {
        (this.velocity, this.gravityAcceleration) = (velocity, gravityAcceleration);
        SetStatus(scale, damage, hitback, isWallIgnore, isDestroy, existenceTime, attribute);
    }

    /// <summary>
    /// The burst appears at the pellet's own position, whichever collider it touched.
    /// </summary>
    protected override Vector2 GetBurstPosition(Collider touched) => Position;
}
