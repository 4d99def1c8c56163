/*
 * Gives the straight flight of BaseWeaponShot a round body, and a sound and a flash when it is let
 * go.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What a cane casts: a ball that looks the same from all sides.</summary>
public class MagicBulletObject : BaseWeaponShot
{
    public CircleCollider circleCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.MagicBullet;
    public override Collider Collider2D => circleCollider2D;

    protected override WallProbes ProbePoints => WallProbes.OfCircle(circleCollider2D.Radius);

    /// <summary>
    /// TurnTo does nothing here, so the object's rotation doesn't tell where it flies; the probes
    /// must take their angle from the velocity, which is also right after a bounce.
    /// </summary>
    protected override float ProbeAngle => BattleUtility.GetAngle(Velocity);

    protected override void TurnTo(Vector2 direction) { }

    protected override void OnFired()
    {
        BattleUtility.I.Sound.PlaySe3D(SeDefine.CaneSound, Object);
        BattleUtility.I.Effect.GetEffect(EffectType.CaneAttackEffect, Position, Object.LocalScale.X);
    }
}
