namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>
/// The move half of what an enemy does. It is stepped until it has ended, and gives the enemy's body its velocity. Some enemies
/// attack meanwhile.
/// </summary>
public abstract class EnemyMove : IParameterKind<EnemyMoveData>
{
    /// <summary>Lengths and speeds stand in tenths of a unit in the tables.</summary>
    protected const float UnitRate = 0.1f;

    /// <summary>A wall pushes it back by nearly all of its last step; the hero and other enemies give way.</summary>
    const float WallShare = 0.9f;

    protected float moveTime;
    protected bool isMovementAttack, movementAttackIsAttackMotion;
    protected float attackIntarval = 1, attackTimer;

    public EnemyObject Enemy { get; private set; } = null!;

    /// <summary>The move's own chances.</summary>
    public BattleRandom Random { get; private set; } = null!;

    public bool IsEnd { get; protected set; }

    public abstract EnemyMovePattern MovePattern { get; }

    /// <summary>Seconds.</summary>
    public float MoveTime => moveTime;

    /// <summary>Whether the enemy attacks while it moves.</summary>
    public bool IsMovementAttack => isMovementAttack;

    /// <summary>Whether that is seen.</summary>
    public bool IsAttackMotion => movementAttackIsAttackMotion && isMovementAttack;

    public bool IsRunAnimation => moveTime > 0 && MovePattern != EnemyMovePattern.NoneMove;

    public Vector2 TargetPosition => Enemy.TargetPosition;
    public float LocalDeltaTime => Enemy.LocalDeltaTime;
    public Vector2 Velocity { get => Enemy.Velocity; set => Enemy.Velocity = value; }

    /// <summary>From where it aims its way. The middle of its body may lie beside this: each turn would move that, and so turn it back.</summary>
    protected Vector2 Center => new(Enemy.Position.X, Enemy.Center.Y);

    public void Initialize(EnemyObject enemy) => (Enemy, Random) = (enemy, new(enemy.Random));

    /// <summary>Takes its parameters from a record, or writes them into an empty one.</summary>
    public virtual void SetStatus(EnemyMoveData enemyMoveData, bool isOutput)
    {
        enemyMoveData.MoveStatus(MovePattern, ref moveTime, isOutput);
        BindItems(new(enemyMoveData, isOutput));
    }

    public abstract void StartMoveSetting();

    /// <summary>One step.</summary>
    public abstract void Movement();

    public virtual void AttackForcedTermination() => IsEnd = true;

    public virtual void OnFreeze() { }

    /// <summary>Goes back to the usual parameters.</summary>
    public virtual void StatusReset() =>
        (moveTime, isMovementAttack, movementAttackIsAttackMotion, attackIntarval) = (0, false, false, 1);

    public void MoveStart()
    {
        StartMoveSetting();
        AttackTimerReset();
    }

    public void MoveUpdate()
    {
        Movement();
        AttackTimerUpdate();
    }

    public void AttackTimerReset() => attackTimer = attackIntarval;

    /// <summary>Whether the next attack is due.</summary>
    public bool IsAttack() => isMovementAttack && attackTimer <= 0;

    /// <summary>All parameters of the kind, in the order in which they stand in the tables.</summary>
    protected virtual void BindItems(ParameterCursor items) { }

    protected void BindMovementAttack(ParameterCursor items)
    {
        items.Next(ref isMovementAttack);
        if (!isMovementAttack)
            return;
        items.Next(ref movementAttackIsAttackMotion);
        items.Next(ref attackIntarval, "attackInterval");
    }

    /// <summary>Flyers stop in the air, all others go on falling.</summary>
    protected void Stop() => Velocity = new(0, Enemy.IsSky ? 0 : Velocity.Y);

    /// <summary>Whether one on its feet would find no ground after a step so fast. While time stands still, those in the air pass for such, too.</summary>
    public bool IsLedgeAhead(Vector2 velocity) =>
        LocalDeltaTime > 0 && !Enemy.IsSky && Enemy.IsGround && Enemy.GetMoveRaycastHit2D(velocity * LocalDeltaTime) == null;

    /// <summary>Whoever has to stand on the way, at a ledge or a wall, doesn't run on the spot.</summary>
    protected void ShowGait() => ShowGait(IsAtWall() ? 0 : Velocity.X);

    protected void ShowGait(float speed)
    {
        if (Enemy.IsSky || IsAttackMotion)
            return;
        if (speed == 0 && IsRunning())
            Enemy.SetAnimation(EnemyObject.AnimationWait, isLoop: true);
        else if (speed != 0 && Enemy.SkeletonAnimation.FirstItem?.Name == EnemyObject.AnimationWait)
            Enemy.SetAnimation(EnemyObject.AnimationRun, isLoop: true);
    }

    internal bool IsRunning() => Enemy.SkeletonAnimation.FirstItem?.Name is EnemyObject.AnimationRun or EnemyObject.AnimationRunDash;

    bool IsAtWall() => (Enemy.LastTimePosition.X - Enemy.Position.X) / (Velocity.X * LocalDeltaTime) > WallShare;

    void AttackTimerUpdate()
    {
        if (!Enemy.IsAttackStayAction && !Enemy.IsAttackAction)
            attackTimer -= LocalDeltaTime;
    }
}
