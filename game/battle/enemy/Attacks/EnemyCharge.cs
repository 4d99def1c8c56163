/*
 * Drives an enemy's body at a chosen velocity until a timer runs out, and meanwhile changes what
 * its touch does. Initialize has to come first, since both start and end use the side notice.
 * AttackStart sets the timer and the wanted velocity; each AttackUpdate adjusts that, writes it to
 * the body, then looks for a ledge. Between steps the side notice can reverse it, and a collision
 * with the player can end it. The wanted velocity is kept apart from the one that the body has.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Rams ahead; its body hurts.</summary>
public class EnemyCharge : EnemyAttack
{
    readonly Action<Collider> onStay;

    EnemyActionDirectionType attackDirection;
    float hitbackRate, speedRate, moveAngle, attackTime;

    /// <summary>Whether it steers to its target.</summary>
    bool isPursuing;

    bool isHitReturn, isPlayerCollisionEnd, isDrop, isDropReturn, isDestroy;

    bool isSky;
    float speed, attackTimer;
    /// <summary>
    /// The velocity it wants, written to the body in each step; Velocity reads what the body has
    /// now.
    /// </summary>
    Vector2 moveVelocity;
    Notice sideNotice = null!;
    Action<Vector2>? setVelocity;
    Reference<Vector2> getVelocity = new();
    Reference<bool> isGround = new();
    Func<Vector2, Hit?>? getMoveRaycastHit2D;

    public EnemyCharge()
    {
        onStay = OnStay;
        SetDefaults();
    }

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.EnemyCharge;

    /// <summary>The factors of what a touch does meanwhile.</summary>
    public float CollisionAttackRate { get; private set; } = 1;

    public float CollisionHitbackRate { get; private set; } = 1;

    Vector2 Velocity => getVelocity;
    float TopSpeed => speed * speedRate;

    /// <param name="sideNotice">Feels walls and others ahead.</param>
    /// <param name="getMoveRaycastHit2D">Finds the ground that lies so far ahead.</param>
    public void Initialize(
        EnemyAttackStatusData enemyAttackStatusData, bool isSky, float speed, Notice sideNotice,
        Action<Vector2> setVelocity, Reference<Vector2> getVelocity, Reference<bool> isGround, Func<Vector2, Hit?> getMoveRaycastHit2D)
    {
        // Flight and speed are copied here, so later changes of them don't reach the charge;
        // velocity and ground contact are read anew.
        Initialize(enemyAttackStatusData);
        (this.isSky, this.speed, this.sideNotice) = (isSky, speed, sideNotice);
        (this.setVelocity, this.getVelocity, this.isGround, this.getMoveRaycastHit2D) = (setVelocity, getVelocity, isGround, getMoveRaycastHit2D);
    }

    public void OnPlayerCollision(PlayerObject playerObject)
    {
        // Only empties the timer: the next AttackUpdate ends the charge and stops the body in the
        // same step.
        if (isPlayerCollisionEnd)
            attackTimer = 0;
    }

    public override void AttackStart(Action? callback)
    {
        (IsEnd, attackTimer) = (false, attackTime);
        (CollisionAttackRate, CollisionHitbackRate) = (attackRate, hitbackRate);
        moveVelocity = GetStartDirection() * TopSpeed;
        if (isHitReturn)
            sideNotice.PutOnTriggerStay(onStay);
        Face();
        base.AttackStart(callback);
    }

    public override void AttackUpdate()
    {
        attackTimer -= LocalDeltaTime;
        // On the ground the fall belongs to the body. Without taking its Y over, writing the
        // velocity back below would undo gravity.
        if (!isSky)
            moveVelocity.Y = Velocity.Y;
        if (isPursuing)
            Accelerate();
        // Doesn't return: the end sets the wanted velocity to zero, and the next call has to pass
        // that on to the body.
        if (attackTimer <= 0)
            AttackForcedTermination();
        setVelocity?.Invoke(moveVelocity);
        // Looks as far ahead as this step leads; null means that no ground was found there. The
        // velocity must be written before, because MindLedge reads it back from the body.
        if (!isSky && !isDrop && isGround && getMoveRaycastHit2D?.Invoke(moveVelocity * LocalDeltaTime) == null)
            MindLedge();
        Face();
    }

    public override void AttackForcedTermination()
    {
        base.AttackForcedTermination();
        (CollisionAttackRate, CollisionHitbackRate, moveVelocity) = (1, 1, Vector2.Zero);
        sideNotice.Clear();
    }

    public override void Destroy() => (setVelocity, getVelocity, isGround, getMoveRaycastHit2D) = (null, new(), new(), null);

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref hitbackRate);
        items.Next(ref speedRate);
        items.Next(ref attackDirection);
        // The direction decides which number comes next, so it must be bound before this branch; a
        // random direction has neither. A skipped item leaves its field as it was.
        if (attackDirection == EnemyActionDirectionType.Player)
            items.Next(ref isPursuing);
        else if (attackDirection == EnemyActionDirectionType.InputSelection)
            items.Next(ref moveAngle);
        items.Next(ref isHitReturn);
        items.Next(ref isPlayerCollisionEnd);
        items.Next(ref isDrop);
        if (!isDrop)
            items.Next(ref isDropReturn);
        items.Next(ref isDestroy);
        items.Next(ref attackTime);
    }

    /// <summary>Something is beside it.</summary>
    protected virtual void OnStay(Collider other)
    {
        if (OwnerComponent is not EnemyObject enemy || !enemy.IsWallOrEnemy(other))
            return;
        // Both velocities turn: the body's at once, and the wanted one because the next step would
        // otherwise write the old direction back.
        moveVelocity.X = -moveVelocity.X;
        setVelocity?.Invoke(Velocity * new Vector2(-1, 1));
    }

    /// <summary>
    /// On the ground only the side counts, never the slope: any angle that points to the right
    /// gives (1, 0), and so full speed.
    /// </summary>
    Vector2 GetStartDirection() => attackDirection switch
    {
        EnemyActionDirectionType.Player when isSky => (TargetPosition - Position).Normalized(),
        EnemyActionDirectionType.Player => new(TargetPosition.X > Position.X ? 1 : -1, 0),
        EnemyActionDirectionType.Random when isSky => BattleUtility.GetVector(Random.Range(0, 360)),
        EnemyActionDirectionType.Random => new(Random.Select([1, -1]), 0),
        _ when isSky => BattleUtility.GetVector(moveAngle),
        _ => new(BattleUtility.GetVector(moveAngle).X >= 0 ? 1 : -1, 0),
    };

    void Accelerate()
    {
        // Twice the top speed per second, so a full reversal takes about one second. With a top
        // speed of 6 and a step of 0.02 seconds the change is 0.24.
        float change = LocalDeltaTime * 2 * TopSpeed;
        moveVelocity.X += TargetPosition.X >= Position.X ? change : -change;
        if (isSky)
            moveVelocity.Y += TargetPosition.Y >= Position.Y ? change : -change;
        // Shortens the vector but keeps its direction: with a top speed of 5, (6, 8) becomes (3,
        // 4).
        if (moveVelocity.Length() > TopSpeed)
            moveVelocity = moveVelocity.Normalized() * TopSpeed;
    }

    void MindLedge()
    {
        var velocity = Velocity;
        // Positive when both signs agree: a target 3 to the right and a velocity of 2 give 6. A
        // body at rest doesn't count as running to it.
        bool isRunningToTarget = (TargetPosition.X - Position.X) * velocity.X > 0;
        // Without isDropReturn it stops at the edge. With it, a charge that doesn't pursue turns
        // round, and so does a pursuer running to its target. A pursuer running away from its
        // target keeps its wanted velocity, which Accelerate is already turning, and only its body
        // is halted.
        if (!isDropReturn)
            moveVelocity.X = 0;
        else if (!isPursuing || isRunningToTarget)
            moveVelocity.X = -moveVelocity.X;
        if (isDropReturn && !isPursuing)
            setVelocity?.Invoke(new(-velocity.X, velocity.Y));
        // A turn to the target shows from the next step on.
        else if (!isDropReturn || !isRunningToTarget)
            setVelocity?.Invoke(new(0, velocity.Y));
    }

    void Face()
    {
        // A pursuer looks at its target even while it still moves the other way.
        if (isPursuing)
            TargetDirection();
        else
            enemyAttackStatusData.SetDirection?.Invoke(moveVelocity.X);
    }

    /// <summary>
    /// Shared by the constructor and StatusReset; it touches the parameters only, not the timer or
    /// velocity of a running charge.
    /// </summary>
    void SetDefaults()
    {
        (attackDirection, hitbackRate, speedRate, moveAngle, attackTime) = (EnemyActionDirectionType.InputSelection, 1, 1, 0, 5);
        (isPursuing, isHitReturn, isPlayerCollisionEnd, isDrop, isDropReturn, isDestroy) = (false, false, false, false, false, true);
    }
}
