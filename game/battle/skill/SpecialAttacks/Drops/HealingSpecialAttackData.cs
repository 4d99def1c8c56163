namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>A ring of hearts that fly home to its owner.</summary>
/// <param name="healingRate">The share of the most hit points that all of them give together.</param>
public class HealingSpecialAttackData(float healingRate, object? invokeSource)
    : SpecialAttackData(SpecialAttackType.Healing, invokeSource, 1, InfiniteTime, null)
{
    public const int HeartCount = 5;

    const float Distance = 1.75f;

    public float HealingRate { get; } = healingRate;

    public override void Update(float deltaTime)
    {
        if (!Invoke())
            return;
        float recovery = Math.Max(HealingRate * SoldierUnit.MaxHitPoint / HeartCount, 1);
        for (int i = 0; i < HeartCount; i++)
        {
            var position = SoldierUnit.Center + BattleUtility.GetVector(i * 360 / HeartCount + 90) * Distance;
            BattleUtility.I.BattleUnit.GetBattleUnit<LifeStealHeart>(SoldierUnit, SoldierUnit.AttackerType)?.SetStatus(position, recovery, new(Random));
        }
        base.Update(deltaTime);
    }
}
