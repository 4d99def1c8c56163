/*
 * Each release throws one blade from the owner's centre at a fixed angle and speed, on the side
 * its owner faces.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Throws blades that spin from wall to wall.</summary>
/// <param name="timer">Seconds of a blade's life.</param>
public class RotarySawSpecialAttackData(
    float attackRate, float effectiveRange, float timer, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.RotarySaw, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.1f;

    const float Angle = 30, Speed = 4.5f;

    protected virtual SawObject? GetSawObject() => GetBattleUnit<SawObject>();

    protected override void Release()
    {
        // Comes before the blade is fetched, so it runs whether or not there is one, and Damage
        // and Center are read after it.
        Invoke();
        GetSawObject()?.SetStatus(Center, GetFacingVector(Angle) * Speed, Damage, effectiveRange, timer);
    }
}
