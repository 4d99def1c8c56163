/*
 * Pairs one move with one attack and ties both to the enemy that carries them out. Once both are
 * set, SetEnemyObject hands the enemy to the move at once, while the attack is connected only when
 * the enemy's figure is ready. Connect then gathers the values that the attack reads and picks the
 * Initialize overload that its type needs. StartAttack runs the attack, which calls back into the
 * enemy when it is ready.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One thing that an enemy does: a move, an attack after it or beside it, and a wait.</summary>
public class EnemyActionPattern
{
    readonly Action startAttack;
    EnemyObject? enemy;

    public EnemyActionPattern()
    {
        // Reads the field at each call, so one delegate serves every start; until SetEnemyObject
        // has run it does nothing.
        startAttack = () => enemy?.AttackStayAction(this);
        Initialize();
    }

    public EnemyMove Move { get; private set; } = null!;
    public EnemyAttack Attack { get; private set; } = null!;

    /// <summary>Seconds after both.</summary>
    public float WaitTime { get; set; }

    /// <summary>Hit points in percent at which it begins by itself.</summary>
    public int HitPointRate { get; set; }

    /// <summary>The enemy that it turns into.</summary>
    public int AfterId { get; set; }

    public bool IsMovementAttack => Move.MoveTime > 0 && Move.IsMovementAttack;
    public bool IsMovementAttackNoneAttackMotion => IsMovementAttack && !Move.IsAttackMotion;

    /// <summary>Does nothing, and takes no time for it.</summary>
    public void Initialize()
    {
        SetMove(new NoneMove());
        SetAttack(new NoneAttack());
        (WaitTime, HitPointRate, AfterId) = (0, 0, 0);
    }

    public virtual void SetMove(EnemyMove move) => Move = move;

    public virtual void SetAttack(EnemyAttack attack) => Attack = attack;

    public void SetEnemyObject(EnemyObject enemy)
    {
        this.enemy = enemy;
        Move.Initialize(enemy);
        AttackInitialize(enemy);
    }

    /// <summary>The chances are drawn now; all else waits for the enemy's figure.</summary>
    public void AttackInitialize(EnemyObject enemy)
    {
        // Made before the figure is there, so the moment at which that arrives can't change the
        // order in which the enemy's random is used.
        var random = new BattleRandom(enemy.Random);
        // Connect looks at Attack only when the callback runs; an attack set after that stays
        // unconnected until this method is called again.
        enemy.AddSetSkeletonCallback(_ => Connect(enemy, random));
    }

    /// <summary>The enemy shows what comes as soon as the attack is ready.</summary>
    public void StartAttack() => Attack.AttackStart(startAttack);

    public void OnFreeze() => Move.OnFreeze();

    public void Destroy() => Attack.Destroy();

    void Connect(EnemyObject enemy, BattleRandom random)
    {
        // What is wrapped in a lambda is read anew at each use; the attribute and the hitback are
        // taken once, here.
        var status = new EnemyAttackStatusData(
            enemy, AttackerType.Player, enemy.Attribute, enemy, Attack: new(() => enemy.Attack), enemy.SetDirection,
            Direction: new(() => enemy.Direction), enemy.ProvideHitback, DamageUpperLimit: float.MaxValue, random, enemy.LiveCenter, enemy.TargetPosition,
            LocalDeltaTime: new(() => enemy.LocalDeltaTime), FindShootBones(enemy.SkeletonAnimation));
        // A kind with an Initialize overload of its own needs a case here: the default branch
        // passes only the status, which would leave an EnemyCharge without its notice and its
        // means to set a velocity.
        switch (Attack)
        {
            case WayLaserShot laser:
                laser.Initialize(
                    status, new(() => enemy.LocalTimeScale), enemy.SkeletonAnimation.Data.GetLength(EnemyObject.AnimationAttackStart) ?? 0,
                    new(() => enemy.SkeletonAnimation.FirstItem?.MotionTime ?? 0), new(() => enemy.IsAttackStayAction));
                break;
            case Slash slash:
                slash.Initialize(status, enemy.AttackNotice, enemy.Attribute);
                break;
            case Increase increase:
                increase.Initialize(status, enemy.GenerateEnemy, enemy.EnemyData.IncreaseEnemyId, enemy.Group, enemy.CenterOffset.Length(), enemy.IsSky);
                break;
            case EnemyCharge charge:
                charge.Initialize(
                    status, enemy.IsSky, enemy.Speed, enemy.SideNotice, velocity => enemy.Velocity = velocity, new(() => enemy.Velocity),
                    new(() => enemy.IsGround), velocity => enemy.GetMoveRaycastHit2D(velocity));
                break;
            default:
                Attack.Initialize(status);
                break;
        }
    }

    /// <summary>
    /// EnemyAttack looks these up by the name of an enum value and takes the attacker's centre if
    /// there is none. Two matching bones of the same name would make ToDictionary throw.
    /// </summary>
    static Dictionary<string, Reference<Vector2>> FindShootBones(Figure figure) => figure.Data.Skeleton.Bones
        .Where(bone => bone.Name.StartsWith(EnemyAttack.ShootBone, StringComparison.Ordinal))
        .ToDictionary(bone => bone.Name, bone => new Reference<Vector2>(() => figure.GetBonePosition(bone.Name)));
}
