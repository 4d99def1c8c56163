/*
 * Handles what follows a strike: aiming at another enemy from where the weapon is, and the flight
 * home. SetContinuousAttackTargetting chooses between the two. ContinuousAttackTargetting waits
 * until the weapon has turned and a delay is over, then calls SetAttackMove. SetBackMove ends a
 * clone, or records the start for BackMove, which AttackUpdate runs until the weapon is home and
 * its cooldown begins.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Leaves the ring to strike, perhaps strikes others from there, and comes back.</summary>
public abstract class MeleeWeapon : AimingWeapon
{
    const float TargettingRotateTime = 0.04f;

    /// <summary>Notices grounds in which it hangs.</summary>
    public Notice wallNotice;

    /// <summary>Where its way began: to the target or home.</summary>
    protected Vector2 startPosition;

    /// <summary>Whom it has just struck; a follow-up attack is for others.</summary>
    protected EnemyObject? ignoreEnemy;

    float backTimer;

    public override void Copy(Weapon weapon)
    {
        base.Copy(weapon);
        if (weapon is MeleeWeapon other)
            (startPosition, ignoreEnemy) = (other.startPosition, other.ignoreEnemy);
    }

    public override void Clear()
    {
        ignoreEnemy = null;
        startPosition = Vector2.Zero;
        backTimer = 0;
        base.Clear();
    }

    protected override void OnCreated() => wallNotice.PutOnTriggerStay(GroundCheck);

    protected override float GetRotateTime(WeaponActionStateType weaponActionStateType) =>
        weaponActionStateType is WeaponActionStateType.Targetting or WeaponActionStateType.ContinuousAttackTargetting ? TargettingRotateTime : RotateTime;

    protected override void BeginTargetting()
    {
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WeaponFiringTargetting, Object);
        base.BeginTargetting();
    }

    protected override void AttackUpdate()
    {
        switch (weaponActionStateType)
        {
            case WeaponActionStateType.Back:
                BackMove();
                break;
            case WeaponActionStateType.ContinuousAttackTargetting:
                ContinuousAttackTargetting();
                break;
        }
    }

    /// <summary>A clone ends where others fly home.</summary>
    protected virtual void SetBackMove()
    {
        if (IsClone)
        {
            Destroy();
            return;
        }
        // The next attack from the ring may strike the same enemy again.
        ignoreEnemy = null;
        (startPosition, backTimer) = (Position, BackTime);
        ChangeActionStateType(WeaponActionStateType.Back);
    }

    /// <summary>Takes aim at another one from where it is, if it may and can.</summary>
    protected void SetContinuousAttackTargetting()
    {
        // With no follow-ups left the search is skipped.
        if (continuousAttackCount > 0 && FindNext(ignoreEnemy))
            ChangeActionStateType(WeaponActionStateType.ContinuousAttackTargetting);
        else
            SetBackMove();
    }

    void ContinuousAttackTargetting()
    {
        if (targetEnemy is { IsAlive: true })
        {
            // Aiming has two parts: first the turn has to end, then waitTimerBeforeAttack has to
            // run out.
            if (rotateTimer > 0)
                return;
            waitTimerBeforeAttack -= LocalDeltaTime;
            if (waitTimerBeforeAttack <= 0)
                SetAttackMove();
        }
        else if (SearchEnemy(Position, ignoreEnemy) != null)
        {
            // SearchEnemy has already made the found enemy the target; the state is entered anew
            // for it.
            ChangeActionStateType(WeaponActionStateType.ContinuousAttackTargetting);
        }
        else
        {
            continuousAttackCount = 0;
            SetBackMove();
        }
    }

    void BackMove()
    {
        backTimer -= LocalDeltaTime;
        // Asks for the ring place in each step, so it also meets a moving hero. With 0.1 of 0.3
        // seconds left it is two thirds of the way; the clamp stops it at home when backTimer
        // falls below 0.
        Position = BattleUtility.GetBetween(startPosition, GetWeaponPosition(), Math.Clamp(1 - backTimer / BackTime, 0, 1));
        if (backTimer > 0)
            return;
        // After this even the same enemy counts as a new target in SearchEnemy.
        targetEnemy = null;
        // The rest begins at home, not with the strike.
        waitTimer = CoolTime;
        ChangeActionStateType(WeaponActionStateType.Wait);
    }
}
