namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Who fights: a hero or an enemy.</summary>
public interface ISoldierUnit
{
    AttackerType AttackerType { get; }
    Vector2 Center { get; }

    /// <summary>Where one sees that. What is shown on it begins there.</summary>
    Reference<Vector2> SeenCenter { get; }

    /// <summary>What can be hit now.</summary>
    Collider Collider { get; }

    /// <summary>1 looks right, -1 looks left.</summary>
    float Direction { get; }

    int MaxHitPoint { get; }

    /// <summary>The chance that a hit made for this unit counts twice.</summary>
    float CriticalRate { get; }

    bool IsAntiTimeStop { get; }
    bool IsAlive { get; }

    /// <summary>All chances of a hit on this unit come from here.</summary>
    BattleRandom Random { get; }

    /// <summary>A hit made for this unit.</summary>
    AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force);

    /// <summary>A hit that brings a condition.</summary>
    AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, ConditionData conditionData, float damage, float force);

    void ReceiveAttack(AttackRelay attackRelay);

    /// <summary>How large the effects of such a hit are shown on it.</summary>
    float EffectScale(float damage);
}
