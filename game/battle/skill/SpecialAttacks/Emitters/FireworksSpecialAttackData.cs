/*
 * Each release aims one shell from the owner's centre, with its damage, burst range and rising
 * time, and then calls Invoke().
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Sends up one shell after the other.</summary>
/// <param name="explosionTimer">Seconds in which a shell rises.</param>
public class FireworksSpecialAttackData(
    float attackRate, float effectiveRange, float explosionTimer, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.Fireworks, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.2f;

    protected virtual FireworksObject? GetFireworksObject() => GetBattleUnit<FireworksObject>();

    protected override void Release()
    {
        // Without a shell from GetFireworksObject() only SetStatus is left out; Invoke() still
        // runs, so the attack moves on.
        GetFireworksObject()?.SetStatus(Center, Damage, effectiveRange, explosionTimer);
        Invoke();
    }
}
