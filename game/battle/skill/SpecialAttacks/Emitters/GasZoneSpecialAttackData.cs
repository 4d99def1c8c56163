/*
 * Each release sends out one ring of clouds at even angles, and works out from the count that is
 * left how the ring is turned and how long it drifts.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Rings of clouds, each turned against the last one; the first ones drift farthest.</summary>
/// <param name="attackCount">Clouds in a ring.</param>
/// <param name="firingCount">Rings.</param>
public class GasZoneSpecialAttackData(
    float attackRate, float effectiveRange, float moveTime, float gasTime, AttackerType targetType, object? invokeSource, int attackCount,
    int firingCount)
    : ReleasingSpecialAttackData(SpecialAttackType.GasZone, AttackInterval, attackRate, targetType, invokeSource, CountAll(attackCount, firingCount))
{
    public const float AttackInterval = 1;
    public const float Speed = 2;

    const int OffsetOfEvenRings = 45;

    protected virtual GasObject? GetGasObject() => GetBattleUnit<GasObject>();

    protected override void Release()
    {
        // Rounded up, so a broken ring counts as a whole one. With 4 clouds a ring, 12 left give
        // 3: no turn, moveTime + 3. Then 8 left give 2: turned by 45, moveTime + 2.
        int ringsLeft = (AttackCount + attackCount - 1) / attackCount;
        int offset = ringsLeft % 2 == 0 ? OffsetOfEvenRings : 0;
        for (int i = 0; i < attackCount && Invoke(); i++)
            GetGasObject()?.SetStatus(Center, offset + i * (360 / attackCount), Speed, Damage, effectiveRange, moveTime + ringsLeft, gasTime);
    }
}
