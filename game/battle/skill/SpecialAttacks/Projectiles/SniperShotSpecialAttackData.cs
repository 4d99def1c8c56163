namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Takes aim at one opponent after the other, also at distant ones.</summary>
public class SniperShotSpecialAttackData(float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount)
    : TargetedSpecialAttackData(SpecialAttackType.SniperShot, attackRate, targetType, invokeSource, attackCount)
{
    /// <summary>Whether the last shot is still taking aim.</summary>
    bool isAttack;

    public override float RangeRate => 1.5f;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (!isAttack && IsPossibility)
            Shoot();
    }

    protected virtual SniperShot? GetSniperShot() => GetBattleUnit<SniperShot>();

    void Shoot()
    {
        Invoke();
        var target = FindTargetAnew();
        if (target != null)
            Remember(target);
        if (GetSniperShot() is not { } shot)
            return;
        shot.SetStatus(Damage, target?.Center ?? InFront, effectiveRange);
        isAttack = true;
        if (IsPossibility)
            shot.OnAttackCallback += () => isAttack = false;
    }
}
