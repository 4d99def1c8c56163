/*
 * Each release sets one boulder rolling from the owner's centre, the way its owner faces at that
 * moment.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Rolls boulders ahead.</summary>
public class RollingMegalithSpecialAttackData(float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.RollingMegalith, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 1;

    protected virtual MegalithObject? GetMegalithObject() => GetBattleUnit<MegalithObject>();

    protected override void Release()
    {
        // Facing and Center are read anew for each boulder, so an owner that turns sends the next
        // one the other way.
        GetMegalithObject()?.SetStatus(Center, Facing, Damage, effectiveRange);
        Invoke();
    }
}
