/*
 * Each release sets one wave at the owner's centre with the attack's damage and range, and then
 * calls Invoke().
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Waves around its owner that wipe out what flies at it.</summary>
public class WaveMotionSpecialAttackData(float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.WaveMotion, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.05f;

    protected virtual WaveMotion? GetWaveMotion() => GetBattleUnit<WaveMotion>();

    protected override void Release()
    {
        // Center is read at each release, so with 0.05 between them the waves start along the way
        // of a moving owner.
        GetWaveMotion()?.SetStatus(Damage, Center, effectiveRange);
        Invoke();
    }
}
