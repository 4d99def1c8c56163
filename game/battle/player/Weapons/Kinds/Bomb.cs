/*
 * Carries a bomb from startPoint to arrivalPoint on a timer and replaces it with an explosion.
 * SetAttackMove fixes both points and the time, AttackUpdate derives the position from the time
 * left, and EndStep derives turn, size and flash from the same timer. On arrival Explosion either
 * ends the attack or lets SetAttackMove throw the bomb on from where it burst; a wall on the way
 * ends it early through OnEnter. Clones take over the flight by Copy and then shift its points or
 * its timer.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Is thrown at its target, flashes on its way and bursts where it lands.</summary>
public class Bomb : AttackingWeapon
{
    const float ChainInterval = 0.15f;
    const float RotationSpeed = -360;
    const float FlashAmount = 0.18f;

    static readonly Vector2 defaultLocalScale = new(0.5f);

    /// <summary>The size of its picture on the way, from 0 to 1.</summary>
    public Curve animationCurve;

    /// <summary>Notices what it meets.</summary>
    public Notice wallNotice;

    public float flashTime = 0.05f;

    /// <summary>When it flashes, in shares of its way.</summary>
    public float[] flashTimingList = [];

    /// <summary>
    /// arrivalTimer counts down to 0. In a delayed clone it begins above arrivalTime, and the code
    /// that reads it has to allow for that.
    /// </summary>
    float arrivalTime, arrivalTimer;
    Vector2 startPoint, arrivalPoint;
    ISoldierUnit? ignoreEnemy;

    public override WeaponType WeaponType => WeaponType.Bomb;

    protected override Vector2 AttackWay => arrivalPoint - startPoint;

    /// <summary>Bursts.</summary>
    /// <param name="isEnd">Otherwise it flies on to somebody else.</param>
    public BombExplosion? Explosion(bool isEnd)
    {
        // Without an explosion object the sound still plays, from the bomb itself, and the attack
        // still ends.
        var explosion = GetBombExplosion();
        if (explosion != null)
        {
            explosion.Position = Position;
            explosion.SetStatus(Damage, Size * Range, Attribute, AbilityManager);
        }
        // The bomb itself goes back to the hero.
        if (IsPlaySe)
            BattleUtility.I.Sound.PlaySe3D(SeDefine.BombSound, explosion?.Object ?? Object);
        if (isEnd)
            AttackEnd();
        return explosion;
    }

    public override void Copy(Weapon weapon)
    {
        base.Copy(weapon);
        if (weapon is not Bomb other)
            return;
        (arrivalTime, arrivalTimer, ignoreEnemy) = (other.arrivalTime, other.arrivalTimer, other.ignoreEnemy);
        (startPoint, arrivalPoint) = (other.startPoint, other.arrivalPoint);
    }

    public override void Clear()
    {
        ignoreEnemy = null;
        base.Clear();
    }

    public override void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList)
    {
        base.AttackObjectGenerateRequest(attackObjectList);
        Request(attackObjectList, ShotType, ShotCount);
    }

    protected virtual BombExplosion? GetBombExplosion() => BattleUtility.I.BattleUnit.GetBattleUnit<BombExplosion>(SoldierUnit!, AttackerType.Enemy);

    protected override void OnCreated()
    {
        wallNotice.PutOnTriggerStay(GroundCheck);
        wallNotice.PutOnTriggerEnter(OnEnter);
        Array.Sort(flashTimingList);
        spriteRenderer.FlashAmount = FlashAmount;
    }

    /// <summary>However far it is, it takes the same time.</summary>
    protected override void SetAttackMove()
    {
        // Dividing by the speed rate shortens the flight: a MoveTime of 0.6 at a rate of 2 gives
        // 0.3 seconds.
        arrivalTimer = arrivalTime = MoveTime / AbilityManager.GetAttackSpeedRate();
        (startPoint, arrivalPoint, ignoreEnemy) = (Position, targetEnemy!.Center, targetEnemy);
        ChangeActionStateType(WeaponActionStateType.Attack);
    }

    protected override void AttackUpdate()
    {
        arrivalTimer -= LocalDeltaTime;
        // The clamp holds a waiting clone at startPoint, as its share is below 0 until
        // arrivalTimer has fallen to arrivalTime.
        Position = BattleUtility.GetBetween(startPoint, arrivalPoint, Math.Clamp(1 - arrivalTimer / arrivalTime, 0, 1));
        if (arrivalTimer > 0)
            return;
        // The search runs just when a further attack is left, and it passes over the enemy that
        // was aimed at last.
        bool isEnd = continuousAttackCount < 1 || !FindNext(ignoreEnemy);
        Explosion(isEnd);
        // Follows the explosion, which needs the old Position; the next flight begins at that same
        // point.
        if (!isEnd)
            SetAttackMove();
    }

    protected override void SetParallelClone(AttackingWeapon clone, Vector2 offset, int chainCount)
    {
        // The offsets and the delay are added to what the clone holds, so it must have copied the
        // flight before. A chainCount of 2 holds it back for 0.3 seconds.
        var bomb = (Bomb)clone;
        bomb.startPoint += offset;
        bomb.arrivalPoint += offset;
        bomb.PlaceAt(bomb.startPoint, 0);
        bomb.arrivalTimer += chainCount * ChainInterval;
    }

    /// <summary>
    /// Works from the thrower's own points, so the clones share its start and the length of its
    /// way, whatever their order.
    /// </summary>
    protected override void SetWayClone(AttackingWeapon clone, int count, int wayCount) =>
        ((Bomb)clone).arrivalPoint = startPoint + Volley.GetFiringVector(AttackWay, AttackWay.Length(), count, wayCount);

    protected override void EndStep()
    {
        bool isFlying = weaponActionStateType == WeaponActionStateType.Attack;
        // An echo that waits for its turn rests as the first one did: turned, it would burst on the ground beside it.
        float left = isFlying ? Math.Min(arrivalTimer / arrivalTime, 1) : 0;
        Object.Rotation = left * RotationSpeed;
        spriteRenderer.Object.LocalScale = defaultLocalScale * (isFlying ? animationCurve.At(1 - left) : 1);
        // Elapsed time is negative in a clone that still waits, so shares from 0 up can't make it
        // flash.
        spriteRenderer.IsFlash = isFlying && IsFlashing(arrivalTime - arrivalTimer);
        base.EndStep();
    }

    bool IsFlashing(float elapsed)
    {
        // Shares scale with the flight but flashTime is in seconds: a share of 0.5 in a flight of
        // 1 second flashes from 0.5 until just before 0.55.
        foreach (float share in flashTimingList)
            if (elapsed - share * arrivalTime is >= 0 and var since && since < flashTime)
                return true;
        return false;
    }

    void AttackEnd()
    {
        // A clone ends with its burst, while the bomb it came from waits out its CoolTime and can
        // be thrown again.
        if (IsClone)
        {
            Destroy();
            return;
        }
        ignoreEnemy = null;
        waitTimer = CoolTime;
        ChangeActionStateType(WeaponActionStateType.Wait);
        // It comes back out of nowhere.
        PlaceAt(GetWeaponPosition(), 0);
    }

    /// <summary>Thrown down, it passes one-way platforms.</summary>
    void OnEnter(Collider other)
    {
        // Hitting a wall ends the attack even if continuous attacks are left.
        if (PlayerWeaponData != null && weaponActionStateType == WeaponActionStateType.Attack && other.Object.Tag != "Gimmick"
            && BattleUtility.I.Stage.IsWall(other, IsWallIgnore, isRising: startPoint.Y > arrivalPoint.Y))
            Explosion(isEnd: true);
    }
}
