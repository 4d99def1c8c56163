/*
 * Fires volleys of bullets in a fan, each bullet carrying a pursuing angle and the target's
 * position. VolleyAttack keeps the time and calls Fire for each volley; Fire asks GetFiringAngle
 * for the direction of each bullet, makes it and lets Finish add what bullets of other kinds get,
 * too. BindItems and StatusReset fill the numbers all this works with.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Fires fans of bullets that turn to their target.</summary>
public class PursuingShot : VolleyAttack
{
    int wayNumber;
    float wayAngle, pursuingAngle;

    public PursuingShot() => SetDefaults();

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.PursuingShot;

    protected override bool IsFacingShots => true;

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
        // The base resets the aim to 0 degrees, so the 30 has to be set after it.
        aim.Reset(shotAngle: 30);
    }

    /// <summary>Where one bullet of a volley flies at first.</summary>
    public float GetFiringAngle(float angle, int index) => angle + ShotAim.GetFanStep(index) * wayAngle;

    protected override void BindItems(ParameterCursor items)
    {
        BindBullet(items);
        items.Next(ref wayNumber);
        items.Next(ref wayAngle);
        items.Next(ref attackCount);
        items.Next(ref attackInterval);
        BindFlight(items);
        BindAiming(items);
        items.Next(ref pursuingAngle);
        aim.BindMirroring(items);
    }

    protected override void Fire()
    {
        var position = GetShootPosition();
        // Fan steps run 0, 1, -1, 2, -2: three ways around 90 degrees with a wayAngle of 30 fly at
        // 90, 120 and 60.
        for (int i = 0; i < wayNumber; i++)
            Finish(GenerateShotAttack(position, GetFiringAngle(aim.FiringAngle, i)), i, wayNumber);
    }

    protected EnemyPursuingShotObject GenerateShotAttack(Vector2 position, float angle)
    {
        var shot = GetShot<EnemyPursuingShotObject>(position);
        shot.SetStatus(
            BattleUtility.GetVector(angle) * Speed, scale, Damage, pursuingAngle, enemyAttackStatusData.TargetPosition, Hitback, isWallIgnore, isDestroy,
            existenceTime, Attribute);
        return shot;
    }

    protected override void DropUnusedItems()
    {
        if (attackCount < 2)
            attackInterval = 0;
        if (attackCount < 2 && (wayNumber < 2 || !aim.IsOwnDirection))
            addShotFiringAngle = 0;
        // A single bullet has fan step 0, which cancels the angle.
        if (wayNumber <= 1)
            wayAngle = 0;
    }

    void SetDefaults() => (wayNumber, wayAngle, pursuingAngle) = (1, 30, 90);
}
