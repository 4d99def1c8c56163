/*
 * About every 0.2 seconds a release spends one use and sends one beam towards the next opponent of
 * the round, carrying a freeze condition for its hits.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Beams of frost leave its owner and may freeze whom they hit.</summary>
public class FreezeSpecialAttackData(
    float attackRate, Attribute attribute, float freezeRate, float freezeTime, AttackerType targetType, object? invokeSource, int attackCount,
    bool isChangeColor)
    : ReleasingSpecialAttackData(SpecialAttackType.Freeze, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.2f;
    public const float AttackRange = 0.5f;

    readonly OpponentRound opponents = new(targetType);

    /// <summary>
    /// Shared by all beams of this attack. The condition has infinite count and time, so hits don't
    /// use it up.
    /// </summary>
    readonly AbilityManager abilityManager = AbilityManager.Of(
        new FreezeConditionSpecialAttackData(freezeRate, freezeTime, invokeSource, InfiniteCount, InfiniteTime));

    protected virtual FreezeObject? GetFreezeObject() => GetBattleUnit<FreezeObject>();

    protected override void Release()
    {
        // Comes before the check, so a release without a beam still costs a use but leaves the
        // round of opponents as it was.
        Invoke();
        if (GetFreezeObject() is not { } freeze)
            return;
        freeze.Position = Position;
        freeze.SetStatus(opponents.Aim(this, InFront), Damage, AttackRange, attribute, abilityManager, endCallback: null, isChangeColor);
    }
}
