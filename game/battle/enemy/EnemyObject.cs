namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One enemy.</summary>
// To come: its mind, its hits and its death.
public class EnemyObject : BaseSoldierUnit, ISoldierUnit, IAttackerUnit
{
    public EnlargementSkeletonAnimation skeletonAnimation;
    public EnlargementBoundingBoxFollower boundingBoxFollower;

    public event Action<DamageData>? OnReceiveDamage;
    public event Action<EnemyObject>? OnStartDeathMotionCallback, OnDeathEndCallback;

    /// <summary>The largest and the current number of hit points.</summary>
    public event Action<float, float>? HitPointRateCallback;

    public EnemyData EnemyData { get; protected set; } = null!;
    public UnitConditionManager ConditionManager { get; } = new();
    public BattleRandom Random { get; } = new();

    public int MaxHitPoint { get; protected set; }
    public int HitPoint { get; protected set; }
    public virtual bool IsAlive => HitPoint > 0;
    public bool IsHide { get; protected set; }
    public bool IsDeadlyMotion { get; protected set; }

    public Type Type => EnemyData.Type;
    public Attribute Attribute => EnemyData.Attribute;
    public virtual float Attack => EnemyData.Attack;
    public float Defense => EnemyData.Defense;
    public virtual bool IsStageBoss => EnemyData.IsBoss;

    public AttackerType AttackerType => AttackerType.Enemy;
    public virtual Vector2 AttackPosition => Position;
    public override Vector2 Center { get => Position; set => Position = value; }
    public Collider Collider => boundingBoxFollower.CurrentPolygonCollider2D;
    public float Direction => Object.LocalScale.X >= 0 ? 1 : -1;
    public float CriticalRate => 0;
    public override bool IsAntiTimeStop => false;

    public virtual AttackRelay GetAttackRelay(
        IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force) =>
        new(attackerUnit, targetType, damage, attribute, abilityManager, force) { SoldierUnit = this };

    public virtual AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, Battle.ConditionData conditionData, float damage, float force) =>
        new(attackerUnit, conditionData, damage, force) { SoldierUnit = this };

    public virtual void ReceiveAttack(AttackRelay attackRelay) { }

    public virtual float EffectScale(float damage) => 1;

    public void ReceiveAbnormalIgnoreImmunity(AttackRelay attackRelay) { }

    public virtual void ObjectFixedUpdate() { }

    protected void RaiseReceiveDamage(DamageData damageData) => OnReceiveDamage?.Invoke(damageData);
    protected void RaiseStartDeathMotion() => OnStartDeathMotionCallback?.Invoke(this);
    protected void RaiseDeathEnd() => OnDeathEndCallback?.Invoke(this);
    protected void RaiseHitPointRate() => HitPointRateCallback?.Invoke(MaxHitPoint, HitPoint);
}
