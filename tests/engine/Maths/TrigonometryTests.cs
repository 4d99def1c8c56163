/*
 * Checks sine, cosine and arc tangent in three ways. A hash over many results catches a change of
 * a single bit, a comparison with the double functions of .NET limits the error, and special
 * values cover the axes, infinities and NaN. A change can keep the results accurate and still fail
 * the hash.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class TrigonometryTests
{
    /// <summary>Changed bits make every recorded match diverge.</summary>
    [Fact]
    public void Bits_never_change()
    {
        uint hash = 2166136261;
        for (int i = -20_000; i <= 20_000; i++)
        {
            float angle = i * 0.001f;
            Add(Trigonometry.Sin(angle));
            Add(Trigonometry.Cos(angle * 7));
            // For positive i the second argument falls from 3.7 to -5.21 within each hundred and
            // changes its sign after 41; for negative i the remainder is negative, and it rises to
            // 12.61.
            Add(Trigonometry.Atan2(angle, 3.7f - i % 100 * 0.09f));
        }
        Assert.Equal(1646790081u, hash);

        // Multiplying after each xor makes the order of the values count too, so the three calls
        // in the loop can't be swapped.
        void Add(float value) => hash = (hash ^ BitConverter.SingleToUInt32Bits(value)) * 16777619;
    }

    [Fact]
    public void Is_exact_to_single_precision()
    {
        var random = new RandomGenerator(1);
        for (int i = 0; i < 100_000; i++)
        {
            // The product of two draws favours small values, where a relative error is hardest to
            // keep down.
            float x = random.Range(-1000f, 1000f), y = random.Range(-10f, 10f) * random.Range(0f, 1f);
            AssertClose(Math.Sin(x), Trigonometry.Sin(x));
            AssertClose(Math.Cos(x), Trigonometry.Cos(x));
            AssertClose(Math.Sin(y), Trigonometry.Sin(y));
            AssertClose(Math.Atan2(y, x), Trigonometry.Atan2(y, x));
            AssertClose(Math.Atan2(x, y), Trigonometry.Atan2(x, y));
        }

        static void AssertClose(double expected, float actual) =>
            Assert.True(Math.Abs(expected - actual) <= Math.Abs(expected) * 1.2e-7, $"{actual:R} isn't {expected:R}");
    }

    [Fact]
    public void Whole_quarters_and_axes_are_exact()
    {
        Assert.Equal(0, Trigonometry.Sin(0));
        Assert.Equal(1, Trigonometry.Cos(0));
        Assert.Equal(1, Trigonometry.Sin(MathF.PI / 2));
        Assert.Equal(0, Trigonometry.Atan2(0, 0));
        // The sign of a zero matters here: Atan2(0, -2) is pi, but Atan2(-0, -2) is minus pi.
        foreach (float x in new[] { -2f, -0f, 0f, 2f, float.PositiveInfinity, float.NegativeInfinity })
            foreach (float y in new[] { -2f, -0f, 0f, 2f, float.PositiveInfinity, float.NegativeInfinity })
                Assert.Equal((float)Math.Atan2(y, x), Trigonometry.Atan2(y, x));
        Assert.Equal(float.NaN, Trigonometry.Sin(float.PositiveInfinity));
        Assert.InRange(Trigonometry.Sin(float.MaxValue), -1, 1);
    }
}
