/*
 * Each release searches once, drops a meteor on the opponent found or one random step from the
 * last place, and spends a use. The last place is kept between releases, so meteors without a
 * target wander on from the last one hit.
 */
namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Meteors fall on opponents; without any, further and further away.</summary>
public class MeteorSpecialAttackData(
    float attackRate, Attribute attribute, AttackerType targetType, object? invokeSource, int attackCount, bool isChangeColor)
    : ReleasingSpecialAttackData(SpecialAttackType.Meteor, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.05f;
    public const float AttackRange = 1.5f;

    readonly OpponentRound opponents = new(targetType);
    Vector2 lastTargetPosition;

    public override void Initialize(float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, OpponentSearch searchOpponentLocalMethod)
    {
        base.Initialize(attack, position, soldierUnit, searchOpponentLocalMethod);
        // Must follow the base call, because InFront reads the SoldierUnit that is set there.
        lastTargetPosition = InFront;
    }

    protected virtual MeteorObject? GetMeteorObject() => GetBattleUnit<MeteorObject>();

    protected override void Release()
    {
        var meteor = GetMeteorObject();
        var target = opponents.Find(this);
        // Drawn for each one, so that replays don't depend on who stands where.
        float angle = Random.Range(0f, 360);
        lastTargetPosition = target?.Center ?? lastTargetPosition + BattleUtility.GetVector(angle) * AttackRange;
        // Null is remembered too and pushes older entries out of the five: a lone opponent is hit
        // by the first meteor, skipped by the next five and hit again by the seventh.
        opponents.Remember(target);
        meteor?.SetStatus(lastTargetPosition, Damage, isWallIgnore: true, AttackRange, attribute, AbilityManager.NoneData, isChangeColor);
        Invoke();
    }
}
