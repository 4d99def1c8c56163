namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Bursts of balls in all directions, each burst turned on from the last one.</summary>
/// <param name="sameTimeFiringCount">By how many directions a burst is spread; one more ball follows the first.</param>
public class BarrageSpecialAttackData(float attackRate, float sameTimeFiringCount, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.Barrage, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.05f;
    public const float AddAngle = 20;
    public const float Speed = 4.5f;

    float addAngle;

    protected virtual ShotObject? GetShotObject() => GetBattleUnit<ShotObject>();

    protected override void Release()
    {
        for (int i = 0; i <= sameTimeFiringCount && Invoke(); i++)
        {
            float angle = addAngle + (i == 0 ? 0 : i * 360 / sameTimeFiringCount);
            GetShotObject()?.SetStatus(Damage, Center, BattleUtility.GetVector(angle) * Speed);
        }
        addAngle += AddAngle;
    }
}
