namespace Tessaron.Gallery;

using Tessaron.AllianceBoost;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The fruit of the alliance board as it hangs there: shut, the next one, and ripe. A tap lets it ripen, or grow anew.</summary>
public sealed class FruitPage : Component
{
    const float RipenTime = 0.4f;

    /// <summary>In rows of three.</summary>
    public List<AllianceBoostBlock> Fruit = [];

    public ItemPatternBehaviourManager Road;

    /// <summary>One of each size, and a parcel.</summary>
    static readonly AllianceParameter[] kinds = [AllianceParameter.BowAttackS, AllianceParameter.OrichalcumS, AllianceParameter.CharacterHpM, AllianceParameter.CaneAttackL];

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        Road.Init();
        var tables = new AllianceTables();
        for (int i = 0; i < Fruit.Count; i++)
        {
            var (fruit, kind, isOpen) = (Fruit[i], kinds[i / 3], i % 3 == 2);
            fruit.SetData(tables[kind], isOpen, tables.GetCost(kind, 1));
            if (i % 3 == 1)
                fruit.SetCurrent();
            fruit.Button.SetClick(isOpen ? fruit.SetSpwan : () => StartRoutine(Ripen(fruit)));
        }
    }

    static IEnumerator<Wait> Ripen(AllianceBoostBlock fruit)
    {
        fruit.PlayOpenSkeleton();
        yield return Wait.RealSeconds(RipenTime);
        fruit.SetUnLockAnimScale();
        fruit.SetUnLockAnim(RipenTime);
        yield return Wait.RealSeconds(RipenTime);
        fruit.SetGetAnim();
    }
}
