/*
 * Checks that battle random streams can be repeated, kept and split. Most tests run two streams
 * with the same seed side by side: one goes through the code under test, the other makes the
 * expected draws by hand, and equal State at the end proves that the number of draws was the same.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class BattleRandomTests
{
    [Fact]
    public void Streams_disturb_neither_each_other_nor_the_game_but_seeding_does()
    {
        using var game = new RunningGame();
        var (a, b) = (new BattleRandom(42), new BattleRandom(42));
        // 66 is also the first draw of seed 42 below, so making a stream with a seed has set the
        // global generator too.
        Assert.Equal(66, RandomGenerator.Global.Range(0, 100));
        var before = RandomGenerator.Global.State;
        new BattleRandom().GetValue();
        int[] first = [a.Range(0, 100), a.Range(0, 100), a.Range(0, 100)];
        Assert.Equal([66, 12, 11], first);
        Assert.Equal(66, b.Range(0, 100));
        // Neither the unseeded stream nor the draws of a and b moved the global one.
        Assert.Equal(before, RandomGenerator.Global.State);
    }

    [Fact]
    public void A_kept_state_goes_on_where_it_stood()
    {
        var stream = new BattleRandom(7);
        stream.GetValue();
        var kept = new BattleRandom(stream.State);
        Assert.Equal(stream.GetValue(), kept.GetValue());
        Assert.Equal(stream.Select([1, 2, 3, 4, 5]), kept.Select(new List<int> { 1, 2, 3, 4, 5 }));
    }

    [Fact]
    public void Seeding_from_another_stream_takes_one_draw_of_it()
    {
        var (parent, twin) = (new BattleRandom(3), new BattleRandom(3));
        var child = new BattleRandom(parent);
        // The twin makes the parent's one draw here, so the states can only be compared after this
        // line.
        Assert.Equal(new BattleRandom(twin.Range(int.MinValue, int.MaxValue)).State, child.State);
        Assert.Equal(twin.State, parent.State);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(-1, false, 0)]
    [InlineData(1, true, 0)]
    [InlineData(0.3f, false, 1)]
    [InlineData(0.67f, true, 1)]
    public void A_chance_is_drawn_only_when_it_is_open(float probability, bool expected, int draws)
    {
        // The first value of this seed is 0.66.
        var (stream, twin) = (new BattleRandom(42), new BattleRandom(42));
        Assert.Equal(expected, BattleUtility.IsProbability(probability, stream));
        for (int i = 0; i < draws; i++)
            twin.GetValue();
        Assert.Equal(twin.State, stream.State);
    }
}
