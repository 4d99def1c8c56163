/*
 * Fires volleys of bullets that leave one point together and spread as a fan. BindItems fills the
 * fields from a cursor, Fire walks through the bullets, and GetFiringAngle turns each away from
 * the aimed angle by its fan step times GetWayAngle. With a direction of its own the angle also
 * depends on how far attackCounter is below attackCount.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Fires fans of bullets.</summary>
public class WayShot : VolleyAttack
{
    const int EndlessCount = 999;

    int wayNumber;
    /// <summary>
    /// With 30 and 10, an attackCounter equal to attackCount gives a gap of 30, and one that is two
    /// lower gives 50.
    /// </summary>
    float wayAngle, addShotSpaceAngle;
    bool isBounding;

    public WayShot() => SetDefaults();

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.WayShot;

    protected override bool IsFiringAtOnce => true;
    protected override bool InfinityAttack => attackCount == EndlessCount;

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
        aim.Reset(shotAngle: 30);
    }

    /// <summary>Where one bullet of a volley flies.</summary>
    public float GetFiringAngle(float angle, int index) => angle + ShotAim.GetFanStep(index) * GetWayAngle();

    /// <summary>Between two neighbours; with a direction of its own the attack opens or closes its fan.</summary>
    public float GetWayAngle() => aim.IsOwnDirection
        ? (wayAngle + addShotSpaceAngle * (attackCount - attackCounter)) * (isAngleReverse ? -1 : 1)
        : wayAngle;

    protected override void BindItems(ParameterCursor items)
    {
        BindBullet(items);
        items.Next(ref wayNumber);
        items.Next(ref wayAngle);
        items.Next(ref attackCount);
        items.Next(ref attackInterval);
        BindFlight(items);
        BindAiming(items);
        // This value is in the data only for an own direction, so BindAiming has to run first;
        // reading it otherwise would shift all that follows.
        if (aim.IsOwnDirection)
            items.Next(ref addShotSpaceAngle);
        aim.BindMirroring(items);
        items.Next(ref gravityAcceleration);
        items.Next(ref isBounding);
    }

    protected override void Face() => FaceShots();

    protected override void Fire()
    {
        var position = GetShootPosition();
        for (int i = 0; i < wayNumber; i++)
            Finish(GenerateShotAttack(position, GetFiringAngle(aim.FiringAngle, i)), i, wayNumber);
    }

    protected EnemyShotObject GenerateShotAttack(Vector2 position, float angle)
    {
        var shot = GetShot<EnemyShotObject>(position);
        shot.SetStatus(
            BattleUtility.GetVector(angle) * Speed, GravityAcceleration, scale, Damage, Hitback, isWallIgnore, isDestroy, isBounding, existenceTime, Attribute);
        return shot;
    }

    protected override void DropUnusedItems()
    {
        // A single bullet fired once has no neighbour and no successor, so gaps and interval are
        // zeroed.
        if (wayNumber <= 1 && !aim.IsOwnDirection && attackCount <= 1)
            (addShotFiringAngle, addShotSpaceAngle, wayAngle, attackInterval) = (0, 0, 0, 0);
        // What flies through walls can't bounce off them.
        isBounding &= !isWallIgnore;
    }

    void SetDefaults() => (wayNumber, wayAngle, addShotSpaceAngle, isBounding) = (1, 30, 10, false);
}
