namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// What hits. It gathers all whom it touches in a step and hits them together, the nearest first; some kinds hit at once.
/// </summary>
// To come: gathering and hitting.
public abstract class BaseAttackObject : BaseBattleUnit, IAttackerUnit
{
    /// <summary>For pictures that change in turn.</summary>
    public const float SpriteChangeSpan = 1 / 30f;

    protected readonly List<ISoldierUnit> attackHitUnitList = [];

    public virtual Vector2 AttackPosition => Position;

    /// <summary>What touches others.</summary>
    public abstract Collider Collider2D { get; }

    public virtual void AddAttackHitUnitList(ISoldierUnit soldierUnit) { }

    public virtual void OnUnitAttack() { }

    /// <summary>The hit for one of them.</summary>
    public virtual AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => null;

    /// <summary>Somebody wipes it out. False when it withstands that.</summary>
    public virtual bool Cancelout(CanceloutLevel canceloutLevel)
    {
        Destroy();
        return true;
    }

    protected AttackRelay GetAttackRelay(float damage, Attribute attribute, AbilityManager abilityManager, float force) =>
        SoldierUnit!.GetAttackRelay(this, TargetAttacker, damage, attribute, abilityManager, force);

    protected AttackRelay GetAttackRelay(float damage, Attribute attribute, float force) =>
        GetAttackRelay(damage, attribute, AbilityManager.NoneData, force);

    protected AttackRelay GetAttackRelay(ConditionData conditionData, float damage, float force) =>
        SoldierUnit!.GetAttackRelay(this, conditionData, damage, force);
}
