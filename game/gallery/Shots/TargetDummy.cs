/*
 * Serves as a unit that can be hit but doesn't die, and as the one from which shots are fired.
 * GetAttackRelay makes a relay bound to this dummy, and ReceiveAttack takes one in: it records the
 * hit, tells the listener and starts the flash. OnFrame lets that flash run out and turns what is
 * left of it into brightness and tilt.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Stands there and lets itself be hit: it flashes, totters and remembers by what.</summary>
public sealed class TargetDummy : Component, ISoldierUnit
{
    /// <summary>Seconds for which a hit is seen.</summary>
    const float FlashTime = 0.25f;

    public AttackerType Side = AttackerType.Enemy;
    public Collider Body;

    /// <summary>Null for one that can't be seen.</summary>
    public FigureRenderer? Picture;

    /// <summary>From its feet.</summary>
    public Vector2 Middle = new(0, 0.4f);

    /// <summary>
    /// Seconds left of the flash, from 0.25 down to 0; a new hit sets it back to the full time
    /// instead of adding to it.
    /// </summary>
    float flash;

    /// <summary>
    /// In the order received, the latest last. Nothing in this class empties it, so whoever counts
    /// hits must clear it or remember where the count began.
    /// </summary>
    public List<AttackRelay> Hits { get; } = [];

    /// <summary>Told at each hit.</summary>
    [Derived] public Action<TargetDummy>? Received { get; set; }

    public AttackerType AttackerType => Side;
    public Vector2 Center => Position + Middle;
    /// <summary>
    /// Made at the first use and then kept; it asks for the centre each time, so it follows a dummy
    /// that is moved.
    /// </summary>
    public Reference<Vector2> SeenCenter => field ??= new(() => Center);
    public Collider Collider => Body;
    public float Direction => Object.LocalScale.X;
    public int MaxHitPoint => 100;
    public float CriticalRate => 0;
    public bool IsAntiTimeStop => false;
    public bool IsAlive => true;
    public BattleRandom Random { get; } = new(1);

    /// <summary>
    /// Naming this dummy as the relay's unit ties the hit to whom it is meant for; the other
    /// overload does the same for conditions.
    /// </summary>
    public AttackRelay GetAttackRelay(
        IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force) =>
        new(attackerUnit, targetType, damage, attribute, abilityManager, force) { SoldierUnit = this };

    public AttackRelay GetAttackRelay(IAttackerUnit attackerUnit, ConditionData conditionData, float damage, float force) =>
        new(attackerUnit, conditionData, damage, force) { SoldierUnit = this };

    public void ReceiveAttack(AttackRelay attackRelay)
    {
        // Recorded before the listener is told, so that it finds this hit at the end of the list.
        Hits.Add(attackRelay);
        Received?.Invoke(this);
        flash = FlashTime;
        if (attackRelay.IsEffect)
            BattleUtility.I.Effect.GetEffect(EffectOf(attackRelay.Attribute), SeenCenter.Value);
    }

    public float EffectScale(float damage) => 1;

    protected override void OnFrame()
    {
        // Stops at exactly 0, where the tilt is 0 too, so the picture comes to rest upright.
        flash = Math.Max(flash - Time.Delta, 0);
        if (Picture == null)
            return;
        (Picture.Values.IsFlash, Picture.Values.FlashAmount) = (flash > 0, flash / FlashTime);
        // The swing shrinks with the time left: at 0.125 seconds it is at most 4 instead of 8.
        // Over the whole flash the sine runs through 12.5 radians, about two full swings.
        Picture.Object.LocalRotation = 8 * MathF.Sin(flash * 50) * flash / FlashTime;
    }

    /// <summary>
    /// Attributes without a case of their own, None among them, get the neutral effect.
    /// </summary>
    static EffectType EffectOf(Attribute attribute) => attribute switch
    {
        Attribute.Fire => EffectType.FireHitEffect,
        Attribute.Water => EffectType.WaterHitEffect,
        Attribute.Tree => EffectType.TreeHitEffect,
        Attribute.Light => EffectType.LightHitEffect,
        Attribute.Dark => EffectType.DarkHitEffect,
        _ => EffectType.NoneHitEffect,
    };
}
