namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Hangs up all its icicles at once; they fall one after the other.</summary>
public class IceNeedleSpecialAttackData(float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.IceNeedle, attackInterval: 0, attackRate, targetType, invokeSource, attackCount)
{
    /// <summary>Seconds before the first one falls, and before each further one.</summary>
    const float DropTime = 0.5f, DropInterval = 0.2f;

    readonly DroppingPlaces places = new(0.2f);

    protected virtual IceNeedleObject? GetIceNeedleObject() => GetBattleUnit<IceNeedleObject>();

    protected override void Release()
    {
        int count = Math.Min(AttackCount, BattleUnitManager.GenerateUpperLimit);
        for (int i = 0; i < count && Invoke(); i++)
            GetIceNeedleObject()?.SetStatus(Damage, places.Choose(Center, Random), DropTime + i * DropInterval);
        End();
    }
}
