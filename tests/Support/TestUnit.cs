/*
 * A fighter for tests of attacks: the relays it makes carry it as their SoldierUnit, and
 * ReceiveAttack only adds what arrives to Hits, for the test to look at.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Somebody who fights, without a body: he stands where he is put and remembers who hit him.</summary>
public sealed class TestUnit(Vector2 center = default) : ISoldierUnit
{
    /// <summary>
    /// The unit's place is kept only here. Center reads it on each call, so whoever moves the
    /// collider moves the unit.
    /// </summary>
    readonly Collider collider = new SceneObject("Unit") { Position = center }.Add<BoxCollider>();

    public List<AttackRelay> Hits { get; } = [];

    public AttackerType AttackerType { get; init; } = AttackerType.Player;
    public Vector2 Center => collider.Position;
    /// <summary>
    /// Wraps a function instead of a vector, so the place is read when the function runs, not when
    /// the reference is made.
    /// </summary>
    public Reference<Vector2> SeenCenter => new(() => Center);
    public Collider Collider => collider;
    public float Direction { get; set; } = 1;
    public int MaxHitPoint => 100;
    public float CriticalRate => 0;
    public bool IsAntiTimeStop => false;
    public bool IsAlive { get; set; } = true;
    public BattleRandom Random { get; } = new(1);

    public AttackRelay GetAttackRelay(
        IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force) =>
        new(attackerUnit, targetType, damage, attribute, abilityManager, force) { SoldierUnit = this };

    public AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, ConditionData conditionData, float damage, float force) =>
        new(attackerUnit, conditionData, damage, force) { SoldierUnit = this };

    /// <summary>
    /// Nothing is taken from the unit: a test that needs a dead one sets IsAlive itself.
    /// </summary>
    public void ReceiveAttack(AttackRelay attackRelay) => Hits.Add(attackRelay);

    public float EffectScale(float damage) => 1;
}
