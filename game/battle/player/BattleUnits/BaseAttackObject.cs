namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// What hits. It gathers all whom it touches in a step and hits them together, the nearest first; some kinds hit at once.
/// </summary>
public abstract class BaseAttackObject : BaseBattleUnit, IAttackerUnit
{
    /// <summary>For pictures that change in turn.</summary>
    public const float SpriteChangeSpan = 1 / 30f;

    protected readonly List<ISoldierUnit> attackHitUnitList = [];
    readonly Action attack;

    protected BaseAttackObject() => attack = () => OnUnitAttack();

    public virtual Vector2 AttackPosition => Position;

    /// <summary>How it moves, in units per second.</summary>
    public virtual Vector2 AttackVelocity => Vector2.Zero;

    /// <summary>The share of its damage that a player takes.</summary>
    [Derived] public float PlayerDamageRate { get; set; } = 1;

    /// <summary>With it end the names of its motions when it isn't seen in its usual colours.</summary>
    protected virtual string ColorName => "Red";

    /// <summary>What touches others.</summary>
    public abstract Collider Collider2D { get; }

    public override void ContentClear()
    {
        base.ContentClear();
        attackHitUnitList.Clear();
        PlayerDamageRate = 1;
    }

    public override void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        base.SetSoldierUnit(soldierUnit, targetAttacker);
        Collider2D.Object.Layer = GetLayer();
    }

    /// <summary>It will be hit at the end of the step, if it is one that this may hit.</summary>
    public virtual void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (!IsTarget(soldierUnit))
            return;
        if (attackHitUnitList.Count == 0)
            WaitForBattleUpdate.Update.Call(this, attack);
        attackHitUnitList.Add(soldierUnit);
    }

    /// <summary>Hits all that were touched in this step.</summary>
    public virtual void OnUnitAttack()
    {
        SortByDistance(attackHitUnitList);
        for (int i = 0; i < attackHitUnitList.Count; i++)
            Hit(attackHitUnitList[i]);
        attackHitUnitList.Clear();
    }

    /// <summary>The hit for one of them.</summary>
    public virtual AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit)
    {
        Log.Warning("攻撃がセットされていません");
        return null;
    }

    /// <summary>Somebody wipes it out. False when it withstands that.</summary>
    public virtual bool Cancelout(CanceloutLevel canceloutLevel)
    {
        BattleUtility.I.Effect.GetEffect(EffectType.Hit, Position);
        Destroy();
        return true;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnEnterUnit(unit);
    }

    /// <summary>It touches somebody. Kinds that hit at once do so here.</summary>
    protected virtual void OnEnterUnit(ISoldierUnit soldierUnit) => AddAttackHitUnitList(soldierUnit);

    /// <summary>The layer on which colliders meet only whom this may hit.</summary>
    protected int GetLayer() => Layer.GetLayerID(TargetAttacker switch
    {
        AttackerType.Player => Layer.PlayerHitAttack,
        AttackerType.Enemy => Layer.EnemyHitAttack,
        _ => Layer.AllHitAttack,
    });

    protected bool IsTarget(ISoldierUnit soldierUnit) => BattleDefine.IsAttacker(TargetAttacker, soldierUnit.AttackerType) && IsAgainst(soldierUnit);

    /// <summary>False for what is on its own side.</summary>
    protected bool IsAgainst(object other) => BattleUtility.I.BattleUnit.AreOpponents(this, other);

    protected void Hit(ISoldierUnit soldierUnit)
    {
        if (GetAttackRelay(soldierUnit) is { } attackRelay)
            Hit(soldierUnit, attackRelay);
    }

    protected void Hit(ISoldierUnit soldierUnit, AttackRelay attackRelay)
    {
        if (soldierUnit is PlayerObject)
            attackRelay.Damage *= PlayerDamageRate;
        soldierUnit.ReceiveAttack(attackRelay);
    }

    protected void DestroyOutsideStage()
    {
        if (!BattleUtility.I.Stage.IsContainsWorldCollider(Position))
            Destroy();
    }

    /// <summary>Ends on a wall.</summary>
    protected void BurstAt(Collider wall)
    {
        BattleUtility.I.Effect.GetEffect(EffectType.Hit, wall.ClosestPoint(Position));
        Destroy();
    }

    /// <summary>Makes its own circle, or that of an object below it, so wide.</summary>
    protected static void SetDiameter(CircleCollider circle, float diameter) => circle.Object.LocalScale = new(diameter / (2 * circle.Radius));

    /// <summary>The nearest to this one comes first; those at the same distance keep their order.</summary>
    protected void SortByDistance(List<ISoldierUnit> units)
    {
        for (int i = 1; i < units.Count; i++)
            for (int at = i; at > 0 && SquaredDistanceTo(units[at]) < SquaredDistanceTo(units[at - 1]); at--)
                (units[at], units[at - 1]) = (units[at - 1], units[at]);
    }

    protected virtual float SquaredDistanceTo(ISoldierUnit soldierUnit) => Vector2.DistanceSquared(soldierUnit.Center, Position);

    protected AttackRelay GetAttackRelay(float damage, Attribute attribute, AbilityManager abilityManager, float force) =>
        SoldierUnit!.GetAttackRelay(this, TargetAttacker, damage, attribute, abilityManager, force);

    protected AttackRelay GetAttackRelay(float damage, Attribute attribute, float force) =>
        GetAttackRelay(damage, attribute, AbilityManager.NoneData, force);

    protected AttackRelay GetAttackRelay(ConditionData conditionData, float damage, float force) =>
        SoldierUnit!.GetAttackRelay(this, conditionData, damage, force);

    /// <summary>The unit to which a touched collider belongs, if there is one.</summary>
    protected static ISoldierUnit? FindUnit(Collider touched) =>
        touched.Object.Tag is "Player" or "Enemy" ? BattleUtility.I.Component.GetSoldierUnit(touched.MainObject()) : null;

    /// <summary>Whether a touched collider sets off what was lobbed; platforms never do.</summary>
    protected static bool IsObstacle(Collider touched) => touched.Object.Tag == "Gimmick"
        ? BattleUtility.I.Component.GetComponent<GimmickObject>(touched.MainObject()) is { IsObstacle: true }
        : BattleUtility.I.Stage.GetTileType(touched) is TileType.Normal or TileType.NotIgnore;
}
