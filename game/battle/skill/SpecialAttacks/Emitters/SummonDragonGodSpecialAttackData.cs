/*
 * Each release sends one dragon on its way with the attack's damage and the height of its owner.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Calls dragons that race through the stage at its owner's height.</summary>
public class SummonDragonGodSpecialAttackData(float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.SummonDragonGod, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.1f;

    protected virtual DragonGod? GetDragonGod() => GetBattleUnit<DragonGod>();

    protected override void Release()
    {
        // Only the height is handed over, read anew for each dragon; where it starts and which way
        // it runs is left to DragonGod.
        GetDragonGod()?.SetStatus(Damage, Center.Y);
        Invoke();
    }
}
