namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Rings of wisps that wind their way out, each ring against the last one.</summary>
/// <param name="attackCount">Wisps in a ring.</param>
/// <param name="firingCount">Rings.</param>
public class RadiationOgreFireSpecialAttackData(float attackRate, AttackerType targetType, object? invokeSource, int attackCount, int firingCount)
    : ReleasingSpecialAttackData(
        SpecialAttackType.RadiationOgreFire, AttackInterval, attackRate, targetType, invokeSource, CountAll(attackCount, firingCount))
{
    public const float AttackInterval = 1;

    float direction = 1;

    protected virtual OgreFireObject? GetOgreFireObject() => GetBattleUnit<OgreFireObject>();

    protected override void Release()
    {
        for (int i = 0; i < attackCount && Invoke(); i++)
            GetOgreFireObject()?.SetStatus(Center, 360f / attackCount * i, direction, Damage);
        direction = -direction;
    }
}
