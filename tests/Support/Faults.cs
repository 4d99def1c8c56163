namespace Tessaron.Tests;

/// <summary>What is wrong with the content. Whoever has to mend it reads every word; the other asserts cut off long texts and long lists.</summary>
static class Faults
{
    public static void AssertNone(IEnumerable<string> faults)
    {
        string all = string.Join('\n', faults);
        Assert.True(all == "", all);
    }
}
