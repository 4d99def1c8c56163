namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Slashes out of thin air, in a fan that opens from where its owner looks to behind its back.</summary>
/// <param name="attackDelay">Seconds before the first one.</param>
public class SlashingSpecialAttackData(
    float attackRate, float effectiveRange, AttackerType targetType, object? invokeSource, int attackCount, float attackDelay)
    : ReleasingSpecialAttackData(SpecialAttackType.SlashingAttack, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.2f;

    const float Distance = 0.3f, FanAngle = 45;

    int slashCount;

    protected virtual SlashingObject? GetSlashingObject() => GetBattleUnit<SlashingObject>();

    protected override bool IsWaiting(float deltaTime)
    {
        attackDelay -= deltaTime;
        return attackDelay > 0;
    }

    protected override void Release()
    {
        GetSlashingObject()?.SetStatus(Damage, Center, Distance, GetFiringAngle(Facing > 0 ? 0 : 180, slashCount), effectiveRange);
        Invoke();
        slashCount++;
    }

    /// <summary>Above and below in turn.</summary>
    static float GetFiringAngle(float angle, int count) =>
        count % 2 == 1 ? angle + (count + 1) * 0.5f * FanAngle : angle - count * 0.5f * FanAngle;
}
