/*
 * Checks the gate that lets foes into a duel: how it releases them, when their wave counts as
 * cleared, and how it moves. The constructor picks the gate of the MatchPlayer side from a calm
 * duel and gives it a known area, which the tests of its movement rely on. Each test then steps
 * the duel and reads the gate, the lists of foes or the wave number.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Gimmick;

[Collection("game")]
public sealed class GateTests : IDisposable
{
    /// <summary>
    /// The first test expects exactly one more foe after each StepsBetween steps, so this has to
    /// match the pace of the gate.
    /// </summary>
    const int Foe = 6101, StepsBetween = 20;

    static readonly Vector2 middle = new(0, 3), size = new(4, 1);

    readonly PracticeDuel duel = new();
    readonly EnemyAppearanceGate gate;

    public GateTests()
    {
        duel.Calm();
        gate = duel.Manager.gimmickManager.GimmickObjectList.OfType<EnemyAppearanceGate>().Single(gate => gate.MemberType == MemberType.MatchPlayer);
        gate.SetMoveArea(middle, default, size);
    }

    public void Dispose() => duel.Dispose();

    [Fact]
    public void Lets_its_foes_out_one_by_one_and_pays_whom_they_are_after()
    {
        gate.SetEnemyIdList(new() { EnemyIdList = [Foe, Foe, Foe], WaveExperience = 50 });
        List<int> counts = [];
        // Four looks at three foes: the last one shows that no further foe comes.
        for (int i = 0; i < 4; i++)
        {
            duel.Run(StepsBetween);
            counts.Add(duel.Manager.enemyManager.MatchPlayerMemberEnemyList.Count());
        }
        Assert.Equal([1, 2, 3, 3], counts);
        var (own, others) = (duel.Hero.GettingExperiencePoint, duel.Rival.GettingExperiencePoint);
        // Walks over a copy, because deleting a foe takes it out of the manager's lists.
        foreach (var foe in duel.Manager.enemyManager.MatchPlayerMemberEnemyList.ToList())
            foe.EnforceDelete();
        // The 50 are paid once for the whole wave, not for each foe, and they go to the hero
        // although the gate belongs to the other side.
        Assert.Equal((own + 50, others), (duel.Hero.GettingExperiencePoint, duel.Rival.GettingExperiencePoint));
    }

    /// <summary>Stragglers of the last wave say nothing about this one.</summary>
    [Fact]
    public void Nobody_is_clear_before_the_last_foe_is_out()
    {
        int wave = duel.Manager.waveManager.NowWave;
        // One foe falls on each side while the gates still have theirs to release, so the wave
        // number must stay as it is.
        duel.Manager.enemyManager.GenerateEnemy(Foe, MemberType.Player).EnforceDelete();
        duel.Manager.enemyManager.GenerateEnemy(Foe, MemberType.MatchPlayer).EnforceDelete();
        duel.Run(2);
        Assert.Equal(wave, duel.Manager.waveManager.NowWave);
    }

    [Fact]
    public void Floats_about_in_its_area_and_leans_a_little()
    {
        duel.Run(600);
        float angle = gate.Object.Rotation;
        for (int i = 0; i < 2000; i++)
        {
            duel.Run();
            // The pattern only names the distance. With a size of 4 by 1 the gate may be at most 2
            // to the side of the middle and 0.5 above or below it.
            Assert.True(Vector2.Abs(gate.Position - middle) is var way && way.X <= size.X / 2 && way.Y <= size.Y / 2, $"It has left for {gate.Position}.");
            // Folds the angle into -180 to 180, so 350 is read as -10. The difference below is
            // folded as well, so that passing a full turn does not look like a leap.
            float now = MathF.IEEERemainder(gate.Object.Rotation, 360);
            Assert.InRange(now, -30.001f, 30.001f);
            Assert.InRange(MathF.IEEERemainder(now - angle, 360), -1.001f, 1.001f);
            angle = now;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Stands_still_in_ice_and_without_an_area(bool isFrozen)
    {
        if (isFrozen)
        {
            var ice = new AttackRelay(new Striker(), new(ConditionType.Freeze, 100, 0), 0, 0);
            gate.ReceiveAbnormalIgnoreImmunity(ice);
        }
        else
            gate.SetMoveArea(middle, default, default);
        // One step lets the ice or the area of no size take effect before the place is noted.
        duel.Run();
        var place = gate.Position;
        duel.Run(50);
        Assert.Equal(place, gate.Position);
    }
}
