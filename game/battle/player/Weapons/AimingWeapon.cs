/*
 * Adds turning to the states that the base class steps through. Each state change stores the
 * present rotation in startAngle and sets rotateTimer; EndStep then counts the timer down and
 * turns the object from startAngle towards EndAngle, which is read anew in each step and so
 * follows a moving target. The base goes from Targetting to AttackStay only once rotateTimer has
 * run out, since IsAimed looks at it.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Rests with its tip up and turns to its target before it attacks.</summary>
public abstract class AimingWeapon : AttackingWeapon
{
    protected const float RotateTime = 0.1f;

    const float WaitTimeBeforeAttack = 0.033f;
    const float AttackCancelRotationTime = 1;

    protected float rotateTimer, startAngle;

    /// <summary>It turns back slowly, because its attack was called off.</summary>
    protected bool isAttackCancel;

    protected override bool IsAllowed => IsAttackPossible;
    protected override bool IsAimed => rotateTimer <= 0;

    /// <summary>Where it turns to, as that is now.</summary>
    protected virtual float EndAngle => weaponActionStateType switch
    {
        WeaponActionStateType.Wait or WeaponActionStateType.Back => DefaultAngle,
        WeaponActionStateType.Attack or WeaponActionStateType.Deceleration => startAngle,
        _ => targetEnemy is { } target ? BattleUtility.GetAngle(target.Center, Position) : startAngle,
    };

    public override void SetPlayerWeaponData(PlayerWeaponData playerWeaponData, UnitSearch searchUnitLocalMethod)
    {
        base.SetPlayerWeaponData(playerWeaponData, searchUnitLocalMethod);
        Object.Rotation = DefaultAngle;
        ChangeActionStateType(WeaponActionStateType.Wait);
    }

    public override void ChangeActionStateType(WeaponActionStateType weaponActionStateType)
    {
        base.ChangeActionStateType(weaponActionStateType);
        startAngle = Object.Rotation;
        // Attack and Deceleration hold the angle they begin with: EndAngle is startAngle there,
        // and no time is left to turn.
        rotateTimer = weaponActionStateType is WeaponActionStateType.Attack or WeaponActionStateType.Deceleration ? 0 : GetRotateTime(weaponActionStateType);
        if (weaponActionStateType is WeaponActionStateType.AttackStay or WeaponActionStateType.ContinuousAttackTargetting)
            waitTimerBeforeAttack = WaitTimeBeforeAttack;
    }

    public override void Copy(Weapon weapon)
    {
        base.Copy(weapon);
        if (weapon is AimingWeapon other)
            (startAngle, rotateTimer, attackRate) = (other.startAngle, other.rotateTimer, other.attackRate);
    }

    public override void Clear()
    {
        // Comes before the base call, which changes the state to Wait and so takes startAngle from
        // this rotation.
        Object.Rotation = DefaultAngle;
        isAttackCancel = false;
        base.Clear();
    }

    protected virtual float GetRotateTime(WeaponActionStateType weaponActionStateType) => RotateTime;

    protected override void BeginTargetting()
    {
        isAttackCancel = false;
        base.BeginTargetting();
    }

    protected override void SetAttackCancel()
    {
        // Must come first, because it sets rotateTimer to the usual time.
        ChangeActionStateType(WeaponActionStateType.Wait);
        (isAttackCancel, rotateTimer) = (true, AttackCancelRotationTime);
    }

    protected override void EndStep()
    {
        rotateTimer -= LocalDeltaTime;
        Object.Rotation = GetAngle();
        base.EndStep();
    }

    protected virtual float GetAngle()
    {
        // With 0.025 seconds left of 0.1 the share is 0.75. After a cancel 1 - rotateTimer is
        // enough, because AttackCancelRotationTime is 1.
        float share = isAttackCancel ? 1 - rotateTimer : 1 - rotateTimer / RotateTime;
        if (isAttackCancel && AttackCancelCurve != null)
            share = AttackCancelCurve.At(share);
        // From 170 to -170 the difference is -340, which ShorterWay makes 20, so it turns on
        // through 180.
        return startAngle + ShorterWay(EndAngle - startAngle) * Math.Clamp(share, 0, 1);
    }

    protected void Face(Vector2 way)
    {
        // Both are set, because during an attack EndStep would turn it back to the old startAngle.
        startAngle = BattleUtility.GetAngle(way);
        Object.Rotation = startAngle;
    }

    /// <summary>Turns to the same angle by at most half a circle, from -180 to 180 degrees.</summary>
    static float ShorterWay(float turn) => turn - 360 * MathF.Ceiling((turn - 180) / 360);
}
