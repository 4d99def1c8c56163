/*
 * Checks how many objects each kind of special attack releases and at which steps. A
 * SpecialAttackManager gets one attack and is updated by hand for 150 steps, while the field
 * itself isn't run, so the released units just add up in its list. The changes in their number are
 * written as text and compared with the table in Rhythms.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class EmittingSpecialAttackTests : IDisposable
{
    const AttackerType Foes = AttackerType.Enemy;

    readonly ShotField field = new();

    public void Dispose() => field.Dispose();

    /// <summary>Expected are the steps, 50 a second, in which something is released, and how much there was by then. Time is counted in single precision, so some come a step late.</summary>
    public static TheoryData<string, string> Rhythms => new()
    {
        { "Barrage", "1:5 4:10 7:12" },
        { "Missiles", "1:3 52:6" },
        { "Gas", "1:4 52:8 103:12" },
        { "Slashes", "51:1 62:2 73:3" },
        { "Needles", "1:6" },
        { "Endless needles", "1:400" },
        { "Water gods", "1:1 26:2" },
        { "Hearts", "1:5" },
        { "Nothing", "" },
    };

    [Theory]
    [MemberData(nameof(Rhythms))]
    public void Each_kind_has_its_rhythm_and_ends(string kind, string expected)
    {
        // The missiles show how to read a row: three leave at step 1 and three more about a second
        // later, at step 52, which gives "1:3 52:6". The last arm stands for "Nothing", a gas
        // attack with a count of 0.
        SpecialAttackData special = kind switch
        {
            "Barrage" => new BarrageSpecialAttackData(1, 4, Foes, null, 12),
            "Missiles" => new MissileBoisterousDanceSpecialAttackData(1, 3, Foes, null, 3, 2),
            "Gas" => new GasZoneSpecialAttackData(1, 1, 1, 1, Foes, null, 4, 3),
            "Slashes" => new SlashingSpecialAttackData(1, 1, Foes, null, 3, 1),
            "Needles" => new IceNeedleSpecialAttackData(1, Foes, null, 6),
            "Endless needles" => new IceNeedleSpecialAttackData(1, Foes, null, SpecialAttackData.InfiniteCount),
            "Water gods" => new WaterGodSpecialAttackData(1, Foes, null, 2),
            "Hearts" => new HealingSpecialAttackData(0.5f, null),
            _ => new GasZoneSpecialAttackData(1, 1, 1, 1, Foes, null, 0, 3),
        };
        var manager = new SpecialAttackManager();
        manager.Initialize(10, new(() => field.Hero.Center), field.Hero, SpecialAttackInvokeType.Character, (_, _, _, _) => null);
        manager.AddSpecialAttack(special);
        var releases = new List<string>();
        int before = 0;
        // 150 steps are three seconds, enough for the latest release in the table at step 103.
        for (int step = 1; step <= 150; step++)
        {
            manager.Update(0.02f);
            int released = field.Units.BattleUnitList.Count;
            // A step is noted when the total has changed, and with the total, not the increase:
            // "4:10" after "1:5" means five more.
            if (released != before)
                releases.Add($"{step}:{released}");
            before = released;
        }
        Assert.Equal(expected, string.Join(" ", releases));
        // Each attack must also report that it's spent, including the one that released nothing
        // and the one with an infinite count.
        Assert.True(special.IsImpossibility);
    }
}
