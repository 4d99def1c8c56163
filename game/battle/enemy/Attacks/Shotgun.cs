/*
 * Scatters pellets at random angles and speeds around one aim. VolleyAttack takes aim when the
 * attack starts and calls Fire for each volley; Fire draws an angle and a speed for each pellet
 * and has GenerateShotgunAttack make it. SetDefaults switches off the turning and renewing of the
 * aim, and BindItems has no items for them, so later volleys keep the first angle.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Scatters pellets.</summary>
public class Shotgun : VolleyAttack
{
    /// <summary>Of a pellet, in units a second.</summary>
    const float LowestSpeed = 0.01f;

    int shotgunCount;
    float shotRangeAngle, shotgunSpeedRange;

    public Shotgun() => SetDefaults();

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Shotgun;

    /// <summary>From the slowest to the fastest pellet.</summary>
    float SpeedRange => shotgunSpeedRange * BattleUtility.DistanceSpeedRate;

    public override void StatusReset()
    {
        // The base switches renewed aiming on, so SetDefaults has to follow it.
        base.StatusReset();
        SetDefaults();
    }

    protected override void BindItems(ParameterCursor items)
    {
        BindBullet(items);
        items.Next(ref attackCount);
        items.Next(ref attackInterval);
        items.Next(ref shotgunCount);
        items.Next(ref shotRangeAngle);
        items.Next(ref shotgunSpeedRange);
        BindFlight(items);
        // An attack at the target turns the attacker there anyway, so its record has no item for
        // facing.
        if (!aim.IsAtTarget)
            aim.BindFacing(items);
        aim.BindMirroring(items);
        items.Next(ref gravityAcceleration);
    }

    protected override void DropUnusedItems()
    {
        if (attackCount <= 1)
            attackInterval = 0;
    }

    protected override void Fire()
    {
        float half = SpeedRange * 0.5f, slowest = Speed - half, fastest = Speed + half;
        // A range that would reach below 0 moves up and keeps its upper width: speed 2 with a
        // range of 10 gives 0.01 to 10 instead of -3 to 7.
        if (slowest < 0)
            (slowest, fastest) = (LowestSpeed, fastest - slowest);
        for (int i = 0; i < shotgunCount; i++)
        {
            float angle = Random.Range(aim.FiringAngle - shotRangeAngle / 2, aim.FiringAngle + shotRangeAngle / 2);
            Finish(GenerateShotgunAttack(angle, Random.Range(slowest, fastest)), i, shotgunCount);
        }
    }

    /// <summary>
    /// The speed passed in is already scaled, unlike the field it hides.
    /// </summary>
    protected EnemyShotgunObject GenerateShotgunAttack(float angle, float speed)
    {
        var shot = GetShot<EnemyShotgunObject>(GetShootPosition());
        shot.SetStatus(
            BattleUtility.GetVector(angle) * speed, GravityAcceleration, scale, Damage, Hitback, isWallIgnore, isDestroy, existenceTime, Attribute);
        return shot;
    }

    /// <summary>It takes aim only once.</summary>
    void SetDefaults()
    {
        (shotgunCount, shotRangeAngle, shotgunSpeedRange) = (1, 60, 1);
        (addShotFiringAngle, angleUpdate, isPlayerPursuing) = (0, false, false);
    }
}
