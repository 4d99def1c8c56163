namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What enemies release.</summary>
public abstract class BaseEnemyAttackObject : BaseAttackObject
{
    /// <summary>Skills may add up to a standstill, in which enemies would wait for their beams for ever.</summary>
    const float SlowestRate = 0.1f;

    protected float damage, damageUpperLimit = float.MaxValue, existenceTimer, hitback;

    /// <summary>It passes everything but what nothing passes.</summary>
    protected bool isWallIgnore;

    /// <summary>It also strikes down what stands in the way.</summary>
    protected bool isDestroy;

    protected Attribute attribute;

    /// <summary>Slows all of them at once.</summary>
    [Derived] public Reference<float> EnemyAttackSpeedRate { get; set; } = new(static () => 1);

    [Derived] public float Damage { get => Math.Min(damage, damageUpperLimit); set => damage = value; }

    [Derived]
    public float DamageUpperLimit
    {
        get => damageUpperLimit;
        set => (damageUpperLimit, damage) = (value, Math.Min(damage, value));
    }

    /// <summary>The seconds of a step for whatever moves; how long it lives doesn't hang on the hero's skills.</summary>
    protected float EnemyAttackSpeedDeltaTime => LocalDeltaTime * Math.Max(EnemyAttackSpeedRate, SlowestRate);

    public void SetDamageUpperLimit(float damageUpperLimit) => DamageUpperLimit = damageUpperLimit;

    public virtual void SetAttribute(Attribute attribute) => this.attribute = attribute;

    public virtual void SetColor(Color color)
    {
        if (spriteRenderer.IsAlive())
            spriteRenderer.Color = color;
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(Damage, attribute, hitback);

    public override void ContentClear()
    {
        base.ContentClear();
        (damage, damageUpperLimit, existenceTimer, hitback) = (0, float.MaxValue, 0, 0);
        (isWallIgnore, isDestroy, attribute) = (false, false, Attribute.None);
    }
}
