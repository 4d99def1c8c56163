namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.Pvp.Input;

public sealed class FreeDirectionTests
{
    [Theory]
    [InlineData("10 10, 50 50", -150)]
    [InlineData("100 100, 100 100", -80)]
    // Touching ones grow together.
    [InlineData("0 0, 0 40, 30 60", -150)]
    // Of one inside another only the inner one counts.
    [InlineData("20 80, 30 40", -145)]
    // A beam reaches over the right, and somebody stands in it.
    [InlineData("340 380, 10 10, 200 200, 160 160", 90)]
    [InlineData("0 360", 0)]
    public void It_goes_where_there_is_the_most_room(string blocked, float expected)
    {
        var free = new FreeDirection();
        foreach (string interval in blocked.Split(", "))
        {
            string[] ends = interval.Split(' ');
            free.Block(float.Parse(ends[0], CultureInfo.InvariantCulture), float.Parse(ends[1], CultureInfo.InvariantCulture));
        }
        Assert.Equal(expected, free.Find());
    }
}
