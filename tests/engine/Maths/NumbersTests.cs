/*
 * Pins down the rounding of numbers and the tolerance of vector comparisons. The two ways of
 * rounding differ only at exact halves, so most cases sit on a half or just beside one.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

public class NumbersTests
{
    /// <summary>
    /// 0.25 is an exact half in binary, but 1.005f is stored slightly below 1.005 and so rounds
    /// down to 1. Huge, infinite and NaN values come back as they were.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 0, 3f)]
    [InlineData(-2.5f, 0, -3f)]
    [InlineData(2.4999f, 0, 2f)]
    [InlineData(0.25f, 1, 0.3f)]
    [InlineData(-0.25f, 1, -0.3f)]
    [InlineData(1.005f, 2, 1f)]
    [InlineData(1e17f, 2, 1e17f)]
    [InlineData(float.NaN, 1, float.NaN)]
    [InlineData(float.NegativeInfinity, 3, float.NegativeInfinity)]
    public void Game_values_round_halves_away_from_zero(float value, int digits, float expected) =>
        Assert.Equal(expected, Rounding.HalfAwayFromZero(value, digits));

    [Fact]
    public void Shown_values_round_halves_to_the_even_neighbour()
    {
        Assert.Equal([2, 4, -2], new[] { Rounding.HalfToEven(2.5f), Rounding.HalfToEven(3.5f), Rounding.HalfToEven(-2.5f) });
        Assert.Equal(12.5f, Rounding.HalfToEven(12.5f, 1));
        // A share of 1 is 255: 0.5 gives 127.5, whose even neighbour is 128. Values outside 0 to 1
        // are clamped, and NaN becomes 0.
        Assert.Equal([0, 0, 128, 255], new[] { Rounding.ToByte(-3), Rounding.ToByte(float.NaN), Rounding.ToByte(0.5f), Rounding.ToByte(1.5f) });
    }

    [Fact]
    public void Comparisons_forgive_tiny_differences()
    {
        Assert.True(new Vector2(1, 2).IsNear(new(1.000005f, 2)));
        Assert.False(new Vector2(1, 2).IsNear(new(1.00002f, 2)));
        // A vector this short counts as zero and has no direction; one ten times as long has.
        Assert.Equal(Vector2.Zero, new Vector2(0, 0.00001f).Normalized());
        Assert.Equal(Vector2.UnitY, new Vector2(0, 0.0001f).Normalized());
    }
}
