/*
 * Each release throws one spike from the owner's middle with a random direction and strength, and
 * spends one use even if no unit could be had.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Scatters spikes that lie about.</summary>
/// <param name="caltropTimer">Seconds for which a spike lies there.</param>
public class CaltropSpecialAttackData(float attackRate, float caltropTimer, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.Caltrop, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.2f;

    protected virtual CaltropObject? GetCaltropObject() => GetBattleUnit<CaltropObject>();

    protected override void Release()
    {
        // Angles from 30 to 150 lie above the horizontal, around 90 as straight up, so spikes go
        // upwards to both sides.
        int angle = Random.Range(30, 150);
        float distance = Random.Range(3f, 7f);
        GetCaltropObject()?.SetStatus(Damage, caltropTimer, Center, BattleUtility.GetVector(angle) * distance);
        Invoke();
    }
}
