/*
 * Checks when a duel goes on to its second wave, depending on when either side gets rid of its
 * foes. The tests put one foe on each side through Call, delete them at chosen moments while the
 * duel runs, and read NowWave and WaveTime. The constructor has to clear the gates first, or foes
 * that come by themselves would keep a side busy.
 */
namespace Tessaron.Tests;

using Tessaron.Define.Pvp;
using Tessaron.Pvp.Wave;

[Collection("game")]
public sealed class WaveTests : IDisposable
{
    const int Foe = 6101;

    readonly PracticeDuel duel = new();

    /// <summary>The first wave has only begun. Without gates the foes of both sides come when the test wants them.</summary>
    public WaveTests() => duel.Manager.gimmickManager.RemoveAllGimmickObject();

    WaveManager Waves => duel.Manager.waveManager;

    public void Dispose() => duel.Dispose();

    /// <summary>The first wave lasts 20 seconds.</summary>
    [Theory]
    [InlineData(8, 19)]
    [InlineData(12, 20)]
    [InlineData(null, 21)]
    public void The_sooner_a_side_is_clear_the_sooner_the_next_foes_come(int? clearAfter, float nextLength)
    {
        var (ours, theirs) = (Call(MemberType.MatchPlayer), Call(MemberType.Player));
        if (clearAfter is { } seconds)
        {
            // Run counts steps, fifty to a second: 8 seconds are 400 steps.
            duel.Run(seconds * 50);
            ours.EnforceDelete();
        }
        while (Waves.NowWave == 1)
            duel.Run();

        // Their foe was never deleted, so the wave has turned without waiting for that side.
        Assert.True(theirs.IsAlive);
        Assert.Equal(nextLength, Waves.WaveTime);
    }

    [Fact]
    public void Once_both_sides_are_clear_the_next_foes_come_at_once()
    {
        var (ours, theirs) = (Call(MemberType.MatchPlayer), Call(MemberType.Player));
        duel.Run(50);
        ours.EnforceDelete();
        duel.Run(50);
        Assert.Equal(1, Waves.NowWave);
        theirs.EnforceDelete();
        duel.Run(2);
        Assert.Equal(2, Waves.NowWave);
    }

    Battle.Enemy.EnemyObject Call(MemberType side) => duel.Manager.enemyManager.GenerateEnemy(Foe, side);
}
