namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Beams of frost leave its owner and may freeze whom they hit.</summary>
public class FreezeSpecialAttackData(
    float attackRate, Attribute attribute, float freezeRate, float freezeTime, AttackerType targetType, object? invokeSource, int attackCount,
    bool isChangeColor)
    : SpellSpecialAttackData(SpecialAttackType.Freeze, AttackInterval, attackRate, attribute, targetType, invokeSource, attackCount, isChangeColor)
{
    public const float AttackInterval = 0.2f;
    public const float AttackRange = 0.5f;

    readonly AbilityManager abilityManager = AbilityWith(
        new FreezeConditionSpecialAttackData(freezeRate, freezeTime, invokeSource, InfiniteCount, InfiniteTime));

    protected virtual FreezeObject? GetFreezeObject() => GetBattleUnit<FreezeObject>();

    protected override void Cast()
    {
        Invoke();
        if (GetFreezeObject() is not { } freeze)
            return;
        freeze.Position = Position;
        freeze.SetStatus(Aim(), Damage, AttackRange, Attribute, abilityManager, endCallback: null, IsChangeColor);
    }
}
