/*
 * Fires one shot at a time: Release runs in each step, but does nothing until the current shot's
 * callback clears isAttack. Each shot spends a use and takes the next opponent of the round, or
 * the point in front of the owner.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Takes aim at one opponent after the other, also at distant ones.</summary>
public class SniperShotSpecialAttackData(float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.SniperShot, attackInterval: 0, attackRate, targetType, invokeSource, attackCount)
{
    readonly OpponentRound opponents = new(targetType);

    /// <summary>Whether the last shot is still taking aim.</summary>
    bool isAttack;

    public override float RangeRate => 1.5f;

    protected virtual SniperShot? GetSniperShot() => GetBattleUnit<SniperShot>();

    protected override void Release()
    {
        if (isAttack)
            return;
        Invoke();
        var target = opponents.FindAnew(this);
        if (target != null)
            opponents.Remember(target);
        if (GetSniperShot() is not { } shot)
            return;
        shot.SetStatus(Damage, target?.Center ?? InFront, effectiveRange);
        isAttack = true;
        // Checked after Invoke has counted down: with three uses, the first two shots clear the
        // flag and the last leaves it set.
        if (IsPossibility)
            shot.OnAttackCallback += () => isAttack = false;
    }
}
