/*
 * Each release strikes one bolt at ground level and spends a use. It goes to the nearest opponent
 * that is not among the last five remembered, or else sideways from the last place, which is kept
 * between releases. All bolts carry the same shock condition.
 */
namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Thunderbolts strike at the feet of opponents and may shock them; without any, they wander.</summary>
public class ThunderSpecialAttackData(
    float attackRate, Attribute attribute, float electricShockRate, float electricShockTime, AttackerType targetType, object? invokeSource, int attackCount,
    bool isChangeColor)
    : ReleasingSpecialAttackData(SpecialAttackType.Thunder, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.05f;
    public const float AttackRange = 0.7f;

    static readonly int[] sides = [-1, 1];

    readonly OpponentRound opponents = new(targetType);

    /// <summary>
    /// Infinite count and time keep the condition from running out, however many bolts hit.
    /// </summary>
    readonly AbilityManager abilityManager = AbilityManager.Of(
        new ElectricShockConditionSpecialAttackData(electricShockRate, electricShockTime, invokeSource, InfiniteCount, InfiniteTime));

    Vector2 lastTargetPosition;

    public override void Initialize(float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, OpponentSearch searchOpponentLocalMethod)
    {
        base.Initialize(attack, position, soldierUnit, searchOpponentLocalMethod);
        // Starts in front of the owner at the height of its feet, so bolts without a target also
        // strike there and not at its centre.
        lastTargetPosition = new(soldierUnit.Center.X + soldierUnit.Direction, soldierUnit.Collider.Bounds.Min.Y);
    }

    protected virtual ThunderObject? GetThunderObject() => GetBattleUnit<ThunderObject>();

    protected override void Release()
    {
        var thunder = GetThunderObject();
        var target = opponents.Find(this);
        // Drawn for each one, so that replays don't depend on who stands where.
        float way = Random.Range(0.6f, 1.2f) * Random.Select<int>(sides);
        // Without a target only X moves, by 0.6 to 1.2 to either side: from 5, a draw of 0.8 to
        // the left gives 4.2. The height stays that of the last target.
        lastTargetPosition = target != null
            ? new(target.Center.X, target.Collider.Bounds.Min.Y)
            : lastTargetPosition with { X = lastTargetPosition.X + way };
        // Remembering null as well lets earlier targets drop out of the list and be struck again.
        opponents.Remember(target);
        thunder?.SetStatus(lastTargetPosition, Damage, AttackRange, attribute, abilityManager, isChangeColor);
        Invoke();
    }
}
