/*
 * Fires rings of balls that either fly off in a direction or stay with the attacker, as isPursuing
 * decides. VolleyAttack runs the volleys and calls Face and Fire for each of them; Fire spreads
 * the balls over the ring, and GenerateRotationShotAttack ties them to the attacker if the ring
 * stays. isPursuing also decides which items a record holds, so BindItems takes it before the
 * items that depend on it.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Fires rings of balls that circle as they fly, or circle the attacker.</summary>
public class RotatingBallShot : VolleyAttack
{
    /// <summary>Where the first ball stands on its ring, in degrees.</summary>
    const float FirstPlace = 90;

    int shotNumber;
    float rotationDiameter, rotationSpeed, spreadTimer;

    /// <summary>The ring stays around the attacker.</summary>
    bool isPursuing;

    public RotatingBallShot() => SetDefaults();

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.RotatingBallShot;

    /// <summary>
    /// With an attackInterval of 0 the whole attack is fired in a single step; a longer one still
    /// parts the volleys.
    /// </summary>
    protected override bool IsFiringAtOnce => true;

    float RotationDiameter => rotationDiameter * BattleUtility.DistanceSpeedRate;

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
        // SetDefaults has just cleared it, so this must come last.
        isPursuing = true;
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref hitbackRate);
        items.Next(ref scale);
        BindShotType(items);
        items.Next(ref isPursuing);
        if (!isPursuing)
        {
            aim.BindDirection(items);
            items.Next(ref speed);
        }
        items.Next(ref rotationDiameter);
        items.Next(ref rotationSpeed);
        items.Next(ref shotNumber);
        items.Next(ref attackCount);
        items.Next(ref attackInterval);
        BindFlight(items);
        // A ring that stays has no direction item, so BindAiming, which chooses its items by
        // direction, isn't used for it.
        if (isPursuing)
            aim.BindFacing(items);
        else
            BindAiming(items);
        items.Next(ref spreadTimer);
        if (isPursuing)
            return;
        aim.BindMirroring(items);
        items.Next(ref gravityAcceleration);
    }

    protected override void Face() => FaceShots();

    protected override void Fire()
    {
        var position = GetShootPosition();
        // Whole degrees: 4 balls stand at 90, 180, 270 and 360, while 7 stand 51 apart. Max keeps
        // a shotNumber of 0 from dividing by zero; the loop then fires nothing.
        int space = 360 / Math.Max(shotNumber, 1);
        for (int i = 0; i < shotNumber; i++)
            Finish(GenerateRotationShotAttack(position, aim.FiringAngle, FirstPlace + i * space), i, shotNumber);
    }

    /// <param name="angle">Where the ring flies.</param>
    /// <param name="place">The ball's place on the ring, in degrees.</param>
    protected EnemyRotatingShotObject GenerateRotationShotAttack(Vector2 position, float angle, float place)
    {
        var shot = GetShot<EnemyRotatingShotObject>(position);
        shot.SetNormalStatus(
            BattleUtility.GetVector(angle) * Speed, GravityAcceleration, spreadTimer, scale, place, Damage, Hitback, RotationDiameter, rotationSpeed,
            isWallIgnore, isDestroy, existenceTime, Attribute);
        if (isPursuing)
            shot.SetPursuing(OwnerComponent.Object, GetShootPositionReference());
        return shot;
    }

    protected override void DropUnusedItems()
    {
        if (attackCount < 2)
            attackInterval = 0;
        if (attackCount < 2 || isPursuing || !aim.IsOwnDirection)
            addShotFiringAngle = 0;
    }

    void SetDefaults()
    {
        (shotNumber, rotationDiameter, rotationSpeed, spreadTimer, isPursuing) = (1, 10, 360, 0.5f, false);
        poisonDamageRate = 0.05f;
    }
}
