/*
 * Pins down the random generator: the numbers of a seed, the saving of its state, its ranges and
 * its rates. The tests compare with recorded values or run two generators side by side. Whatever
 * changes the numbers or how many draws a call takes shows up here, because the state after a call
 * decides all later numbers.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class RandomGeneratorTests
{
    [Fact]
    public void Numbers_of_a_seed_never_change()
    {
        var random = new RandomGenerator(42);
        Assert.Equal(State(0x3805EA2C, 0xEB5CD984, 0x1327AACB, 0xC5BA443D), random.State);
        Assert.Equal([0xA91E1CAC, 0x207B36E9, 0x1C987FFA], new[] { random.Next(), random.Next(), random.Next() });
        random.Seed(42);
        // Seeding again starts the same sequence over. The range scales a draw instead of taking a
        // remainder: 0xA91E1CAC is 0.66 of the way through 32 bits and gives 66, 0x207B36E9 is
        // 0.127 and gives 12.
        Assert.Equal([66, 12, 11, 81, 7, 2], Enumerable.Range(0, 6).Select(_ => random.Range(0, 100)));
        Assert.Equal(State(0x36DEB503, 0xFC2FB9B6, 0x2994C1B5, 0x6A06E134), new RandomGenerator(-1).State);

        static RandomState State(uint s0, uint s1, uint s2, uint s3) => new((int)s0, (int)s1, (int)s2, (int)s3);
    }

    [Fact]
    public void A_restored_state_repeats_the_numbers()
    {
        var random = new RandomGenerator(7);
        random.Next();
        var state = random.State;
        float first = random.Range(0f, 1f);
        // Another seed in between makes sure that the number returns because of the restored state
        // alone.
        random.Seed(99);
        random.State = state;
        Assert.Equal(first, random.Range(0f, 1f));
    }

    [Fact]
    public void A_state_of_zeros_still_draws()
    {
        var random = new RandomGenerator(default(RandomState));
        // Joined by or, so a single draw of 0 is still allowed; only two in a row fail.
        Assert.NotEqual(0u, random.Next() | random.Next());
    }

    [Fact]
    public void Any_range_is_kept_and_takes_one_draw()
    {
        // The first range is wider than an int can count. The next three are empty or reversed,
        // and must give min.
        foreach (var (min, max) in new[] { (int.MinValue, int.MaxValue), (5, 5), (5, 4), (int.MaxValue, int.MinValue), (-3, 3) })
        {
            var random = new RandomGenerator(3);
            var other = new RandomGenerator(3);
            for (int i = 0; i < 1000; i++)
            {
                // For a max of int.MinValue, max - 1 wraps round to int.MaxValue, which is also
                // min in that case, so the bound still holds.
                Assert.InRange(random.Range(min, max), min, Math.Max(min, max - 1));
                other.Next();
            }
            // Equal states prove one draw a call, even where the range leaves no choice.
            Assert.Equal(other.State, random.State);
        }
    }

    /// <summary>A draw of prizes seeds the generator, draws a rarity and an item, and keeps the first word of the state as the next seed.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(20240401)]
    [InlineData(-77)]
    public void Chained_single_draws_keep_their_rates(int seed)
    {
        const int Draws = 100_000;
        double[] expected = [0.6, 0.3, 0.08, 0.02];
        var counts = new int[4];
        var items = new int[10];
        var random = new RandomGenerator(0);
        for (int i = 0; i < Draws; i++)
        {
            random.Seed(seed);
            float share = random.Range(0f, 100f);
            counts[share <= 60 ? 0 : share <= 90 ? 1 : share <= 98 ? 2 : 3]++;
            items[random.Range(0, items.Length)]++;
            // The next seed is read after both draws, so each round depends on the one before it.
            seed = random.State.s0;
        }
        for (int i = 0; i < counts.Length; i++)
            AssertRate(expected[i], counts[i]);
        foreach (int count in items)
            AssertRate(0.1, count);

        static void AssertRate(double rate, int count) =>
            Assert.InRange(count, Draws * rate - 5 * Math.Sqrt(Draws * rate * (1 - rate)), Draws * rate + 5 * Math.Sqrt(Draws * rate * (1 - rate)));
    }
}
