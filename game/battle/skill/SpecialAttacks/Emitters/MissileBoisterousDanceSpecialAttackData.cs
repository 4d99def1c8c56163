/*
 * Each release sends out one ring of missiles at even angles, all with the same speed,
 * acceleration and life, and stops early once Invoke() says no.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Rings of missiles.</summary>
/// <param name="existTime">Seconds of a missile's life.</param>
/// <param name="attackCount">Missiles in a ring.</param>
/// <param name="firingCount">Rings.</param>
public class MissileBoisterousDanceSpecialAttackData(
    float attackRate, float existTime, AttackerType targetType, object? invokeSource, int attackCount, int firingCount)
    : ReleasingSpecialAttackData(
        SpecialAttackType.MissileBoisterousDance, AttackInterval, attackRate, targetType, invokeSource, CountAll(attackCount, firingCount))
{
    public const float AttackInterval = 1;
    public const float Speed = 1;
    public const float Acceleration = 3;
    public const float AcceleTimer = 2;

    protected virtual MissileObject? GetMissileObject() => GetBattleUnit<MissileObject>();

    protected override void Release()
    {
        // The index is tested first, so a full ring doesn't call Invoke() once too often. With 6
        // missiles the step is 60 degrees: 0, 60, 120 and so on to 300.
        for (int i = 0; i < attackCount && Invoke(); i++)
            GetMissileObject()?.SetStatus(Center, i * (360 / attackCount), Speed, Acceleration, Damage, AcceleTimer, existTime);
    }
}
