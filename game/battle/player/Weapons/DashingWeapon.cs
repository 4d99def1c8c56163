/*
 * Moves a weapon in a straight dash and turns the enemies it touches into hits. SetAttackMove sets
 * the velocity and switches the notice on, EndStep moves by that velocity, and OnEnter gathers
 * enemies in attackHitUnitList. The first enemy of a batch schedules OnEnemyAttack, which strikes
 * the batch and then lets the dash go on or slow down. SlowDown hands over to the base class's
 * targeting once the weapon stands still, while walls and too long a way end in SetBackMove.
 * Notice, velocity and state have to change together, since touches and movement depend on them.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Dashes at its target and through it, and strikes all whom it touches on its way.</summary>
public abstract class DashingWeapon : MeleeWeapon
{
    /// <summary>
    /// Applied once a step, not once a second, so a slowdown lasts a number of steps: about 50 at
    /// this rate, 24 at 0.8.
    /// </summary>
    const float DecelerationRate = 0.9f;
    const float ContinuousAttackDecelerationRate = 0.8f;
    const float ChainInterval = 0.05f;

    /// <summary>The share of a speed that fifty steps leave.</summary>
    const float StopRate = 0.005153768f;

    /// <summary>Notices whom it strikes; on only while it dashes.</summary>
    public Notice notice;

    readonly List<EnemyObject> attackHitUnitList = [];
    /// <summary>
    /// Reads Position at the time of comparing, so one delegate made once serves later sorts.
    /// Squared distances give the same order as plain ones.
    /// </summary>
    readonly Comparison<EnemyObject> nearestFirst;
    readonly Action resolveHits;

    /// <summary>Units a second.</summary>
    Vector2 velocity;

    /// <summary>
    /// Taken from the speed at the start of a slowdown, so a fast dash needs no more steps to stop
    /// than a slow one.
    /// </summary>
    float stopSpeed;

    /// <summary>A clone may set out a little later.</summary>
    float startDelay;

    /// <summary>
    /// Holds the velocity of a parallel clone that still waits; null means that no start is
    /// pending.
    /// </summary>
    Vector2? delayedVelocity;

    protected DashingWeapon()
    {
        nearestFirst = (a, b) => Vector2.DistanceSquared(a.Center, Position).CompareTo(Vector2.DistanceSquared(b.Center, Position));
        resolveHits = OnEnemyAttack;
    }

    /// <summary>Where it was a step ago.</summary>
    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;

    protected abstract SeDefine AttackSound { get; }

    protected override Vector2 AttackWay => velocity;

    public override void ObjectFixedUpdate()
    {
        // Comes before the base step, so that the step already sees the new velocity when the
        // delay has just run out.
        if (delayedVelocity != null)
            AwaitStart();
        base.ObjectFixedUpdate();
    }

    /// <summary>Gathers whom it touches; all of one step are struck together.</summary>
    public virtual void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (!BattleDefine.IsAttacker(AttackerType.Enemy, soldierUnit.AttackerType) || soldierUnit is not EnemyObject enemy)
            return;
        // The list is empty just before the first touch of a batch, so the hits are scheduled
        // once, however many enemies follow.
        if (attackHitUnitList.Count == 0)
            WaitForBattleUpdate.Update.Call(this, resolveHits);
        attackHitUnitList.Add(enemy);
    }

    /// <summary>Turns a dash another way.</summary>
    public void SetVelocity(Vector2 velocity)
    {
        // Outside the attack the call is dropped, so it can't set a slowing or returning weapon
        // moving again.
        if (weaponActionStateType != WeaponActionStateType.Attack)
            return;
        this.velocity = velocity;
        Face(velocity);
    }

    public override void Clear()
    {
        notice.SetEnabled(false);
        velocity = Vector2.Zero;
        delayedVelocity = null;
        base.Clear();
    }

    /// <summary>Whom it has touched already is still struck.</summary>
    public override void ContentClear()
    {
        StrikeAll();
        attackHitUnitList.Clear();
        base.ContentClear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        notice.PutOnTriggerEnter(OnEnter);
        notice.PutOnTriggerStay(OnStay);
        notice.SetEnabled(false);
    }

    protected override void SetAttackMove()
    {
        // Covers the way to the target in MoveTime at a speed rate of 1. A way of 6 units, if
        // longer than MinimumDistance, with a MoveTime of 0.5 gives 12 units a second.
        velocity = Volley.AtLeast(targetEnemy!.Center - Position, MinimumDistance) * (AbilityManager.GetAttackSpeedRate() / MoveTime);
        ChangeActionStateType(WeaponActionStateType.Attack);
        notice.SetEnabled(true);
        if (IsPlaySe)
            BattleUtility.I.Sound.PlaySe3D(AttackSound, Object);
        startPosition = Position;
        attackHitUnitList.Clear();
    }

    protected override void AttackUpdate()
    {
        switch (weaponActionStateType)
        {
            case WeaponActionStateType.Attack:
                // Reaching the target doesn't end the dash; without a hit or a wall, the distance
                // from its start does.
                if (Vector2.Distance(startPosition, Position) > ForcedReturnDistance)
                    SetBackMove();
                break;
            case WeaponActionStateType.Deceleration:
                SlowDown();
                break;
            default:
                base.AttackUpdate();
                break;
        }
    }

    protected override void SetBackMove()
    {
        notice.SetEnabled(false);
        velocity = Vector2.Zero;
        base.SetBackMove();
    }

    protected override void SetParallelClone(AttackingWeapon clone, Vector2 offset, int chainCount)
    {
        // The clone faces its way at once but gets its velocity through AwaitStart: with a
        // chainCount of 2 it sets out after 0.1 seconds.
        var dashing = (DashingWeapon)clone;
        dashing.Face(velocity);
        dashing.PlaceAt(Position + offset, dashing.startAngle);
        (dashing.startDelay, dashing.delayedVelocity) = (chainCount * ChainInterval, velocity);
    }

    protected override void SetWayClone(AttackingWeapon clone, int count, int wayCount)
    {
        // SetVelocity works just in the Attack state, so the clone must be in it by now.
        var dashing = (DashingWeapon)clone;
        dashing.notice.SetEnabled(true);
        dashing.SetVelocity(Volley.GetFiringVector(velocity, velocity.Length(), count, wayCount));
    }

    protected override void EndStep()
    {
        Position += velocity * LocalDeltaTime;
        base.EndStep();
    }

    /// <summary>Something solid that isn't ground is in its way.</summary>
    protected virtual void OnGimmick(Collider other) => GroundCollisionMove(other);

    protected void GroundCollisionMove(Collider other)
    {
        BattleUtility.I.Effect.GetEffect(EffectType.Hit, other.ClosestPoint(Position));
        SetBackMove();
    }

    void AwaitStart()
    {
        startDelay -= LocalDeltaTime;
        if (startDelay > 0)
            return;
        notice.SetEnabled(true);
        velocity = delayedVelocity!.Value;
        delayedVelocity = null;
    }

    void SlowDown()
    {
        velocity *= continuousAttackCount > 0 ? ContinuousAttackDecelerationRate : DecelerationRate;
        if (velocity.Length() > stopSpeed)
            return;
        velocity = Vector2.Zero;
        SetContinuousAttackTargetting();
    }

    void SetDecelerationMove()
    {
        // Switched off first, so that enemies met while it slows down aren't gathered.
        notice.SetEnabled(false);
        stopSpeed = velocity.Length() * StopRate;
        ChangeActionStateType(WeaponActionStateType.Deceleration);
    }

    void OnEnter(Collider other)
    {
        if (PlayerWeaponData == null)
            return;
        if (other.Object.Tag == "Enemy")
        {
            if (BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is { } unit)
                AddAttackHitUnitList(unit);
        }
        else if (IsStopped(other))
        {
            if (other.Object.Tag == "Gimmick")
                OnGimmick(other);
            else
                GroundCollisionMove(other);
        }
    }

    /// <summary>It began inside a wall.</summary>
    void OnStay(Collider other)
    {
        // Gimmicks are left to OnEnter, where a subclass can decide about them in OnGimmick.
        if (weaponActionStateType == WeaponActionStateType.Attack && other.Object.Tag != "Gimmick" && IsStopped(other))
            SetBackMove();
    }

    /// <summary>
    /// A level dash counts as rising, since a velocity.Y of 0 passes.
    /// </summary>
    bool IsStopped(Collider other) => BattleUtility.I.Stage.IsWall(other, IsWallIgnore, isRising: velocity.Y >= 0);

    void OnEnemyAttack()
    {
        // If nobody but the ignored enemy was touched, the list is empty afterwards and the dash
        // simply goes on.
        if (ignoreEnemy != null)
            attackHitUnitList.RemoveAll(enemy => enemy == ignoreEnemy);
        if (attackHitUnitList.Count == 0)
            return;
        StrikeAll();
        if (continuousAttackCount > 0)
        {
            // StrikeAll has sorted the list, so the first entry is the nearest enemy; the list may
            // be emptied only after this.
            ignoreEnemy = attackHitUnitList[0];
            SetDecelerationMove();
        }
        else
        {
            // Counts batches, not enemies: with an enemyIgnoreCount of 2 the first two batches let
            // it fly on, and the third finds 0 and slows it down.
            if (enemyIgnoreCount < 1)
                SetDecelerationMove();
            targetEnemy = null;
            enemyIgnoreCount--;
        }
        attackHitUnitList.Clear();
    }

    /// <summary>The nearest first.</summary>
    void StrikeAll()
    {
        // Enemies equally far away keep the order in which they were touched.
        StableSort.Sort(attackHitUnitList, nearestFirst);
        for (int i = 0; i < attackHitUnitList.Count; i++)
            Hit(attackHitUnitList[i]);
    }
}
