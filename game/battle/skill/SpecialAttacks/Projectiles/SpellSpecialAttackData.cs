namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Casts a spell at a fixed pace until its uses are spent.</summary>
/// <param name="isChangeColor">Spells of great moves have colours of their own.</param>
public abstract class SpellSpecialAttackData(
    SpecialAttackType specialAttackType, float attackInterval, float attackRate, Attribute attribute, AttackerType targetType, object? invokeSource,
    int attackCount, bool isChangeColor)
    : TargetedSpecialAttackData(specialAttackType, attackRate, targetType, invokeSource, attackCount)
{
    float interval;
    Vector2? lastAim;

    protected Attribute Attribute { get; } = attribute;
    protected bool IsChangeColor { get; } = isChangeColor;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        interval -= deltaTime;
        if (interval > 0 || IsImpossibility)
            return;
        Cast();
        interval = attackInterval;
    }

    /// <summary>Casts one and uses itself once.</summary>
    protected abstract void Cast();

    /// <summary>Where the next opponent is; without any, where the last one was.</summary>
    protected Vector2 Aim()
    {
        if (FindTargetAnew() is not { } target)
            return lastAim ?? InFront;
        Remember(target);
        lastAim = target.Center;
        return target.Center;
    }

    /// <summary>Lets the hits of its spells bring a condition.</summary>
    protected static AbilityManager AbilityWith(SpecialAttackData condition)
    {
        var conditions = new SpecialAttackManager();
        conditions.AddSpecialAttack(condition);
        var abilityManager = new AbilityManager();
        abilityManager.SetSpecialAttackManager(conditions);
        return abilityManager;
    }
}
