namespace Tessaron.Tests;

using Tessaron.Desktop;
using Tessaron.Gallery;

[Collection("game")]
public sealed class FoeStrikeTests
{
    const float Distance = 2.5f;

    /// <summary>Seconds: where gravel rains, luck may last.</summary>
    const double Patience = 120;

    /// <summary>They sleep, call others, run away, keep to a way of their own, or have fought enough.</summary>
    static readonly int[] harmless = [720, 901, 931, 304, 708, 5061, 5062, 203, 601, 605, 928, 1013];

    /// <summary>Some once bit the air for ever, or only on one side. <c>--strikes foes</c> tells more about whoever fails here.</summary>
    [Fact]
    public void Each_foe_hits_a_hero_who_stands_still()
    {
        using var game = new StartedGame();
        var strikes = new FoeStrikes(ArenaPage.Open());
        List<string> failed = [];
        foreach (var foe in strikes.Foes.Where(static foe => !harmless.Contains(foe.Id)))
            foreach (float place in (float[])[Distance, -Distance])
            {
                var count = new FoeCount();
                strikes.Watch(foe, place, HeroWay.Stands, count, Patience, isOneHitEnough: true);
                if (count.IsHarmless)
                    failed.Add($"{foe.Id} at {place}");
            }
        Assert.True(failed.Count == 0, string.Join(", ", failed));
    }
}
