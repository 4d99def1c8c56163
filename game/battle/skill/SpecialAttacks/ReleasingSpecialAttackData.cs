namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define.Battle;

/// <summary>Releases units into the stage until its uses are spent.</summary>
public abstract class ReleasingSpecialAttackData(
    SpecialAttackType specialAttackType, float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : SpecialAttackData(specialAttackType, invokeSource, attackCount, InfiniteTime, null)
{
    protected AttackerType TargetType { get; } = targetType;

    protected float Damage => attackRate * Attack;

    /// <summary>Null only when there is no template of this kind.</summary>
    protected T? GetBattleUnit<T>() where T : BattleUnit.BaseBattleUnit => BattleUtility.I.BattleUnit.GetBattleUnit<T>(SoldierUnit, TargetType);
}
