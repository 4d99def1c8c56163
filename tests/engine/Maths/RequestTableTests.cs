namespace Tessaron.Tests;

public class RequestTableTests
{
    /// <summary>Requests of the same kind take effect in the order of their table. .NET keeps this order without promising it.</summary>
    [Fact]
    public void A_new_key_takes_the_place_freed_last_else_the_end()
    {
        var table = new Dictionary<string, int> { ["a"] = 1, ["b"] = 2, ["c"] = 3, ["d"] = 4 };
        table.Remove("b");
        table.Remove("c");
        table["x"] = 5;
        table["y"] = 6;
        table["z"] = 7;
        Assert.Equal(["a", "y", "x", "d", "z"], table.Keys);
    }
}
