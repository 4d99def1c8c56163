/*
 * Checks that Curve.Parse turns comma-separated keys of time and value into a curve that At can
 * sample, and that it refuses malformed text.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class CurveTests
{
    /// <summary>
    /// A key's ease shapes the stretch after it; without one the value follows 3t² - 2t³, so 0.3
    /// gives 0.27 - 0.054 = 0.216. With repeat the time wraps: 9.25 counts as 1.25.
    /// </summary>
    [Theory]
    [InlineData("0 0, 1 1", 0.3f, 0.216f)]
    [InlineData("0 0 line, 1 1", 0.3f, 0.3f)]
    [InlineData("0 2 in, 2 6", 0.5f, 2.25f)]
    [InlineData("0 2 out, 2 6", 0.5f, 3.75f)]
    [InlineData("0 2 hold, 2 6", 1.99f, 2)]
    [InlineData("0 0 line, 1 1 line, 2 0", 1.25f, 0.75f)]
    [InlineData("0 0 0 2, 1 1 2 0", 0.5f, 0.5f)]
    [InlineData("0 0 0 3, 1 1 0 0", 0.5f, 0.875f)]
    [InlineData("1 3, 2 5", -4, 3)]
    [InlineData("1 3, 2 5", 9, 5)]
    [InlineData("1 3 line, 2 5, repeat", 9.25f, 3.5f)]
    [InlineData("1 3 line, 2 5, repeat", -0.25f, 4.5f)]
    public void Its_value_at_a_time(string keys, float time, float expected) =>
        Assert.Equal(expected, Curve.Parse(keys).At(time), 1e-5f);

    [Theory]
    [InlineData("")]
    [InlineData("repeat")]
    [InlineData("0 0, 1")]
    [InlineData("0 0 fast, 1 1")]
    [InlineData("1 0, 1 1")]
    public void What_is_no_curve_is_refused(string keys) => Assert.Throws<FormatException>(() => Curve.Parse(keys));
}
