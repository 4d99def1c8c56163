/*
 * Brings a sword to its target and swings it there, in two phases of one Attack state that
 * isArrive tells apart. SetAttackMove chooses between approaching and swinging at once, Approach
 * follows movementCurve until its timer runs out, and Swing follows attackCurve. During the swing
 * hitNotice is switched on for one step, and OnHitEnter passes the enemies it reports to
 * OnHitEnemy. Clones copy the way but not the phase flags, so each one goes through Approach
 * before its own swing.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Flies to its target and swings once all round; in the middle of the swing it strikes whom its blade reaches.</summary>
public class LargeSword : MeleeWeapon
{
    const float AttackRotateTime = 1.5f;
    const float ChainInterval = 0.15f;
    const float AttackRangeRate = 0.5f;

    /// <summary>From this share of the swing on it strikes.</summary>
    const float StrikeShare = 0.4f;

    /// <summary>Nearer targets are reached in a shorter time.</summary>
    const float FullTimeDistance = 4;

    // The point of the blade that lands on the target, seen from the hilt.
    const float AttackPointAngle = 60;
    /// <summary>
    /// A share of the attack range: a Range of 4 gives a range of 2 and puts the point 1.54 from
    /// the hilt.
    /// </summary>
    const float AttackPointDistanceRate = 0.77f;

    const float ShakeTime = 0.15f;

    static readonly Vector2 shakeRange = new(0.1f, 0.1f);

    /// <summary>Notices whom it strikes; on for a single step of a swing.</summary>
    public Notice hitNotice;

    public CircleCollider attackCircle;
    public SceneObject checkPoint;

    /// <summary>The way to the target from 0 to 1.</summary>
    public Curve movementCurve;

    /// <summary>The swing in whole turns, a little back first.</summary>
    public Curve attackCurve;

    Vector2 targetPosition;
    /// <summary>
    /// arriveTimer counts down to 0 and may begin above arriveTime in a delayed clone. arriveTime
    /// is a divisor and mustn't be 0 in Approach.
    /// </summary>
    float arriveTime, arriveTimer;
    bool isArrive, isAttack;

    public override WeaponType WeaponType => WeaponType.LargeSword;

    protected override Vector2 AttackWay => targetPosition - startPosition;
    protected override bool IsRising => weaponActionStateType == WeaponActionStateType.Attack && AttackWay.Y > 0;

    float AttackRange => Range * AttackRangeRate;

    /// <summary>
    /// Runs from 0 to 1 as rotateTimer falls from AttackRotateTime to 0.
    /// </summary>
    float SwingShare => 1 - rotateTimer / AttackRotateTime;

    public virtual void OnHitEnemy(EnemyObject enemyObject)
    {
        Shake?.Invoke(ShakeTime, shakeRange);
        // The push weakens with distance: in a range of 2, an enemy 0.5 away gets 1.5, and one at
        // 2 or beyond gets 0.
        Hit(enemyObject, force: Math.Max(0, AttackRange - Vector2.Distance(Position, enemyObject.Center)));
    }

    public override void Copy(Weapon weapon)
    {
        base.Copy(weapon);
        if (weapon is not LargeSword other)
            return;
        (targetPosition, arriveTime, arriveTimer) = (other.targetPosition, other.arriveTime, other.arriveTimer);
        // Both are set for each attack in SetAttackMove, which the clone doesn't run itself for
        // this one.
        attackCircle.Radius = other.attackCircle.Radius;
        checkPoint.LocalPosition = other.checkPoint.LocalPosition;
    }

    public override void Clear()
    {
        hitNotice.SetEnabled(false);
        (isArrive, isAttack) = (false, false);
        arriveTime = arriveTimer = 0;
        targetPosition = Vector2.Zero;
        base.Clear();
    }

    public override void EffectGenerateRequest(List<EffectType> effectList)
    {
        base.EffectGenerateRequest(effectList);
        Request(effectList, EffectType.LargeSwordAttackEffect, ShotCount);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        hitNotice.PutOnTriggerEnter(OnHitEnter);
        hitNotice.SetEnabled(false);
    }

    protected override void SetAttackMove()
    {
        float range = AttackRange, distance = Vector2.Distance(Position, targetEnemy!.Center);
        // Sized anew for each attack, so a changed Range counts from the next swing on.
        attackCircle.Radius = range;
        // The hilt stays above the target on either side, or the ground would stop it.
        float angle = targetEnemy.Center.X > Position.X ? -AttackPointAngle : AttackPointAngle;
        checkPoint.LocalPosition = BattleUtility.GetVector(angle) * (AttackPointDistanceRate * range);
        startPosition = targetPosition = Position;
        ChangeActionStateType(WeaponActionStateType.Attack);
        if (distance > range)
        {
            // A target 2 units away takes half of MoveTime, and one at 4 or beyond the whole of
            // it, before the speed rate shortens it.
            arriveTimer = arriveTime = MoveTime * Math.Min(distance / FullTimeDistance, 1) / AbilityManager.GetAttackSpeedRate();
            // Needs checkPoint placed already: the hilt stops short by the blade's offset, so that
            // the point and not the hilt lands on the target.
            targetPosition = targetEnemy.Center - (checkPoint.Position - Position);
        }
        else
        {
            (arriveTimer, arriveTime) = (0, 1);
            BeginSwing();
        }
        ignoreEnemy = targetEnemy;
    }

    protected override void AttackUpdate()
    {
        if (weaponActionStateType != WeaponActionStateType.Attack)
            base.AttackUpdate();
        else if (isArrive)
            Swing();
        else
            Approach();
    }

    protected override void SetParallelClone(AttackingWeapon clone, Vector2 offset, int chainCount)
    {
        // Start and target move by the same offset, so the clone flies a parallel way. A
        // chainCount of 2 adds 0.3 seconds.
        var sword = (LargeSword)clone;
        sword.PlaceAt(Position + offset, Object.Rotation);
        sword.startPosition += offset;
        sword.targetPosition += offset;
        // It stays where it is until then.
        sword.arriveTimer += chainCount * ChainInterval;
    }

    protected override void SetWayClone(AttackingWeapon clone, int count, int wayCount)
    {
        var sword = (LargeSword)clone;
        sword.targetPosition = startPosition + Volley.GetFiringVector(AttackWay, AttackWay.Length(), count, wayCount);
        // One that is in reach already swings where it is; what spreads then is only how each begins.
        sword.Face(Volley.GetFiringVector(targetEnemy!.Center - startPosition, 1, count, wayCount));
    }

    protected override float GetAngle() =>
        weaponActionStateType == WeaponActionStateType.Attack && isArrive ? startAngle - 360 * attackCurve.At(SwingShare) : base.GetAngle();

    void Approach()
    {
        arriveTimer -= LocalDeltaTime;
        Position = BattleUtility.GetBetween(startPosition, targetPosition, Math.Clamp(movementCurve.At(1 - arriveTimer / arriveTime), 0, 1));
        // Arrival is looked at first, so a sword that touches the ground in its last step still
        // swings.
        if (arriveTimer <= 0)
        {
            BeginSwing();
        }
        else if (IsTouchingGround)
        {
            BattleUtility.I.Effect.GetEffect(EffectType.Hit, Position);
            SetBackMove();
        }
    }

    void BeginSwing()
    {
        isArrive = true;
        rotateTimer = AttackRotateTime;
    }

    void Swing()
    {
        float swung = attackCurve.At(SwingShare);
        if (swung >= StrikeShare)
        {
            // The first step past StrikeShare switches the notice on and the next one off again,
            // so one swing doesn't strike over several steps.
            hitNotice.SetEnabled(!isAttack);
            // Stays set until the swing ends, as the notice would otherwise come on again.
            isAttack = true;
        }
        else if (swung < 0 && attackCurve.At(SwingShare + LocalDeltaTime / AttackRotateTime) >= 0)
        {
            ShowSwing();
        }
        if (rotateTimer > 0)
            return;
        (isArrive, isAttack) = (false, false);
        hitNotice.SetEnabled(false);
        SetContinuousAttackTargetting();
    }

    void ShowSwing()
    {
        BattleUtility.I.Effect.GetEffect(EffectType.LargeSwordAttackEffect, Position, Size).Angle = Object.Rotation + 180;
        if (IsPlaySe)
            BattleUtility.I.Sound.PlaySe3D(SeDefine.LargeSwordSound, Object);
    }

    void OnHitEnter(Collider other)
    {
        if (other.Object.Tag == "Enemy" && PlayerWeaponData != null && GetEnemyUnit(other.MainObject()) is { } enemy)
            OnHitEnemy(enemy);
    }
}
