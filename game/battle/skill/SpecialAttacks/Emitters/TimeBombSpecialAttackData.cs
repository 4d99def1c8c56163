/*
 * Each release throws one bomb from the owner's centre, with a throw drawn at random and a fuse of
 * explosionTimer.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Throws bombs with a burning fuse ahead.</summary>
public class TimeBombSpecialAttackData(
    float attackRate, float effectiveRange, float explosionTimer, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.TimeBomb, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.2f;

    protected virtual TimeBombObject? GetTimeBombObject() => GetBattleUnit<TimeBombObject>();

    protected override void Release()
    {
        // Angle and strength are drawn anew for each bomb, so that they scatter: an angle of 90
        // and a distance of 5 give the facing vector for 90, five times as long.
        int angle = Random.Range(60, 120);
        float distance = Random.Range(3f, 7f);
        GetTimeBombObject()?.SetStatus(Damage, Center, GetFacingVector(angle) * distance, effectiveRange, explosionTimer);
        Invoke();
    }
}
